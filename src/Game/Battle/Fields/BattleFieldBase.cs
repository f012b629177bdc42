namespace Veltrane.Game.Battle;

/// <summary>One of the places where a level's cards can be.</summary>
public abstract class BattleFieldBase(EBattleFieldType type)
{
    public EBattleFieldType CurFieldType => type;

    public virtual void StartGame() { }

    public virtual void ExitGame() { }

    /// <summary>Puts back on the board's layer the cards that a guide lifted above its mask.</summary>
    public virtual void ResetCardLayer() { }

    protected static void ReturnAll<TCard>(List<TCard> cards)
        where TCard : CardTemplate
    {
        foreach (var card in cards.ToList())
        {
            card.ResourceClear();
            PoolManager.Instance.RetrunPrefab(card.Node);
        }
        cards.Clear();
    }

    protected static void ResetLayers(IEnumerable<CardTemplate> cards)
    {
        foreach (var card in cards.Where(card => card.IsDisplay))
            card.RefreshLayer();
    }

    protected static bool AnyMoves(IEnumerable<CardTemplate> cards) => cards.Any(card => !card.IsAtRest);

    protected static bool AnyEffectMoves(IEnumerable<CardTemplate> cards) =>
        cards.Any(card => card.CurEffect?.IsAnimation() == true);
}
