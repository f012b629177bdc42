using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>An activity's mark on one card. It hears of that card's merge and undo, and goes when the card is put away.</summary>
public abstract class CardCollectActivityControllerBasic : ElementBehavior<CardTemplate>
{
    protected static CardElementCollectSystem Collection => CardElementCollectSystem.Instance;

    /// <param name="consumeId">The token's item id.</param>
    public abstract void InitData(int consumeId);

    /// <summary>The card merges, or leaves the field in a way that counts as one.</summary>
    public abstract void OperationMerge();

    public virtual void UndoOperationField() { }

    /// <summary>Gives back whatever the mark has loaded.</summary>
    protected abstract void ResetData();

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.OperationMergeStart, ForOwnCard(OperationMerge));
        this.Listen(EGameEvet.OperatinUndoStart, ForOwnCard(UndoOperationField));
    }

    protected override void OnDisable()
    {
        Context.Controllers.Remove(this);
        ResetData();
        Destroy();
    }

    private GameEventHandler ForOwnCard(Action handle) =>
        (card, _) =>
        {
            if (ReferenceEquals(card, Context))
                handle();
        };
}
