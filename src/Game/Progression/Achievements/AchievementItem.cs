/*
 * Shows one achievement record and pays out its steps. Init binds the record and CheckFinish draws
 * it from the goals, the count so far and the steps claimed. A claim raises rewardNum on the
 * shared record at once, opens the award, saves and tells the listeners, while the plaque turns to
 * its next step only after a pause. Through that pause the button stays off, and the drawing still
 * shows the step just paid.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Progression.Achievements;

/// <summary>One achievement's plaque: its medal, its next step with the reward for it, and a star for each step claimed.</summary>
public sealed class AchievementItem : Component
{
    /// <summary>
    /// Matches the five reward lists that AchievementC.GetReward can reach; a sixth step would have
    /// neither star nor reward.
    /// </summary>
    private const int MostSteps = 5;
    private const float TurnsAfter = 2,
        TurnSeconds = 0.25f;

    /// <summary>
    /// Totals of claimed steps over all shown achievements, not of this one, that are reported by
    /// an event of their own.
    /// </summary>
    private static readonly int[] Milestones = [1, 5, 10, 20, 40, 60, 80];

    private readonly List<Image> Stars = [];
    private Image Icon = null!;
    private Label Name = null!,
        Dec = null!;
    private ProgressBar taskSlider = null!;
    private Button Btn = null!;
    private Node InfoNode = null!,
        FinishTip = null!,
        StarTip = null!,
        RewardTip = null!;
    private AchievementInfo _infoData = null!;
    private Tween? turning;

    /// <summary>
    /// Throws when the row is missing, so the record must come from AchievementMangr.Records, which
    /// leaves such records out.
    /// </summary>
    private FAchievementData _achievementData => AchievementC.Infos[_infoData.id];

    /// <summary>
    /// The scale is put back first, as a plaque disabled in mid-turn may have been left shrunken.
    /// </summary>
    public void Init(AchievementInfo record)
    {
        _infoData = record;
        InfoNode.Scaled(1);
        Icon.Show($"Achievement/{_achievementData.icon}");
        Name.SetKey(_achievementData.achievementName);
        CheckFinish(init: true);
    }

    public void ClaImClock()
    {
        // The record alone is not enough of a test: after a claim the next step may be claimable
        // too, while the plaque still shows the old one.
        if (!Btn.Interactable || !AchievementMangr.IsClaimable(_infoData))
            return;
        Btn.Interactable = false;
        // Steps count from 1 and rewardNum is the number claimed, so it is raised before the
        // lookup: the first claim takes it from 0 to 1 and pays Reward1.
        var rewards = RewardsOf(++_infoData.rewardNum);
        OpenPanelMangr.OpenUIGeneralAward(rewards);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte23, 0, 1);
        CheckOpenNext();
        // The save and the recount both read rewardNum, so they have to follow its increase.
        // SaveData also triggers the refresh that updates the home button's badge.
        AchievementMangr.entityInfo.SaveData();
        EventListenerManager.Trigger(EGameEvet.SetRewardCount, null);
        Report(rewards);
    }

    /// <summary>
    /// Ends a pending turn together with its redraw; Init draws the plaque afresh when it is next
    /// used.
    /// </summary>
    protected override void OnDisable() => turning?.Kill();

    private List<GeneralItemData> RewardsOf(int step) =>
        AchievementC
            .GetReward(_infoData.id, step)
            .ConvertAll(reward => new GeneralItemData(reward.itemId, reward.count));

    private void CheckFinish(bool init)
    {
        var (goals, claimed) = (AchievementMangr.GoalsOf(_infoData), _infoData.rewardNum);
        // With goals 10, 20 and 30 and one step claimed, the first two are taken and the goal is
        // 20. With three claimed, the plaque is complete and the goal stays at 30. No goals at all
        // count as complete, with a goal of 0.
        var (isComplete, goal) = (claimed >= goals.Count, goals.Take(claimed + 1).LastOrDefault());
        Dec.SetKey(_achievementData.achievementInfo, Kit.Grouped(goal));
        taskSlider.Show(_infoData.finishNum, goal);
        ItemIcon.ShowAll(RewardTip, RewardsOf(claimed + 1));
        (taskSlider.Node.Active, RewardTip.Active, FinishTip.Active) = (!isComplete, !isComplete, isComplete);
        // The button and the stars share one place on the plaque, so exactly one of them is shown.
        Btn.Node.Active = Btn.Interactable = AchievementMangr.IsClaimable(_infoData);
        StarTip.Active = !Btn.Node.Active;
        foreach (var (index, star) in Stars.Index())
        {
            star.Node.Active = index < goals.Count;
            star.Show(index < claimed ? "Icons/Star" : "Icons/StarEmpty");
        }
        // Sounds when the last claim turns the plaque, not each time the list opens on a finished
        // one.
        if (isComplete && !init)
            AudioManager.PlaySound("Seal");
    }

    /// <summary>
    /// The new step is drawn 2.25 seconds after the claim, when the scale is 0 and the change
    /// cannot be seen; the plaque is full size again at 2.5 seconds.
    /// </summary>
    private void CheckOpenNext() =>
        turning = Tween
            .Sequence()
            .Wait(TurnsAfter)
            .Then(InfoNode.ScaleTo(0, TurnSeconds))
            .Then(() => CheckFinish(init: false))
            .Then(InfoNode.ScaleTo(1, TurnSeconds));

    private void Report(List<GeneralItemData> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.Id == (int)commonRewardType.life)
                TGATrackManager.AddLiveEvent("achievements", reward.Num);
            else if (reward.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent("achievements", reward.Num);
        }
        // The total already includes this claim. As a claim adds one, it cannot jump over a
        // milestone, and an exact match is enough.
        var (claimed, all) = AchievementMangr.GetAddRewardCount();
        GameDotting.SetAfDotting("achievements_reward_get");
        if (Milestones.Contains(claimed))
            GameDotting.SetAfDotting($"achievements_reward_get_{claimed}");
        if (claimed == all)
            GameDotting.SetAfDotting("achievements_reward_get_all");
        TGATrackManager.TGATrackEvent(
            ETGAEvent.achievements_reward_get,
            new()
            {
                ["achievements_id"] = _infoData.id,
                ["achievements_level"] = _infoData.rewardNum,
                ["achievements_completed"] = claimed,
            }
        );
    }

    [Template(nameof(AchievementItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var item = new AchievementItem();
        // The query is lazy: the stars are made, and join item.Stars in order, as the row runs
        // through it. CheckFinish later hides those beyond the last goal.
        var stars = Enumerable
            .Range(0, MostSteps)
            .Select(_ => Kit.Picture("Icons/Star", 32).Set<Image>(item.Stars.Add));
        return Kit.Picture("Achievement/plaque")
            .With(item)
            .AddChildren(
                Kit.Picture("Achievement/entrance", 140).At(-304, 2).Into(out item.Icon),
                new Node(
                    "Info",
                    Kit.Value("", TextLook.Heading.Sized(28))
                        .Sized(380, 38)
                        .Aligned(Edge.Left)
                        .At(-36, 40)
                        .Into(out item.Name),
                    Kit.Value("", TextLook.Body.Sized(22))
                        .Sized(380, 32)
                        .Aligned(Edge.Left)
                        .At(-36, 6)
                        .Into(out item.Dec),
                    Kit.Progress(380).At(-36, -32).Into(out item.taskSlider),
                    Kit.Row(0).At(264, 26).Scaled(0.66f).Into(out item.RewardTip),
                    Kit.Row(2, stars).At(264, -34).Into(out item.StarTip),
                    Kit.Stamped(Kit.Picture("Kit/Tick", 70)).At(264, 22).Into(out item.FinishTip),
                    Kit.Primary("REWARD_CLAIM", item.ClaImClock, new Vector2(150, 52))
                        .Wide(160)
                        .At(264, -36)
                        .Into(out item.Btn)
                ).Into(out item.InfoNode)
            );
    }
}
