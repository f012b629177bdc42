/*
 * Plays a win fanfare in a chain of delayed calls. Init opens the panel and starts CreatEffect,
 * which flies the coins and after 1.2 seconds calls PanelClose. A second later GoAhead removes the
 * panel and lets the queue continue, so a break in the chain would leave the queue waiting.
 */
namespace Veltrane.Game.Battle;

/// <summary>A short fanfare for a win, which can be a step of the queue after a level.</summary>
public sealed class pkUIWinEffectPanel : Component, IUIAnimatorInter
{
    private const float ShownSeconds = 1.2f;

    private static readonly Vector3 Apex = new(0, 2, 0);

    private Node mTextEffect = null!;
    private Node mCoinEffect = null!;

    public void Init() => this.openPanel(Node, CreatEffect);

    public void CreatEffect()
    {
        mTextEffect.Active = mCoinEffect.Active = true;
        mCoinEffect.Position = UIBattelPanel.GetCoinPosUIPosa().WithZ();
        // The flight takes one second, so it lands before the panel starts to close.
        mCoinEffect.MoveAlong([mCoinEffect.Position, Apex, UIBattelPanel.GetCoinPosUIPos().WithZ()], 1);
        CallAfter(ShownSeconds, PanelClose);
    }

    public void PanelClose()
    {
        this.closePanel(Node);
        CallAfter(1, GoAhead);
    }

    public void GoAhead()
    {
        // Drops a GoAhead still pending from PanelClose, so that a direct call does not advance
        // the queue twice.
        CancelCalls();
        mTextEffect.Active = mCoinEffect.Active = false;
        UIManager.Instance.RemoveUI(Node);
        UIForceOpenQueueManager.GoNext();
    }

    [Template(nameof(pkUIWinEffectPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUIWinEffectPanel>(panel =>
            [
                Kit.Layer(PanelMotions.WindowName, Kit.Rays(600), Kit.Ribbon("RESULT_COMPLETE", 660)),
                Kit.SparkleBurst(300).Hidden().Into(out panel.mTextEffect),
                Kit.Picture("Icons/CoinsSmall", 80)
                    .AddChildren(Kit.Twinkles(90, 90))
                    .Hidden()
                    .Into(out panel.mCoinEffect),
            ]
        );
}
