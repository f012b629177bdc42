/*
 * Adds reporting and an entrance refresh to the chest window of the base class: the contents are
 * reported on opening, and the board's state changes on removal.
 */
namespace Veltrane.Game.Activities;

/// <summary>The chest of the final rank on the star board or the gem board.</summary>
public sealed class RankRewardPanel : RankChestWindow
{
    private bool isStarBoard;

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        // Matches a single argument only, an Award of the star board; anything else leaves the
        // flag false, and removal then unlocks nothing.
        isStarBoard = param is [Award { Board: ERankingType.STAR }];
        Report();
    }

    public override void RemovePanel()
    {
        base.RemovePanel();
        if (isStarBoard)
            LevelBoard.Stars.IsUnlocked = true;
        // Triggered after the unlock, since the entrance reads IsUnlocked when it refreshes.
        EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
    }

    [Template(nameof(RankRewardPanel), PrefabType.UI)]
    private static Node Build() => Build<RankRewardPanel>();

    /// <summary>
    /// Needs at least one reward, as the first entry's number is reported.
    /// </summary>
    private void Report()
    {
        foreach (var points in info.rewards.Where(entry => entry.Id == (int)commonRewardType.vipValue))
            TGATrackManager.AddKeyEvent("add_vip", "add_vip_type", "leader_board", "vip_get_number", points.Num);
        var standing = LevelBoard.Stars.List.self_rankinglist;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.ranking_reward_get,
            new()
            {
                ["ranking_reward"] = info.rewards[0].Num,
                ["list_rank"] = standing.ranking,
                ["leader_board_star"] = standing.num,
            }
        );
    }
}
