/*
 * Runs one visit to a vault, from the first tap to the reward window. OpenWindow starts a new
 * VaultRaid and resets the reused nodes, and OpenPanelOver starts the idle routine. Each accepted
 * tap goes through GoldBtn, which opens a bag in the raid, stops the running routine and starts
 * the next: CountBag after an early pick, Pay after a last bag with coins, or TurnKey and then Pay
 * after the key. The prize is fixed before the closing animation, so the routines merely show a
 * result that already stands.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Activities.SocialDice;

/// <summary>
/// A neighbour's vault, with four bags and a wheel. It is opened with the system and with what runs once its coins have been
/// paid. They are owed as the last bag opens, also when it holds the key to the wheel.
/// </summary>
public sealed partial class SocialDiceActivityVaultPanel : UiWindow
{
    public const string Template = "SocialDiceVaultPanel";

    private const float GuideAfter = 0.3f;
    private const float WiggleEvery = 5;
    private const float Pause = 0.5f;
    private const float CountSeconds = 1;
    /// <summary>
    /// The key's whole show: it grows in the middle until 0.4, rests until 1.8 and then flies to
    /// the wheel for 0.8 seconds.
    /// </summary>
    private const float KeySeconds = 2.6f;

    private readonly List<SocialDiceVaultGoldItem> bags = [];
    private readonly List<Node> countjindai = [];
    private SocialDiceActivityTurntableController wheel = null!;
    private VaultOwnerCard owner = null!;
    private UISlotMachinePaoMaDeng BigRewardDeng = null!;
    private Label curhavecoin = null!,
        betText = null!;
    private Node word = null!,
        key = null!;
    private SocialDiceActivitySystem activity = null!;
    private VaultRaid raid = null!;
    private Action paid = null!;
    /// <summary>
    /// Set from the last pick until the reward window takes it over; in between, this window
    /// answers for it.
    /// </summary>
    private OwedRewards? prize;
    /// <summary>
    /// The number now on the counter, also in the middle of a count, from which the next count sets
    /// out.
    /// </summary>
    private int shownCoins;

    private static SocialDiceActivityTurntableSystem Wheel => SocialDiceActivityTurntableSystem.Instance;

    public override bool IsAutoOpenPanel() => false;

    public override void OpenWindow(object?[] param)
    {
        (activity, paid) = ((SocialDiceActivitySystem)param[0]!, (Action)param[1]!);
        var record = activity.Record!;
        // Clears what an earlier, unfinished visit noted in the record. The row is looked up by
        // key, so the record must already have a vault.
        raid = new VaultRaid(record);
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(1, 0.3f).Eased(Ease.InSine);
        wheel.Init(record.socialdiceburseId);
        owner.Show(record);
        BigRewardDeng.ChangeState(UISlotMachinePaoMaDeng.State.Shan4);
        bags.ForEach(bag => bag.InitData());
        countjindai.ForEach(marker => marker.Active = true);
        word.LocalPosition = coinpoint2;
        word.LocalScale = Vector3.One;
        key.Active = false;
        betText.Enabled = false;
        // Also sets shownCoins back, or the first count would start from the last visit's total.
        ShowCoins(0);
    }

    public override void OpenPanelOver()
    {
        wheel.MoveCenterOver();
        StartRoutine(Showidle());
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        // Covers a window that goes away during the closing animation, before Pay has passed the
        // prize on.
        prize?.Settle();
        prize = null;
    }

    private void GoldBtn(SocialDiceVaultGoldItem bag)
    {
        // Refuses a fourth pick, a bag that is open already and a tap while the wheel is moving.
        if (raid.times >= VaultRaid.Picks || bag.isOpen || Wheel.IsMove)
            return;
        var coins = raid.Open();
        bag.Open(coins);
        // Runs after Open has raised times, so the picks clear the markers from the end: index 2,
        // then 1, then 0.
        countjindai[^raid.times].Active = false;
        // Ends the idle wiggle or a count still waiting from the bag before. Nothing is lost by
        // that, as the next count goes to the raid's total and not by one bag's coins.
        StopRoutines();
        if (coins == null)
        {
            // The sector has to be drawn before the prize is made, because the multiplier is part
            // of it. With 200 coins taken and a sector of 3, EmptyVault gets 600.
            var multiplier = wheel.Decide();
            prize = activity.EmptyVault(raid.Taken * multiplier);
            DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte21, 0, 1);
            StartRoutine(TurnKey(bag, multiplier));
        }
        else if (raid.times < VaultRaid.Picks)
            StartRoutine(CountBag());
        else
        {
            prize = activity.EmptyVault(raid.Taken);
            StartRoutine(Pay(multiplier: 1));
        }
    }

    private IEnumerable<Wait> Showidle()
    {
        yield return Wait.Seconds(GuideAfter);
        // The bags take no tap until the wheel has shown its sectors, so the guide waits for that too.
        yield return Wait.Until(() => !Wheel.IsMove);
        if (raid.times == 0)
        {
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(EGuideID.SocialdiceValultGuide)
                .OnBeforeStepStart(_ => new() { GaoLiangGameObject = bags[0].Node, IsTargetFree = true });
        }
        while (true)
        {
            // There is a bag to choose, since this runs before the third pick and there are four
            // bags.
            Rng.Pick(bags.FindAll(bag => !bag.isOpen)).Wiggle();
            yield return Wait.Seconds(WiggleEvery);
        }
    }

    private IEnumerable<Wait> CountBag()
    {
        yield return Wait.Seconds(Pause);
        yield return RewardCountChange(raid.Taken);
        yield return Wait.For(Showidle());
    }

    private IEnumerable<Wait> TurnKey(SocialDiceVaultGoldItem bag, int multiplier)
    {
        // Not awaited, so the counter catches up while the key appears. The key itself adds no
        // coins.
        RewardCountChange(raid.Taken);
        yield return Wait.Seconds(0.3f);
        (key.Active, key.Position, key.LocalScale) = (true, bag.Node.Position, Vector3.Zero);
        yield return Tween
            .Sequence()
            .Then(key.MoveLocalTo(Vector3.Zero, 0.4f))
            .With(key.ScaleTo(1, 0.4f).Eased(Ease.OutBack))
            .At(KeySeconds - 0.8f, key.MoveTo(wheel.Node.Position, 0.8f).Eased(Ease.InOutCubic))
            .At(KeySeconds - 0.8f, key.ScaleTo(0.3f, 0.8f))
            .For(this)
            .Ended();
        key.Active = false;

        // Starts the spin to the sector that GoldBtn has already drawn.
        EventListenerManager.Trigger(EGameEvet.ValutTurnTableStart);
        yield return Wait.Until(() => wheel.CurState == WheelSpinner.State.None);
        yield return Wait.Seconds(CountSeconds);
        Wheel.Reset();
        yield return Wait.For(Pay(multiplier));
    }

    /// <summary>The counter comes to the middle and grows by the wheel and then by the bet, and the reward window takes over.</summary>
    private IEnumerable<Wait> Pay(int multiplier)
    {
        yield return Wait.Seconds(Pause);
        word.ScaleTo(1.5f, CountSeconds).For(this);
        yield return word.MoveLocalTo(coinpoint1, CountSeconds).For(this).Ended();
        (betText.Enabled, betText.Text) = (multiplier > 1, $"x{multiplier}");
        yield return RewardCountChange(raid.Taken * multiplier);
        if (activity.Record!.UnclaimedBet is > 1 and var bet)
        {
            betText.Enabled = true;
            betText.SetKey("DICEMAP_BET", bet);
            yield return Wait.Seconds(Pause);
            // Takes the final number from the prize itself, so that the counter ends on what the
            // reward window pays.
            yield return RewardCountChange(prize!.Items[0].Num);
        }
        yield return Wait.Seconds(Pause);
        OpenPanelMangr.OpenUIGeneralAward(prize!, paid);
        // Has to come before the window closes, or OnDisable would settle a prize that the reward
        // window now holds.
        prize = null;
        EventListenerManager.Trigger(EGameEvet.UpdateVaultHeadImage);
        CloseUIWindow(isAnimator: false);
    }

    private Wait RewardCountChange(int endCount)
    {
        // Stops a count still under way, so that two of them do not write to the label in turn.
        Tween.KillAll(curhavecoin);
        if (endCount == shownCoins)
            return Wait.Frame;
        AudioManager.PlaySound("coins_raise");
        return Tween.Count(shownCoins, endCount, CountSeconds, ShowCoins).For(curhavecoin).Ended();
    }

    private void ShowCoins(int coins) => curhavecoin.Text = Kit.Grouped(shownCoins = coins);
}
