namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette.</summary>
[Activity(EGameActivitType.Roulette)]
public sealed class RouletteActivitySystem()
    : DropGameSystem<RouletteActivityData, GetLevelRouletteInfo>(Item_position.RouletteActivity_over_write)
{
    public static RouletteActivitySystem? Current =>
        GameActivitySystemManager.GetSystem<RouletteActivitySystem>(EGameActivityId.Roulette);

    public override ActivityTheme Theme { get; } =
        new("ROULETTE_TITLE", "Roulette/Emblem", Tone.Purple)
        {
            Poster = "Roulette/Poster",
            PitchKey = "ROULETTE_PITCH",
            Music = "bgm_roulette",
        };

    public override Item_position CollectSource => Item_position.RouletteActivity;

    public static OwedRewards Owe(GeneralItemData reward)
    {
        TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.RouletteActivity);
        return OwedRewards.Owe(reward);
    }

    protected override List<int> TokensByStreak(GetLevelRouletteInfo param) => param.RouletteCollect;

    /// <summary>The last balls may have reached a chest after the panel had closed.</summary>
    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        while (
            Record!.TakeHighestDue(RankingController.RankData[ERankingType.Roulette].self_rankinglist.num) is { } prize
        )
            yield return Owe(prize);
    }
}

/// <summary>The roulette's settings in the calendar.</summary>
public sealed class GetLevelRouletteInfo
{
    /// <summary>The balls of a level, for streaks of 0 to 5 wins.</summary>
    public List<int> RouletteCollect = [];
}
