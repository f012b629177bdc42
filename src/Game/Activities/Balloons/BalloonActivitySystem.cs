namespace Veltrane.Game.Activities.Balloons;

/// <summary>The balloon booth: the cards left over from won levels are thrown at balloons, for prizes and a leaderboard.</summary>
[Activity(EGameActivitType.Balloon)]
public sealed class BalloonActivitySystem : BaseGameActivitySystem<BalloonActivityData>, ILeftoverCollect
{
    /// <summary>The reward ids of a run's first bursts.</summary>
    private static readonly int[] FirstRewards = [1, 11];

    public override ActivityTheme Theme { get; } =
        new("BALLOON_TITLE", "Balloons/Emblem", Tone.Blue)
        {
            Poster = "Balloons/Poster",
            PitchKey = "BALLOON_RULE_THROW",
            Music = "bgm_balloons",
        };

    public override int TokenId => (int)commonRewardType.BalloonItem;

    public override bool IsHaveRed() => Tokens > 0;

    public bool TrySpendCard()
    {
        if (Tokens < 1)
            return false;
        PlayerItemManager.SetChangeItemCount(TokenId, -1);
        NoteCard(isInPlay: true);
        TGATrackManager.ItemChangeDot(TokenId, -1, Item_position.balloonrankactivity);
        return true;
    }

    public void NoteCard(bool isInPlay)
    {
        Record?.IsCardInPlay = isInPlay;
        Record?.SaveData();
    }

    /// <summary>Draws and counts what a burst drops, which the caller books in the same step. Null when no row is drawn.</summary>
    public GeneralItemData? GenerateReward()
    {
        var record = Record!;
        var id =
            record.RewardCount < FirstRewards.Length
                ? FirstRewards[record.RewardCount]
                : RandomData.DrawByRange(BalloonActivity_CoinC.GetDataByID(1)?.RewardPro ?? [])?.Id ?? -1;
        if (BalloonActivity_RewardC.GetDataByID(id) is not { } row)
            return null;
        record.RewardCount++;
        record.SaveData();
        return new(row.reward, Rng.Range(row.Num.Min, row.Num.Max));
    }

    protected override bool Fits(BalloonActivityData record) => record.RewardCount is >= 0 and < int.MaxValue;
}
