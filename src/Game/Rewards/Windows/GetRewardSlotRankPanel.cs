/*
 * Shows rewards over a backdrop and a glow and sends them off by a timer. The base class calls
 * Prepare before it lays out the cells, and the call booked there runs OnBtnOK, which hides both
 * decorations and lets the base start the flights.
 */
namespace Veltrane.Game.Rewards;

/// <summary>Rewards that show for a moment and then fly off by themselves, the coins to the opener's own counter.</summary>
public sealed class GetRewardSlotRankPanel : RewardFlightPanel
{
    private const float CollectAfter = 0.8f;

    private Node glow = null!;
    private Action<PointerEvent>? pressed;

    public override void OnBtnOK()
    {
        UI["pkUICommonBG"].Active = glow.Active = false;
        base.OnBtnOK();
    }

    protected override void Prepare(RewardShow show)
    {
        (BtnCoin, glow.Active, pressed) = (show.BtnCoin, show.showEffect, show.Pressed);
        UI["pkUICommonBG"].Active = true;
        // FlyOff adds its own wait, so the first cell leaves about 0.8 + 0.5 = 1.3 seconds after
        // opening.
        CallAfter(CollectAfter, OnBtnOK);
    }

    private PressListener Listener()
    {
        var listener = new PressListener();
        // Reads pressed at each press, because Build runs before Prepare has set it.
        listener.Pressed += pointer => pressed?.Invoke(pointer);
        return listener;
    }

    [Template(nameof(GetRewardSlotRankPanel), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<GetRewardSlotRankPanel>(
            panel =>
                [
                    Kit.Backdrop().Part("pkUICommonBG"),
                    Kit.HitArea().Stretch().With(panel.Listener()),
                    new Node("Glow", Kit.Glow(520), Kit.SparkleBurst(240)).Into(out panel.glow),
                    .. panel.Stage(),
                ],
            PanelMotion.Fade
        );
}
