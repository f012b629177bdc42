/*
 * Shows the floor's chests along a progress bar and plays their claiming. InitSlider builds the
 * chests for the current floor, RefreshSlider moves the fill, and ClaimDueChests pays whatever the
 * position has earned. A claim that ends the floor leads through CompleteFloor to the next one.
 * FirstShowReward presents the last chest's contents, so it needs the chests from InitSlider.
 */
namespace Veltrane.Game.Activities.MermaidDice;

// The bar of chests, their claims and the completion of floors.
public sealed partial class MermaidDiceActivityPanel
{
    /// <summary>Below 1, so that the first steps of a floor fill more of the bar than the last.</summary>
    private const float BarCurve = 0.75f;
    private const float ChestFlightSeconds = 0.7f;
    private const float StageScale = 2.6f;
    private const float PrizeScale = 1.2f;
    private const float ArrivalSeconds = 0.4f;
    private const float SecondsToAdmire = 2;

    /// <summary>
    /// Ordered like the floor's RewardNum, so a chest's index in this list is also its reward index
    /// in Activity.
    /// </summary>
    private readonly List<MermaidDiceActivityRewardItem> MermaidDiceActivityRewardItems = [];
    private ProgressBar jindutiao = null!;
    private UIUnlockRewardTips tips = null!;
    private Node Jindu = null!,
        black = null!,
        ShowReward = null!,
        middlePoint = null!;

    /// <summary>How much of the bar a position on a floor of so many cells fills.</summary>
    public static float ShareOf(int position, int cells) => MathF.Pow((float)position / cells, BarCurve);

    public void OpenUnlockRewardTips(int id) =>
        tips.InitData(MermaidDiceActivityRewardItems[id].Node.Position, Activity.ContentOf(id));

    private void InitSlider()
    {
        var floor = Activity.Floor;
        MermaidDiceActivityRewardItems.ForEach(chest => chest.Node.Destroy());
        MermaidDiceActivityRewardItems.Clear();
        foreach (var (index, threshold) in floor.RewardNum.Index())
        {
            var isEnd = index == floor.RewardNum.Count - 1;
            // Uses the same curve as the fill, so the bar reaches a chest exactly at its
            // threshold. For 10 of 30 cells the share is about 0.44, which puts the chest some 53
            // left of the bar's centre.
            Jindu.AddChildren(
                MermaidDiceActivityRewardItem
                    .Build(index, threshold.Value, isEnd, OpenUnlockRewardTips)
                    .At(BarLength * (ShareOf(threshold.Value, floor.MapID.Count) - 0.5f), 8)
                    .Into(out MermaidDiceActivityRewardItem chest)
            );
            chest.SetState(Activity.IsClaimed(index) ? MermaidDiceState.Received : MermaidDiceState.Normal);
            MermaidDiceActivityRewardItems.Add(chest);
        }
        // Chests are added after the panel was built, so they have to be given its layer here.
        Jindu.SetLayerDeep(Jindu.Layer);
        tips.Close();
        RefreshSlider(istween: false);
    }

    private Wait RefreshSlider(bool istween)
    {
        var fill = jindutiao.FillTo(ShareOf(Record.curWeight, Activity.Floor.MapID.Count), 0.5f);
        // Jumps to the final fill at once, for a bar that has just been rebuilt.
        if (!istween)
            fill.Complete();
        return fill.Ended();
    }

    /// <summary>One chest at a time comes to the middle, opens and pays.</summary>
    /// <param name="isLeaving">The game is over, so a floor that this completes leads nowhere.</param>
    private IEnumerable<Wait> ClaimDueChests(bool isLeaving = false)
    {
        // Works on a copy, because claiming inside the loop can change which chests are due.
        foreach (var index in Activity.DueChests.ToList())
        {
            var chest = MermaidDiceActivityRewardItems[index];
            tips.Close();
            yield return chest.StepOut(middlePoint.Position, StageScale, ChestFlightSeconds).Ended();
            chest.SetState(MermaidDiceState.Unclaimed);
            AudioManager.PlaySound("openBOX");
            yield return Wait.Seconds(0.5f);
            // Claimed only after the opening has played. A null claim sends the chest back without
            // a prize, and the loop goes on to the next.
            var claim = Activity.GetUnlockReward(index);
            chest.StepBack(seconds: 0.2f);
            if (claim == null)
                continue;
            // Marked before the award is shown, so the chest already looks emptied on its way
            // back.
            chest.SetState(MermaidDiceState.Received);
            yield return Award(claim.Prize, claim.AddCoinByBet);
            ConsumableDisplay();
            // Waits for the whole change of floor before any further chest is handled.
            if (claim.EndsFloor && !isLeaving)
                yield return Wait.For(CompleteFloor(claim.EndsPass));
        }
    }

    private IEnumerable<Wait> CompleteFloor(bool isLast)
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.mermaid_level);
        if (isLast)
        {
            MermaidDiceActivitySystem.ReportStart(type: 2);
            // Holds the switch to the next floor until the player has answered the window.
            yield return Wait.Callback(confirmed => OpenPanelMangr.OpenUIWindow(nameof(ResetActivityTip), confirmed));
        }
        yield return Wait.For(SwitchingChapters());
    }

    /// <summary>Shows what the floor's last chest holds, packs that into it and sends it to the end of the bar.</summary>
    private IEnumerable<Wait> FirstShowReward()
    {
        var chest = MermaidDiceActivityRewardItems[^1];
        var veil = black.Require<AlphaGroup>();
        // Made transparent before it is activated, so the veil doesn't flash up at full strength.
        veil.Alpha = 0;
        black.Active = true;
        veil.FadeTo(1, ArrivalSeconds);
        // Keeps the rewards hidden until the chest has arrived in the middle.
        ShowReward.Active = false;
        yield return chest.StepOut(middlePoint.Position, StageScale, ArrivalSeconds).Ended();

        chest.Present();
        AudioManager.PlaySound("rewardShown");
        ItemIcon.ShowAll(ShowReward, Activity.ContentOf(chest.index));
        // The layout is switched on to line up the new icons, and off again before they fly, since
        // it would otherwise hold them in the row.
        ShowReward.Require<RowLayout>().Enabled = ShowReward.Active = true;
        ShowReward.LocalScale = Vector3.Zero;
        ShowReward.ScaleTo(PrizeScale, 0.3f).Eased(Ease.OutBack);
        // The fade-in already used 0.4 of the 2 seconds, so 1.6 remain.
        yield return Wait.Seconds(SecondsToAdmire - ArrivalSeconds);

        ShowReward.Require<RowLayout>().Enabled = false;
        var packing = Tween.Sequence();
        foreach (var icon in ShowReward.Children)
        {
            // Shrinking lasts from 0 to 0.6 and the flight from 0.1 to 0.6, so each icon reaches
            // the chest just as it is smallest.
            packing.At(0, icon.ScaleTo(0.2f, 0.6f).Eased(Ease.InBack));
            packing.At(0.1f, icon.MoveTo(chest.Node.Position, 0.5f).Eased(Ease.InQuad));
        }
        yield return packing.Ended();
        chest.Shut();
        // The veil clears first, so the chest is seen returning to its place on the bar.
        yield return veil.FadeTo(0, 0.3f).Ended();
        black.Active = false;
        yield return chest.StepBack(ChestFlightSeconds).Ended();
    }
}
