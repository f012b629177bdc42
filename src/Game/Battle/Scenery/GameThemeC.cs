namespace Veltrane.Game.Battle;

/// <summary>What each theme changes in a level.</summary>
[Form("GameTheme")]
public sealed class GameThemeC : Table<GameThemeC, FGameThemeCData>
{
    protected override string MissMessage(int id) => $"GameThemeC not find id: {id}";
}

/// <summary>One theme.</summary>
public sealed class FGameThemeCData
{
    public int id;

    /// <summary>1 when the bet level is appended to <see cref="addCard"/>.</summary>
    public int isbet;
    public int cardBackId;
    public string addCard = "";
    public string combCard = "";
    public string combRewardIcon = "";
    public string comb3RewardIcon = "";
    public string levelBg = "";
}
