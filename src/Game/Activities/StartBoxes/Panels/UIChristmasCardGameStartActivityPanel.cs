/*
 * Plays the picking of a box as a chain of timed routines. OpenWindow resets the nodes and tosses
 * the boxes in, and PlayTweenOver sets TakesPick once they have landed. OpenBox draws the rewards
 * and records them as owed or deposited before anything moves; ShowReward then starts one Hand for
 * each reward, and Credit settles it when it lands. After the last flight the window closes and
 * CloseStartGameUI lets the level go on.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>Three boxes over a level that is about to start. The only way on is to open one.</summary>
public sealed class UIChristmasCardGameStartActivityPanel : UiWindow
{
    /// <summary>
    /// Has to exceed the last of BoxDelays plus HopSeconds, 2.3 + 0.5 = 2.8, or a box could be
    /// picked in the air.
    /// </summary>
    private const float SecondsToPick = 3.1f;
    private const float HopSeconds = 0.5f;
    private const float RiseSeconds = 1;
    private const float SecondsShown = 2.5f;
    private const float FlightGap = 0.2f;
    private const float FlightSeconds = 1.2f;

    /// <summary>
    /// Toss reads this by box index, so it needs at least GiftBox.Count entries.
    /// </summary>
    private static readonly float[] BoxDelays = [1.1f, 1.7f, 2.3f];
    private static readonly Vector3 m_CenterPos = new(0, -190, 0);

    private readonly List<Node> boxBtns = [];
    private CardGameStartActivitySystem activitySystem = null!;
    private Node santa = null!;
    private Node prompt = null!;
    private GuideSpeech introduction = null!;
    private Node m_RewardParent = null!;
    private Node RewardBgEff = null!;

    /// <summary>The boxes have arrived, and none has been picked.</summary>
    public bool TakesPick { get; private set; }

    public override void OpenWindow(object?[] param)
    {
        activitySystem = GameActivitySystemManager.GetSystem<CardGameStartActivitySystem>((int)param[0]!)!;
        TakesPick = prompt.Active = RewardBgEff.Active = false;
        // Hand only hides its cell after the flight, so the cells of an earlier opening are
        // removed here.
        m_RewardParent.DestroyChildren();
        GameDotting.SetAfDotting(EAfDottingType.santa_free_count);
        AudioManager.PlaySound("santa_show");
        santa.LocalScale = Vector3.Zero;
        santa.ScaleTo(1, 0.6f).Eased(Ease.OutBack);
        activitySystem.Introduce(introduction);
        foreach (var (index, box) in boxBtns.Index())
            StartRoutine(Toss(box, index));
        StartRoutine(PlayTweenOver());
    }

    public void OpenBox(int index)
    {
        // Stops taps that come before the boxes have landed, and any second tap. Without it
        // TakeBox would run again and give this level another draw.
        if (!TakesPick)
            return;
        TakesPick = prompt.Active = introduction.Node.Active = false;
        // Marks the level as served and fixes the rewards before the animation, so that what
        // follows only presents them.
        var rewards = activitySystem.TakeBox();
        var prize = OwedRewards.Owe(rewards.Where(reward => !IsBooster(reward)));
        rewards.FindAll(IsBooster).ForEach(EntryDeposit.Add);
        // Settles without a filter when the window is disabled, so a prize still owed is paid even
        // if its flight was cut short.
        AtNextDisable(prize.Settle);
        StartRoutine(ShowReward(boxBtns[index], rewards, prize));
    }

    [Template(nameof(UIChristmasCardGameStartActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<UIChristmasCardGameStartActivityPanel>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.88f)),
                    GiftBox.Snow(),
                    Kit.Box(0, 0, Kit.Glow(560), GiftBox.Santa(360)).At(0, 170).Into(out panel.santa),
                    GuideSpeech.Build("Introduction", 280).Pin(Edge.Left, 24, 240).Into(out panel.introduction),
                    .. Enumerable.Range(0, GiftBox.Count).Select(panel.Box),
                    Kit.Title("START_BOXES_PICK").Sized(900, 64).At(0, -320).Pulsing().Into(out panel.prompt),
                    Kit.Twinkles(760, 260).At(0, 60).Into(out panel.RewardBgEff),
                    Kit.Layer("Rewards").Into(out panel.m_RewardParent),
                ],
            PanelMotion.Fade
        );

    /// <summary>A booster acts in this level, and never reaches the balances.</summary>
    private static bool IsBooster(GeneralItemData reward) => ItemInfoC.GetDataByID(reward.Id) is { IsBooster: true };

    private static IEnumerable<Wait> Toss(Node box, int index)
    {
        // Tweens left from before would pull the box away from the start position set next.
        box.KillTweens();
        (box.LocalPosition, box.LocalScale) = (new Vector3(0, 120, 0), Vector3.Zero);
        yield return Wait.Seconds(BoxDelays[index]);
        AudioManager.PlaySound("box_show");
        box.ScaleTo(1, HopSeconds);
        // With three boxes the middle index is 1, so they land at x = -320, 0 and 320. Another
        // count needs another middle.
        box.JumpLocalTo(new Vector3((index - 1) * 320, -150, 0), 120, 1, HopSeconds);
    }

    private Node Box(int index)
    {
        // Appends, then reads back by index, so Build has to ask for the boxes in the order 0, 1,
        // 2.
        boxBtns.Add(Kit.Tappable(GiftBox.Build(index, 250), () => OpenBox(index)).Named($"Box{index + 1}"));
        return boxBtns[index];
    }

    private IEnumerable<Wait> PlayTweenOver()
    {
        yield return Wait.Seconds(SecondsToPick);
        TakesPick = prompt.Active = true;
    }

    private IEnumerable<Wait> ShowReward(Node picked, List<GeneralItemData> rewards, OwedRewards prize)
    {
        santa.ScaleTo(0, HopSeconds).Eased(Ease.InBack);
        picked.JumpLocalTo(m_CenterPos, 150, 1, HopSeconds);
        foreach (var other in boxBtns.Where(box => box != picked))
            other.MoveLocalYTo(-Node.Size.Y, HopSeconds).Eased(Ease.InCubic);
        yield return Wait.Seconds(HopSeconds);

        AudioManager.PlaySound("starboxJump1");
        AudioManager.PlaySound("starRewardshow");
        picked.GetInChildren<ClipPlayer>()!.Play(GiftBox.Open);
        RewardBgEff.Active = true;
        // ToList starts all the routines now, once each. If the draw gave nothing the list is
        // empty, the wait below ends at once and the window closes.
        var flights = rewards
            .Select((reward, index) => StartRoutine(Hand(reward, index, rewards.Count, picked.Position, prize)))
            .ToList();
        yield return Wait.Until(() => flights.TrueForAll(flight => flight.IsOver));
        // The level resumes only after every Credit has run, so a booster is already in
        // StareSkillList by then.
        CloseUIWindow(closeFinish: activitySystem.CloseStartGameUI);
    }

    private IEnumerable<Wait> Hand(GeneralItemData reward, int index, int count, Vector3 box, OwedRewards prize)
    {
        var cell = GameScene.Place(UIGeneralItemInfo.Build().Scaled(0), m_RewardParent, box);
        cell.Require<UIGeneralItemInfo>().Init(reward);
        cell.ScaleTo(1, RiseSeconds);
        // Centres the row for any count: three cells go to x = -240, 0 and 240, two go to -120 and
        // 120.
        cell.MoveLocalTo(new Vector3((index - (count - 1) / 2f) * 240, 80, 0), RiseSeconds);
        // The cells leave one after another, at 2.5, 2.7 and 2.9 seconds.
        yield return Wait.Seconds(SecondsShown + index * FlightGap);

        AudioManager.PlaySound("effect_ui_collect");
        // Without a coin display the target is the cell's own position, so it shrinks where it is.
        var (from, to) = (cell.Position, UIBattelPanel._coinTransform?.Position ?? cell.Position);
        // The path first swings out to the left and climbs most of the way. From (0, 0) to (400,
        // 600) it bends at (-200, 540).
        cell.MoveAlong(
            [from + new Vector3(-0.5f * Math.Abs(to.X - from.X), 0.9f * (to.Y - from.Y), 0), to],
            FlightSeconds
        );
        cell.ScaleTo(0.3f, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);

        AudioManager.PlaySound("effect_ui_reward");
        cell.Active = false;
        Credit(reward, prize);
    }

    private void Credit(GeneralItemData reward, OwedRewards prize)
    {
        if (IsBooster(reward))
        {
            // A booster was never part of the owed prize, so it returns before Settle and the
            // reward events.
            GameDataCenter.StareSkillList.Insert(0, reward.Id);
            return;
        }

        // Settles just the reward that has landed, while the others stay owed until their own
        // flights end.
        prize.Settle(item => item.Id == reward.Id);
        if (reward.IsCoins())
            TGATrackManager.AddCoinEvent("santa", reward.Num);
        // TakeBox has already added this level, so the first box of a run is logged with a count
        // of 1.
        TGATrackManager.TGATrackEvent(
            ETGAEvent.santa_reward_get,
            new() { ["santa_reward"] = reward.Id, ["santa_get_times"] = activitySystem.Record!.CompleteLevelId.Count }
        );
    }
}
