/*
 * Keeps two sort orders for an element, one at rest and one while it is lifted, and pushes the one
 * in force to the SetRenderSortOrder parts beneath its node. The resting order comes from the
 * field, together with CardLayer or the place in a pile. A lift hides the resting order without
 * losing it, so ResetSortOrderInPlayTween brings it back. Fading runs apart from this, through
 * AlphaScale.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// Decides where an element is drawn among the others, and how faint. Each element has twenty orders to itself:
/// faces and backs use 0 to 4, effects the rest.
/// </summary>
public sealed class CardSortOrderController : ElementBehavior<CardGameElementBase>
{
    private const int Step = SortOrderDefine.OperationCardSortOrderMultiple;
    private const int LiftedStep = 2;
    private const float OutOfReachAlpha = 0.5f;

    public RAction<float>? RAlphaScaleChange;

    private int m_InitSortOrderIndex;
    /// <summary>
    /// Zero means not lifted, so order 0 cannot itself be used for a lift.
    /// </summary>
    private int m_PlayingTweenSortOrderIndex;
    private Tween? _fade;

    public int CardLayer { get; private set; }

    public float AlphaScale
    {
        get;
        set
        {
            field = value;
            RAlphaScaleChange?.Dispatch(value);
            Node.GetOrAdd<SetRenderAlpha>().AlphaScale = value;
        }
    } = 1;

    /// <summary>Draws the element faint while there is a reason for it not to count as visible.</summary>
    public void ShowVisibility(float seconds = 0)
    {
        // A fade still running would go on overwriting AlphaScale after the new target is set.
        _fade?.Kill();
        var target = Context.IsVisible() ? 1 : OutOfReachAlpha;
        if (seconds > 0 && AlphaScale != target)
            _fade = Tween.Value(AlphaScale, target, seconds, alpha => AlphaScale = alpha);
        else
            AlphaScale = target;
    }

    /// <summary>
    /// Redraws nothing by itself; the layer counts from the next call that computes an order from
    /// it.
    /// </summary>
    public void SetCardLayer(int layer) => CardLayer = layer;

    public int GetCurSortOrder() =>
        m_PlayingTweenSortOrderIndex != 0 ? m_PlayingTweenSortOrderIndex : m_InitSortOrderIndex;

    /// <summary>
    /// GetPrefab calls this too, so that a part which arrives late takes the element's current
    /// order.
    /// </summary>
    public void RefershSortOrder()
    {
        foreach (var part in Node.GetAllInChildren<SetRenderSortOrder>(includeInactive: true))
            part.SetSortOrder(GetCurSortOrder());
    }

    public void SetSortOrderControllerByField(EBattleFieldType fieldType)
    {
        // Null leaves the resting order as it was.
        int? order = fieldType switch
        {
            EBattleFieldType.Operation => SortOrderDefine.OperationSortOderIndex + CardLayer * Step,
            EBattleFieldType.Deal => SortOrderDefine.DealSortOderIndex + HeightInDealPile() * Step,
            EBattleFieldType.StorageTank => SortOrderDefine.StorageTankOderIndex,
            EBattleFieldType.Recycle => SortOrderDefine.RecycleSortOderIndex + HeightInRecyclePile() * Step,
            EBattleFieldType.Reward or EBattleFieldType.SkillItem or EBattleFieldType.Repository => null,
            _ => throw new ArgumentOutOfRangeException(nameof(fieldType), fieldType, null),
        };
        if (order != null)
            SetSortOrderIndex(order.Value);
    }

    public void SetSortOrderIndex(int order)
    {
        m_InitSortOrderIndex = order;
        RefershSortOrder();
    }

    /// <summary>Lifts the element above everything at rest, until <see cref="ResetSortOrderInPlayTween"/>.</summary>
    public void SetSortOrderInPlayTween() => Lift(SortOrderDefine.CardTweenSortOderIndex + CardLayer * LiftedStep);

    public void SetSortOrderInScreenCenter() =>
        Lift(SortOrderDefine.ScreenCenterEffSortOderIndex + CardLayer * LiftedStep);

    public void ResetSortOrderInPlayTween() => Lift(0);

    public void ResetData()
    {
        // Cleared before the lift ends, because ending it pushes the resting order to the parts;
        // the other way round they would keep the old one.
        m_InitSortOrderIndex = 0;
        ResetSortOrderInPlayTween();
        _fade?.Kill();
        AlphaScale = 1;
    }

    protected override void OnInit()
    {
        Node.GetOrAdd<SetRenderSortOrder>().Init();
        Node.GetOrAdd<SetRenderAlpha>();
    }

    private void Lift(int order)
    {
        m_PlayingTweenSortOrderIndex = order;
        RefershSortOrder();
    }

    /// <summary>
    /// Index 0 is drawn highest: in a pile of 10 it gives 10, the last card gives 1, and a card
    /// that is not in the pile gives 0.
    /// </summary>
    private int HeightInDealPile()
    {
        var pile = BattleCenter.GetFieldDealCards();
        return Context is CardTemplate card && pile.IndexOf(card) is >= 0 and var index ? pile.Count - index : 0;
    }

    /// <summary>
    /// Later cards are drawn higher, the opposite of the deal pile; a card that is not found has
    /// index -1, which is raised to 0.
    /// </summary>
    private int HeightInRecyclePile() =>
        Context is PokerTemplate card ? Math.Max(BattleFieldRecycle.Cards.IndexOf(card), 0) : 0;
}
