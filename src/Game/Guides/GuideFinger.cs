/*
 * Counts the time in which the player could act but does not, and after 2.5 seconds opens a hand
 * over a suggested card. OnUpdate does the counting; the events in Handlers close the hand and
 * restart the count, and the last of them also destroys the component.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>The idle hint of the first levels: a hand over the card to play. It lasts until its level ends.</summary>
public sealed class GuideFinger : Component
{
    private const float IdleSeconds = 2.5f;

    private readonly GuidePanelSlot<pkUIGuideFinger> pkUIGuideFinger = new();
    private float _fingerTimer;

    private (EGameEvet, GameEventHandler)[] Handlers =>
        [
            (EGameEvet.DealFlopStart, OnAction),
            (EGameEvet.OperationMergeStart, OnAction),
            (EGameEvet.OperatinUndoStart, OnAction),
            (EGameEvet.DealUndoOver, OnAction),
            (EGameEvet.Guide_uiShowTips_merge, OnAction),
            (EGameEvet.GameFailed, OnAction),
            (EGameEvet.GameFsmBattleResourceClear, OnLevelCleared),
        ];

    public void ShowFinger(CardTemplate card)
    {
        var target = new GuideMergeEventData { BeginPos = card.Node.Position };
        pkUIGuideFinger.Open(hand => hand.Init(target));
    }

    public void HideFinger()
    {
        _fingerTimer = 0;
        pkUIGuideFinger.Close();
    }

    protected override void OnEnable() => this.Listen(Handlers);

    protected override void OnUpdate()
    {
        // A hand that is open or still loading counts as not idle, so the timer stays at 0 and the
        // hand is not reopened.
        var isIdle =
            !GuideFsm.IsRun && !pkUIGuideFinger.IsOpen && BattleCenter.IsOperation() && !BattleCenter.CheckAllCardAni();
        _fingerTimer = isIdle ? _fingerTimer + Clock.Delta : 0;
        if (_fingerTimer < IdleSeconds)
            return;

        _fingerTimer = 0;
        // A possible merge goes before the card to deal; with neither, the next try comes another
        // 2.5 seconds later.
        if ((BattleCenter.GuideOperationMerge() ?? BattleCenter.CurDealCard) is { } card)
            ShowFinger(card);
    }

    private void OnAction(object? sender, EventArgs? args) => HideFinger();

    private void OnLevelCleared(object? sender, EventArgs? args)
    {
        HideFinger();
        Destroy();
    }
}
