/*
 * Shows the reward for a final rank in a chest that hops, opens and closes its window after a
 * fixed time. OpenWindow stores the award in info and picks the chest, and it must run before
 * OpenPanelOver, which starts the hop and schedules OpenChest. Derived windows get their node tree
 * from Build, which also fills the list of chests in rank order.
 */
namespace Veltrane.Game.Activities;

/// <summary>Opens the chest of a final rank, and goes by itself. It is opened with an <see cref="Award"/>.</summary>
public abstract class RankChestWindow : UiWindow
{
    private const float ShownSeconds = 5;
    private const float OpensAfter = 0.7f;
    private const float ChestSize = 260;

    private readonly List<ClipPlayer> chests = [];
    private Node ItemNode = null!,
        confetti = null!;
    private Label place = null!;

    public sealed record Award(OwedRewards Prize, int Rank, ERankingType Board);

    protected RankRewardInfo info { get; private set; } = new();

    /// <summary>
    /// Rank 1 takes the first chest, and so does a rank of 0. Build makes one chest more than there
    /// are medals, and all ranks beyond the medals share that last one.
    /// </summary>
    private ClipPlayer Chest => chests[Math.Clamp(info.rankLevel, 1, chests.Count) - 1];

    public override void OpenWindow(object?[] param)
    {
        var (prize, rank, _) = (Award)param[0]!;
        info = new RankRewardInfo { rankLevel = rank, rewards = [.. prize.Items] };
        // Tied to the removal of the window, so the prize is settled then even if the chest has
        // not opened.
        Node.Require<UiObject>().Removed += prize.Settle;
        ItemNode.Active = confetti.Active = false;
        place.SetKey("RANK_FINAL_PLACE", info.rankLevel);
        // Chest reads info, so the rank must be stored by now.
        chests.ForEach(chest => chest.Node.Active = chest == Chest);
        Chest.Play("Still");
        // Counts from here, so the hop and the opening use up part of the five seconds.
        CallAfter(ShownSeconds, RemovePanel);
    }

    public override void OpenPanelOver()
    {
        Chest.Play("Hop");
        // The same length as the hop clip, so the lid opens as the hop ends.
        CallAfter(OpensAfter, OpenChest);
    }

    public virtual void RemovePanel() => CloseUIWindow(isAnimator: false);

    protected static Node Build<T>()
        where T : RankChestWindow, new() =>
        Kit.Panel<T>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    [
                        .. Enumerable.Range(1, RankArt.Medals + 1).Select(rank => panel.BuildChest(rank).At(0, -150)),
                        Kit.Ribbon("RANK_REWARD_TITLE", 640, Tone.Gold).At(0, 290),
                        Kit.Value("", TextLook.Prize.Sized(48)).Sized(900, 66).At(0, 200).Into(out panel.place),
                        Kit.Row().At(0, 0).Into(out panel.ItemNode),
                    ]
                ),
                Kit.Confetti().Hidden().Into(out panel.confetti),
            ]
        );

    protected override void OnDisable() => CancelCalls();

    private Node BuildChest(int rank) =>
        ChestArt
            .Build(RankArt.ChestOf(rank), ChestSize)
            .With(
                new ClipPlayer(ChestArt.Still("Still"), ChestArt.Hopping("Hop", OpensAfter), ChestArt.Opening("Open"))
                {
                    AutoPlay = false,
                }
            )
            .Set<ClipPlayer>(chests.Add);

    private void OpenChest()
    {
        AudioManager.PlaySound("openBOX");
        Chest.Play("Open");
        confetti.Active = info.rankLevel <= RankArt.Medals;
        // Leaves entries out of the display only; the prize itself is not changed.
        ItemIcon.ShowAll(ItemNode, info.rewards.Where(entry => !ConstConfig.IsHideVipReward(entry.Id)));
        ItemNode.Scaled(0).At(0, -100).Active = true;
        // Grows past the final size and settles back to 1.25, while the row rises out of the
        // chest.
        Tween.Sequence().Then(ItemNode.ScaleTo(1.5f, 0.15f)).Then(ItemNode.ScaleTo(1.25f, 0.1f));
        ItemNode.MoveLocalYTo(70, 0.25f);
    }
}
