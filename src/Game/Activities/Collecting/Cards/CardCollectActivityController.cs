namespace Veltrane.Game.Activities;

/// <summary>The plain mark: its token flies to the counter when the card is merged, and comes back with an undo.</summary>
public sealed class CardCollectActivityController : CardCollectActivityControllerBasic
{
    private int _consumeId;
    private Node? _collectEff;
    private bool _isCollected;

    /// <summary>The token on the card. A card that is cleared gives its parts back to the pool by itself.</summary>
    private Node? Token => _collectEff?.Parent == Context.EffectRoot ? _collectEff : null;

    public override void InitData(int consumeId)
    {
        _consumeId = consumeId;
        DebugEx.Log($"CardCollectActivityController ID:{Context.ID} this:{Node.Name}");
        LoadModel();
    }

    public override void OperationMerge()
    {
        _isCollected = true;
        if (Token is { } token && Collection.GetFlyPosition() != Vector3.Zero)
        {
            Collection.OperationMerge(CardElementCollectSystem.FlightTime);
            CreateFlyEff.CreateItem(_consumeId, Collection.GetCurGetCount(), token.Position);
        }
        else
            Collection.OperationMerge(refreshUIDelay: 0);
        ResetData();
    }

    public override void UndoOperationField()
    {
        if (!_isCollected)
            return;
        _isCollected = false;
        Collection.UndoOperationField();
        LoadModel();
    }

    protected override void ResetData()
    {
        PoolManager.Instance.RetrunPrefab(Token);
        _collectEff = null;
    }

    private void LoadModel() =>
        Context.GetPrefab(
            BoardToken.TemplateOf(_consumeId),
            Context.EffectRoot,
            PrefabType.Item,
            token =>
            {
                if (_isCollected || (Token != null && Token != token))
                {
                    PoolManager.Instance.RetrunPrefab(token);
                    return;
                }
                BoardToken.Dress(_collectEff = token, _consumeId);
                BoardToken.PutOn(Context, token);
            }
        );
}
