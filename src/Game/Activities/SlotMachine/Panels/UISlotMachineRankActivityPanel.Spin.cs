/*
 * Plays a spin from the press to the rest that follows it. SPINClick has the system decide, charge
 * and book the spin, then Roll starts the reels one after another. When the last reel has
 * reported, the system raises RRollingOver, and PayOut shows the chips and any prize, waits, and
 * calls EndSpin, which unlocks the machine and, while keepRotate holds, presses again.
 * Activity.IsMove is the lock across these steps: SetRollingSate sets it and EndSpin clears it.
 */
namespace Veltrane.Game.Activities.SlotMachine;

// The show of one spin. All that it pays was booked at the press.
public sealed partial class UISlotMachineRankActivityPanel
{
    private const float SecondsBetweenReels = 0.2f;
    private const float Beat = 0.5f;
    private const float WinSeconds = 3;
    private const float SecondsBeforeGuide = 3.25f;
    private const int SpinThatShowsBet = 2;

    private readonly HeldSound slots_spinAudio = new("slots_spin");

    /// <summary>The machine does not spin by itself until both of its lessons have been given.</summary>
    private static bool isHaveGuide =>
        !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.SlotFristGetIntegral)
        || !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.SlotDouble);

    /// <summary>
    /// Serves both the player's press and the automatic one from EndSpin. Both ways out without a
    /// spin reset the button, or it would stay on automatic with no running spin whose end could
    /// release it.
    /// </summary>
    private void SPINClick()
    {
        if (IsLocked || !Activity.CheckOpen())
        {
            spinButton.Reset();
            return;
        }
        GameDotting.SetAfDotting(EAfDottingType.slot_spin_click);
        if (Activity.SetRollingSate(SlotMachineRollingControllerList.Count))
        {
            // SetRollingSate has just filled Spin, so it is not null here.
            StartRoutine(Roll(Activity.Spin!.ResultIdList));
            return;
        }
        spinButton.Reset();
        ExplainShortage();
    }

    private IEnumerable<Wait> Roll(List<int> line)
    {
        GameDotting.SetAfDotting(EAfDottingType.slot_spin_success);
        slots_spinAudio.Play();
        coins.SetIsTrggerClickEvent(false);
        lever.Play();
        marquee.ChangeState(UISlotMachinePaoMaDeng.State.Shan2);
        // The long show needs more than two reels and a match on the first two: 4, 4, 7 gets it,
        // 4, 7, 4 does not. The line is known beforehand, so even the first reel is told.
        var showLongTime = line.Count > 2 && line[0] == line[1];
        // Zip pairs reels and symbols by position. The starts are staggered: three reels set off
        // at 0, 0.2 and 0.4 seconds.
        foreach (var (reel, id) in SlotMachineRollingControllerList.Zip(line))
        {
            reel.StartMove(id, showLongTime);
            yield return Wait.Seconds(SecondsBetweenReels);
        }
    }

    private void RRollingOver(SlotSpin spin) => StartRoutine(PayOut(spin));

    private IEnumerable<Wait> PayOut(SlotSpin spin)
    {
        GameDotting.SetAfDotting(EAfDottingType.slot_play);
        slots_spinAudio.Stop();
        spin.Chips.Settle();
        TGATrackManager.ItemChangeDot(SlotSpin.ChipId, spin.RaffleNum, Item_position.slot);
        GameDotting.SetAfDotting(EAfDottingType.slot_get_chip);
        ShowChips(spin.RaffleNum);
        rays.Active = spin.Prize != null;
        marquee.ChangeState(rays.Active ? UISlotMachinePaoMaDeng.State.Shan : UISlotMachinePaoMaDeng.State.Shan3);
        yield return Wait.Seconds(Beat);

        strip.ShowPoints(chouma.Position, _ => ShowChips(0));
        if (spin.Prize is { } prize)
        {
            AudioManager.PlaySound("slots_spin_stop");
            host.PlayThen("Cheer", "Sway");
            yield return Wait.Seconds(Beat);
            ShowGeneralReward(prize, spin.RaffleNum);
            // The beat already waited is taken off, so from the cheer to EndSpin it is 3 seconds,
            // or 3.25 while a lesson is unfinished: 2.5 or 2.75 remain here.
            yield return Wait.Seconds((isHaveGuide ? SecondsBeforeGuide : WinSeconds) - Beat);
        }
        else if (isHaveGuide && strip.isMatch && strip.OwnRow.DisplayRankLevel != strip.Ranking)
            yield return Wait.Seconds(SecondsBeforeGuide);
        EndSpin();
    }

    private void ShowGeneralReward(OwedRewards prize, int chips)
    {
        // SetRollingSate owes a prize of exactly one item, so the first is the whole of it.
        var item = prize.Items[0];
        ReportPrize(item, chips);
        OpenPanelMangr.OpenUIGeneralAwardWithRank(
            new RewardShow(prize)
            {
                endPos = item.Id == Activity.TokenId ? gems.Position : default,
                BtnCoin = coins,
                Pressed = StopByPress,
            }
        );
    }

    /// <summary>The prize lies over the button, which still promises to stop the automatic spins.</summary>
    private void StopByPress(PointerEvent pointer)
    {
        if (spinButton.Node.Rect.Contains(pointer.PositionIn(spinButton.Node)))
            spinButton.Reset();
    }

    /// <summary>
    /// IsMove has to fall before SPINClick runs, since IsLocked and SetRollingSate both refuse a
    /// spin while it is set. While a lesson is unfinished the automatic run ends here, so that no
    /// new spin starts beneath the guide.
    /// </summary>
    private void EndSpin()
    {
        GuideShow();
        Activity.IsMove = false;
        RefershUI();
        if (!spinButton.keepRotate)
            return;
        if (isHaveGuide)
            spinButton.Reset();
        else
            SPINClick();
    }

    private void GuideShow()
    {
        Guide(EGuideID.SlotFristGetIntegral, strip.OwnRow.Node);
        // Also later than its turn, or a lesson that was cut off would bar the automatic spins for the whole run.
        if (PlayerDataEntity.Current.PlaySlotCountGuide >= SpinThatShowsBet)
            Guide(EGuideID.SlotDouble, betButton);
    }

    /// <summary>The lights round the chip count blink until its chips have reached the league.</summary>
    private void ShowChips(int count)
    {
        choumaText.Text = Kit.Grouped(count);
        chipLights.ChangeState(count > 0 ? UISlotMachinePaoMaDeng.State.Shan : UISlotMachinePaoMaDeng.State.Shan3);
    }

    private static void ReportPrize(GeneralItemData item, int chips)
    {
        switch ((commonRewardType)item.Id)
        {
            case commonRewardType.vipValue:
                TGATrackManager.AddKeyEvent("add_vip", "add_vip_type", "slot", "vip_get_number", item.Num);
                break;
            case commonRewardType.life:
                TGATrackManager.AddLiveEvent("slot", item.Num);
                break;
            case commonRewardType.coin:
                TGATrackManager.AddCoinEvent("slot", item.Num);
                break;
        }
        GameDotting.SetAfDotting(EAfDottingType.slot_get_reward);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.slot_spinreward,
            new() { ["slot_spin_type"] = item.Id, ["chip_num"] = chips }
        );
        TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.slot);
    }
}
