namespace Veltrane.Game.Activities;

/// <summary>The chest steps of the leaderboards, from 1.</summary>
[Form("rankStars")]
public sealed class RankStarsC : Table<RankStarsC, RankStarData>
{
    public static Dictionary<int, RankStarData> info => Infos;

    protected override string MissMessage(int id) => $"RankStarsC ID{id}";
}

/// <summary>One step's goal and reward on each leaderboard.</summary>
public sealed class RankStarData
{
    public int id;
    public int starNum;
    public List<GeneralItemData> StarReward = [];
    public int gemNum;
    public List<GeneralItemData> GemReward = [];
    public int openCardBoxGemNum;
    public List<GeneralItemData> OpenCardBoxReward = [];
    public int roulette_Box;
    public List<GeneralItemData> RouletteBoxReward = [];
}
