/*
 * Turns one event's world position into a point of this panel's own space, by way of the battle
 * camera's screen, and leaves the tapping to the hand that Build hangs in the panel.
 */
namespace Veltrane.Game.Guides;

/// <summary>A hand that taps at a card, from whichever side has more room.</summary>
public sealed class pkUIGuideFinger(pkUIFigerGuide BtnHandImg) : UiWindow
{
    /// <param name="param">One <see cref="GuideMergeEventData"/>.</param>
    public override void OpenWindow(object?[] param)
    {
        var target = (GuideMergeEventData)param[0]!;
        // A BeginPos of zero means nothing to point at, so the hand stays hidden.
        BtnHandImg.Node.Active = target.BeginPos != Vector3.Zero;
        if (!BtnHandImg.Node.Active)
            return;

        var onScreen = CameraManager.Instance.BattleCamera.WorldToScreen(target.BeginPos).XY();
        // For a point in the upper half, a sizeDelta.Y of 80 puts the hand 80 below it, tapping
        // upward.
        BtnHandImg.PointAt(
            UIManager.CameraUI.ScreenToLocal(Node, onScreen),
            target.sizeDelta.Y,
            fromBelow: onScreen.Y > Screen.Height / 2
        );
    }

    public void CloseGuidePanel()
    {
        BtnHandImg.Removed();
        UIManager.Instance.RemoveUI(Node);
    }

    [Template(nameof(pkUIGuideFinger), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var hand = pkUIFigerGuide.Create("BtnHandImg");
        return PanelAnimation.AddTo(new Node("", hand.Node).Stretch().With(new pkUIGuideFinger(hand)));
    }
}
