using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Explains the first card of the field that is of a new kind, if possible one that lies face up.</summary>
public abstract class FieldCardStep(Predicate<CardTemplate> isOfTheKind) : GuideStepState
{
    private CardTemplate? card;

    protected static Predicate<CardTemplate> LiesOpen(EMergeCardType kind) =>
        card => card is PokerTemplate { IsHide: false, IsCovered: false } poker && poker.MergeCardType == kind;

    protected override GuideMergeEventData? Prepare()
    {
        card = BattleCenter.GetFieldOperationCards().FindAll(isOfTheKind).MinBy(found => found.IsHide);
        card?.SetLayer(GameLayerType.GuideCard);
        return card == null ? null : WeakTip(card.Node.Position);
    }

    protected override void Leave()
    {
        if (card.Alive() is { IsDisplay: true })
            card!.RefreshLayer();
        card = null;
    }
}

/// <summary>Explains the card with two ranks.</summary>
public sealed class GuideFsm_BigCard() : FieldCardStep(LiesOpen(EMergeCardType.Big));

/// <summary>Explains the card that goes by suit or colour.</summary>
public sealed class GuideFsm_SuitCommonCard() : FieldCardStep(LiesOpen(EMergeCardType.CommonCard));

/// <summary>Explains a wild card on the field.</summary>
public sealed class GuideFsm_JokerMergeCard() : FieldCardStep(LiesOpen(EMergeCardType.Joker));

/// <summary>Explains a bonus card on the field.</summary>
public sealed class GuideFsm_AddPackage() : FieldCardStep(card => card.cardType == ECardType_new.skillCard);

/// <summary>Explains that the field slides.</summary>
public sealed class GuideFsm_StageMove : GuideStepState
{
    private const int BorderLayer = 28;

    protected override GuideMergeEventData? Prepare() =>
        WeakTip(BirthManager.ViewportPoint(OperationStage.MovesLeft ? 0.94f : 0.06f, 0.5f));

    protected override void Leave()
    {
        BirthManager.LeftBorder.SetLayerDeep(BorderLayer);
        BirthManager.RightBorder.SetLayerDeep(BorderLayer);
    }
}

/// <summary>Explains locked areas.</summary>
public sealed class GuideFsm_AreaLock : GuideStepState
{
    private SceneAreaLockController? area;

    protected override GuideMergeEventData? Prepare()
    {
        area = ScenePropsManager.Instance.ClosedAreaLock;
        area?.SetLayer(GameLayerType.GuideCard);
        if (area == null)
            return null;
        var tip = WeakTip(area.ChainCentre);
        tip.sizeDelta = area.ChainSize;
        return tip;
    }

    protected override void Leave()
    {
        if (area.Alive() is { IsDisplay: true })
            area!.RefreshLayer();
        area = null;
    }
}
