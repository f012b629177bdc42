/*
 * Runs the whole unwrapping on one timed sequence: the box bursts, the items rise, a picture of
 * the undo item flies to its button in the battle panel, and the window closes with the callback
 * that starts the level. OpenWindow prepares the nodes and builds the sequence in show. If the
 * gift has no undo item, undoCell stays null and both the flight and the free mark are left out.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>Unwraps the streak's gift as a level starts. It only shows: the level grants the items by itself.</summary>
public sealed class ContinuousWinUpgradesOpenBoxPanel : UiWindow
{
    private const float ShowTime = 5.5f;
    private const float ItemsAt = 1.8f;
    /// <summary>
    /// The flight lasts one second and so lands at 3.8, which leaves time before the window closes
    /// at ShowTime.
    /// </summary>
    private const float FlightAt = ItemsAt + 1;
    private const float ItemRise = 150;
    private const float ItemSize = 150;
    private const int Undo = (int)commonRewardType.goBackItem;

    private GiftBox Box = null!;
    private Node ItemNode = null!;
    private Node burst = null!;
    private Node flyer = null!;
    private Node? undoCell;
    private Sequence? show;

    /// <param name="param">The unlocked items, and what follows when it has closed.</param>
    public override void OpenWindow(object?[] param)
    {
        var cells = GiftBox.ShowItems(ItemNode, (List<int>)param[0]!, ItemSize);
        undoCell = cells.Find(cell => cell.Item == Undo).Cell;
        ItemNode.Active = burst.Active = flyer.Active = false;
        Box.Wrap(GameActivitySystemManager.GetSystems<ContinuousWinUpgradesSystem>()[0].GetWinCount());
        Box.Play(GiftBox.Opening);
        show = Tween
            .Sequence()
            .At(GiftBox.BurstAt, () => AudioManager.PlaySound("openBOX"))
            .At(ItemsAt, ShowItems)
            .At(FlightAt, FlyToUndoButton)
            .At(ShowTime, () => Finish((Action)param[1]!));
    }

    protected override void OnDisable()
    {
        // Keeps the remaining steps, Finish among them, from running on a disabled window. The
        // flyer's tweens are not part of this sequence and are stopped on their own.
        show?.Kill();
        flyer.KillTweens();
    }

    private void ShowItems()
    {
        ItemNode.Active = burst.Active = true;
        ItemNode.Scaled(0).AnchoredPosition = new Vector2(0, -50);
        ItemNode.MoveAnchoredTo(new Vector2(0, ItemRise - 50), 0.25f);
        // Swells past full size and settles back in 0.15 + 0.1 seconds, just as long as the rise
        // above takes.
        Tween.Sequence().Then(ItemNode.ScaleTo(1.25f, 0.15f)).Then(ItemNode.ScaleTo(1, 0.1f));
    }

    private void FlyToUndoButton()
    {
        if (undoCell == null)
            return;

        var (from, to) = (undoCell.Position, UIBattelPanel.GetUIBtnBackParentPos());
        // Bends 60% of the way across and always below the start, whether the button is higher or
        // lower. From (0, 0) to (500, -300) the bend is at (300, -120).
        var bend = from + new Vector3((to.X - from.X) * 0.6f, -0.4f * Math.Abs(to.Y - from.Y), 0);
        (flyer.Active, flyer.Position) = (true, from);
        flyer.Scaled(1).ScaleTo(0.7f, 1);
        flyer
            .MoveAlong([bend, to], 1)
            .Eased(Ease.InOutCubic)
            .OnComplete(() =>
            {
                AudioManager.PlaySound("GetGInger");
                MarkUndoFree();
            });
    }

    private void Finish(Action startLevel)
    {
        // Covers a flight that has not reached its end. After a normal landing the mark is already
        // set, and setting it again changes nothing.
        MarkUndoFree();
        CloseUIWindow(isAnimator: false, startLevel);
    }

    private void MarkUndoFree()
    {
        if (undoCell != null)
            BattleCenter.uiBattelPanel?.backFree.Active = true;
    }

    /// <summary>
    /// TapToSkip gets a function and not the sequence, because show is still null while the nodes
    /// are built and each OpenWindow makes a new one.
    /// </summary>
    [Template(nameof(ContinuousWinUpgradesOpenBoxPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<ContinuousWinUpgradesOpenBoxPanel>(
            panel =>
                [
                    Kit.Backdrop().With(new TapToSkip(() => panel.show)),
                    new Node(
                        "EFF_UI_CommonOpenLihe1",
                        Kit.Rays(760),
                        Kit.SparkleBurst(220),
                        Kit.Text("STREAK_GIFTS_OPEN", TextLook.Prize.Sized(52)).At(0, 190)
                    )
                        .At(0, 70)
                        .Into(out panel.burst),
                    GiftBox.Build(1.15f).At(0, -180).Into(out panel.Box),
                    Kit.Row(24).At(0, 0).Into(out panel.ItemNode),
                    Kit.Picture($"{ItemIcon.Atlas}/iconItem_{Undo}", ItemSize * 0.8f).Into(out panel.flyer),
                ],
            PanelMotion.Fade
        );
}
