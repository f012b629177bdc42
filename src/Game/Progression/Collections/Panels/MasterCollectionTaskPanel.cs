/*
 * Carries a level's pending cards from the screen's centre to the home button and ends with the
 * payment. OpenWindow starts the flight, Land passes control to the button's StartCoroutineFill,
 * and that calls PayOut when the fill is over. The pending count lives in MasterCollectionMargr
 * and is used up by the fill, so whatever shows or reports it has to read it before then.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Progression.Collections;

/// <summary>After a level: flies the collected cards into the home button, waits for its fill, and pays the tiers reached.</summary>
public sealed class MasterCollectionTaskPanel : UiWindow
{
    private const float FliesAfter = 0.5f,
        FlightSeconds = 1;

    private Image icon = null!;
    private Label numText = null!;
    private Node collectionItem = null!;
    /// <summary>
    /// Null until OpenWindow runs. The tap area gets it through a lambda, since the nodes are built
    /// before any flight exists.
    /// </summary>
    private Tween? flight;

    private static MasterCollectionMargr Manager => MasterCollectionMargr.Instance;

    private static int Suit => MasterCollectionMargr.Entity.CollectionType;

    public override void OpenWindow(object?[] param)
    {
        var button = pkUIHomePanel.Instance.masterCollectionBtn;
        icon.Show($"MasterCollection/newItem_{Suit}");
        numText.Text = $"x{Manager.addCollectionCount}";
        collectionItem.At(0, 0).Scaled(0);
        AudioManager.PlaySound("albumCards");
        // The pop takes 0.2 + 0.12 = 0.32 seconds. Shrinking and moving both start at 0.5 and last
        // 1 second, so the cards land at 1.5.
        flight = Tween
            .Sequence()
            .Then(collectionItem.ScaleTo(1.2f, 0.2f))
            .Then(collectionItem.ScaleTo(1, 0.12f))
            .At(FliesAfter, collectionItem.ScaleTo(0.2f, FlightSeconds))
            .At(FliesAfter, collectionItem.MoveTo(button.Node.Position.XY(), FlightSeconds).Eased(Ease.InQuad))
            .OnComplete(() => Land(button));
    }

    public void CloseUi() => CloseUIWindow(isAnimator: false);

    private void Land(MasterCollectionBtn button)
    {
        collectionItem.Scaled(0);
        button.Welcome();
        // Must come before the fill, which lowers the pending count and may switch to the next
        // suit when the last tier is reached.
        TGATrackManager.AddKeyEvent(
            "collect_get",
            "collect_get_num",
            Manager.addCollectionCount,
            "collect_get_type",
            Suit
        );
        // The fill may take several runs of the bar, one per tier touched; PayOut is called once,
        // after the last of them.
        button.StartCoroutineFill(PayOut);
    }

    private void PayOut()
    {
        // Null when the fill reached no tier, so there is nothing to pay. Taking also clears the
        // manager's entry, and the returned one has equal items summed.
        if (Manager.TakeEarned() is not { } earned)
        {
            CloseUi();
            return;
        }
        foreach (var reward in earned.Items)
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.collect);
        // Closing is left to the award window's callback, so this panel stays open behind it until
        // then.
        OpenPanelMangr.OpenUIGeneralAward(earned, CloseUi);
    }

    [Template(nameof(MasterCollectionTaskPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<MasterCollectionTaskPanel>(
            panel =>
                [
                    Kit.HitArea().Stretch().With(new TapToSkip(() => panel.flight)),
                    new Node(
                        "Cards",
                        Kit.Rays(440),
                        Kit.Picture("MasterCollection/newItem_3", 230).Into(out panel.icon),
                        Kit.Value("", TextLook.Prize).At(0, -120).Into(out panel.numText)
                    ).Into(out panel.collectionItem),
                ],
            PanelMotion.None
        );
}
