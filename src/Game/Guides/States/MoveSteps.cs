using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Shows the card on which the others are played.</summary>
public sealed class GuideFsm_Recycle : GuideStepState
{
    protected override GuideMergeEventData? Prepare()
    {
        BattleCenter.GuideRecycleShow();
        return BattleCenter.CurRecycleCard() is { } top ? WeakTip(top.Node.Position) : null;
    }
}

/// <summary>Has the player play a card that fits.</summary>
public sealed class GuideFsm_Merge() : GuideStepState(EGameEvet.Merge)
{
    private readonly CardHighlight highlight = new();

    protected override EAfDottingType? Attribution => EAfDottingType.new_user_guide_show_solitaire;

    // The pile's top card may still be flying when the step begins, and drops to the board's layer as it lands.
    public override void OnUpdate(Animator animator, State state)
    {
        if (
            GuideFsm.IsRun
            && BattleCenter.CurRecycleCard() is { IsAtRest: true, Node.Layer: not (int)GameLayerType.GuideCard }
        )
            BattleCenter.GuideRecycleShow();
    }

    protected override GuideMergeEventData? Prepare()
    {
        if (BattleCenter.GuideOperationMerge() is not { } card)
            return null;
        BattleCenter.GuideRecycleShow();
        highlight.Show(card);
        return BattleCenter.GetMergeGuideData();
    }

    protected override void Leave() => highlight.Hide();
}

/// <summary>Has the player draw.</summary>
public sealed class GuideFsm_DealCard() : GuideStepState(EGameEvet.DealFlopStart, EGameEvet.Guide_uiContinue)
{
    private readonly CardHighlight highlight = new();

    protected override EAfDottingType? Attribution => EAfDottingType.new_user_guide_show_turn;

    protected override GuideMergeEventData? Prepare()
    {
        if (BattleCenter.CurDealCard is not { } card)
            return null;
        highlight.Show(card);
        return new(GuideFsm.CurStepData?.language, showButton: false, card.Node.Position, card.Node.Position, null);
    }

    protected override void Leave() => highlight.Hide();
}
