/*
 * Thanks a player for feedback with a reward, and holds the reporting that this window and
 * FeedbackFBRewardPanel both call from Claimed.
 */
namespace Veltrane.Game.Social;

/// <summary>The thanks for a player's feedback.</summary>
public sealed class FeedbackRewardPanel : ThanksPanel
{
    protected override void Claimed()
    {
        // Set on claiming, not on opening.
        PlayerDataEntity.Current.IsLifeExchange = true;
        FeedbackRewards.Report(Rewards);
    }

    [Template(nameof(FeedbackRewardPanel), PrefabType.UI)]
    private static Node Build() => Build<FeedbackRewardPanel>("Mail/Postbox", Tone.Purple);
}

/// <summary>What the two windows of a feedback reward share.</summary>
internal static class FeedbackRewards
{
    public static void Report(IEnumerable<GeneralItemData> rewards)
    {
        foreach (var item in rewards)
        {
            // Coins are reported twice, as a coin event and as an item change; other items only as
            // the latter.
            if (item.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("back_coin ", item.Num);
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.feedback);
        }
    }
}
