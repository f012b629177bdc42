/*
 * Shows the coins for the first level, pays them once and leads on to the list. OpenWindow fixes
 * the amount and AddReward pays it. Board.IsUnlocked is the record of payment, shared with
 * LevelBoard.ClaimReached, which can pay the same gift at the end of the run.
 */
namespace Veltrane.Game.Activities;

/// <summary>The coins for the first level that counts on the star board or the gem board. Claiming them leads to the list.</summary>
public sealed class RankLevelRewardPanel : UiWindow
{
    private const float ListAfter = 0.2f;

    private ItemIcon ItemNode = null!;
    private BaseGameActivitySystem activity = null!;
    private int count;

    private LevelBoard Board => LevelBoard.Of(activity.ActivityId);

    public override void OpenWindow(object?[] param)
    {
        activity = GameActivitySystemManager.GetSystem((int)param[0]!)!;
        // The draw is stored on the board, so reopening shows the same sum. A draw of 5 gives 500
        // coins.
        count = Board.DrawFirstGift();
        DebugEx.Log("Reward coin count: {0}", count);
        activity.Theme.Dress(this);
        ItemNode.Init((int)commonRewardType.coin, count);
    }

    public void AddReward()
    {
        CloseUIWindow(isAnimator: false);
        // The gift has already been paid, by an earlier claim or by ClaimReached, so only the way
        // to the list is left.
        if (Board.IsUnlocked)
        {
            OpenRanking();
            return;
        }
        Board.IsUnlocked = true;
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, count);
        // Comes after IsUnlocked is set, because the entrance reads that flag to hide its level
        // slider.
        EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, count, Item_position.Gemrankreward);
        TGATrackManager.AddCoinEvent("leaderboard", count);
        GameDotting.SetAfDotting("rank_reward_one");
        // Scheduled outside this window, which was told to close above.
        MainTaskProcessor.DoDelayedAction(ListAfter, OpenRanking);
    }

    public void OpenRanking() => Board.OpenList(activity);

    [Template(nameof(RankLevelRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<RankLevelRewardPanel>(
            "",
            Kit.Medium,
            panel =>
                [
                    Kit.Heading("RANK_JOINED"),
                    Kit.Box(
                        300,
                        190,
                        Kit.Rays(330),
                        ItemIcon.Build(170).Into(out panel.ItemNode),
                        Kit.Twinkles(300, 180)
                    ),
                    Kit.Body("RANK_JOINED_GIFT"),
                    Kit.Footer(Kit.Primary("REWARD_CLAIM", panel.AddReward)),
                ]
        );
}
