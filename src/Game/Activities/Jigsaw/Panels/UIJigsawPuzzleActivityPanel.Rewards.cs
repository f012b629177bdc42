/*
 * Lays the chests out on the bar and plays their showing and opening. ShowGroups redraws them from
 * the rules. RefreshUnClockReward brings each due chest forward, claims it and awards its prize,
 * then restarts the run or slides to the newest floor if needed. FirstShowReward presents the big
 * chest of a floor. Both routines move the same chest nodes, so they run as steps of the panel's
 * one show at a time.
 */
namespace Veltrane.Game.Activities.Jigsaw;

// The six chests of a floor. Each opens by itself once it is reached, also when that was in an earlier visit.
public sealed partial class UIJigsawPuzzleActivityPanel
{
    private const int BigGroup = JigsawFloor.Groups - 1;
    private const float ChestTravelSeconds = 1;

    public void OpenUnlockRewardTips(int group)
    {
        if (!IsShowing && !Rules.IsClaimed(group))
            tips.InitData(UiChristmasRewardItems[group].Node.Position, ShownRewardOf(group));
    }

    private List<GeneralItemData> ShownRewardOf(int group) => Rules.RewardOf(group).Scaled(Record.CoinRewardBet1);

    /// <summary>
    /// The threshold's share of the cells, measured from the middle of the bar: half of the cells
    /// gives x = 10, all of them 10 + 365 = 375.
    /// </summary>
    private Vector3 PlaceOnBar(int group) =>
        new(BarCentre.X + BarWidth * ((float)Rules.ThresholdOf(group) / JigsawFloor.Cells - 0.5f), BarCentre.Y + 8, 0);

    private void ShowGroups()
    {
        foreach (var (group, item) in UiChristmasRewardItems.Index())
        {
            // A tween still running would pull the chest away from the place and scale set below.
            item.Node.KillTweens();
            item.Node.Active = group < Rules.GroupCount;
            if (!item.Node.Active)
                continue;
            (item.Node.LocalPosition, item.Node.LocalScale) = (PlaceOnBar(group), Vector3.One);
            item.InitData(Rules.ThresholdOf(group), Rules.IsClaimed(group));
        }
    }

    private IEnumerable<Wait> RefreshUnClockReward()
    {
        var rounds = Record.resetCount;
        // The due group is asked for anew on each turn, so the loop relies on GetUnlockReward to
        // make the group no longer due. A changed reset count also ends it.
        while (rounds == Record.resetCount && Rules.DueGroup() is { } group)
        {
            yield return Wait.For(BringForward(group));
            var (prize, coinBonus) = Activity.GetUnlockReward(Rules, group);
            yield return Award(prize, coinBonus, uncovered: ShowGroups);
        }

        // Restart waits until the player has confirmed the tip, so the finished floor stays on
        // screen until then.
        if (rounds != Record.resetCount)
        {
            yield return Wait.Callback(confirmed => OpenPanelMangr.OpenUIWindow(nameof(ResetActivityTip), confirmed));
            Activity.Restart();
        }

        // After a restart the slide is made even if the floor number is the same, because the
        // cells on screen belong to the round before.
        if (Floor != Record.curMaxFloor || rounds != Record.resetCount)
            yield return Wait.For(SlideTo(Record.curMaxFloor));
    }

    private IEnumerable<Wait> BringForward(int group)
    {
        var item = UiChristmasRewardItems[group];
        item.CloseDecorate();
        if (group == BigGroup)
        {
            cheers.Active = true;
            CurChapterRoot.SetStateEnd();
            AudioManager.PlaySound("collect_complete");
            yield return Wait.Seconds(1.8f);
        }

        item.Node.MoveLocalTo(PictureCentre.WithZ(), ChestTravelSeconds).Eased(Ease.InOutCubic);
        item.Node.ScaleTo(2, ChestTravelSeconds);
        yield return Wait.Seconds(ChestTravelSeconds);
        item.GetRewardAni();
        AudioManager.PlaySound("openBOX");
        yield return Wait.Seconds(0.5f);
        cheers.Active = false;
    }

    /// <summary>Once a floor: shows what its big chest holds, packs that in, and puts the chest on the bar.</summary>
    private IEnumerable<Wait> FirstShowReward()
    {
        if (Record.showBigRewards.Contains(Floor) || Rules.GroupCount <= BigGroup)
            yield break;
        // Noted before the first wait, so a showing that is broken off does not come again.
        Record.showBigRewards.Add(Floor);
        Record.SetChange();
        var chest = UiChristmasRewardItems[BigGroup];
        yield return Wait.Seconds(0.3f);

        black.Active = true;
        chest.CloseDecorate();
        (chest.Node.LocalPosition, chest.Node.LocalScale) = (new Vector3(0, -90, 0), Vector3.Zero);
        chest.Node.ScaleTo(1.5f, 0.3f).Eased(Ease.OutBack);
        AudioManager.PlaySound("rewardShown");
        var rewards = ShownRewardOf(BigGroup);
        // Columns are centred on 0: three rewards get -1, 0, 1 and two get -0.5, 0.5. ToList
        // builds the cells now; left lazy, they would appear only in the loop after the wait.
        var cells = rewards.Select((entry, index) => ShowReward(entry, index - (rewards.Count - 1) / 2f)).ToList();
        yield return Wait.Seconds(1.4f);

        foreach (var cell in cells)
        {
            cell.ScaleTo(0.2f, 0.4f);
            cell.MoveTo(chest.Node.Position, 0.5f).OnComplete(cell.Destroy);
        }

        yield return Wait.Seconds(0.5f);
        GameScene.Burst(effects, chest.Node.Position, 140);
        AudioManager.PlaySound("effect_ui_reward");
        black.Active = false;
        yield return Wait.Seconds(0.2f);
        chest.Node.ScaleTo(1, ChestTravelSeconds);
        chest.Node.MoveLocalTo(PlaceOnBar(BigGroup), ChestTravelSeconds).Eased(Ease.InOutCubic);
        yield return Wait.Seconds(ChestTravelSeconds);
        ShowGroups();
    }

    private Node ShowReward(GeneralItemData entry, float column)
    {
        var cell = GameScene.Place(UIGeneralItemInfo.Build(), effects, effects.ToWorld(new(column * 190, 130, 0)));
        cell.Require<UIGeneralItemInfo>().Init(entry);
        return cell;
    }
}
