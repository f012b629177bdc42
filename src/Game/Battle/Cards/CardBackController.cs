/*
 * Loads the back that a card's id calls for and keeps it until the next SetCardBack, which returns
 * it to the pool. A back with an unfinished guide shows it once loaded, or at the Battleing event
 * if play has not begun. Turning the card face up plays the effect named in the back's row.
 */
namespace Veltrane.Game.Battle;

/// <summary>Shows a card's back, with the tutorial and the turning effect that belong to that kind of back.</summary>
public sealed class CardBackController : ElementBehavior<CardTemplate>
{
    public FCardBackData? CardBackData { get; private set; }

    public Node? CardBackTemplate { get; private set; }

    public void SetCardBack(ECardBackID backId)
    {
        Show(null);
        // Drops a guide still waiting for the previous back, which would otherwise point at this
        // card on behalf of the new row.
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        CardBackData = backId == ECardBackID.Non ? null : CardBackC.GetDataByID((int)backId);
        if (CardBackData == null)
            return;

        Context.GetPrefab(
            CardBackC.CardBackFileName(CardBackData),
            Context.CardBackRoot,
            PrefabType.Item,
            back =>
            {
                Show(back);
                CheckGuid();
            }
        );
    }

    protected override void OnInit() => Context.ROperationCardFlop += ROperationCardFlop;

    private void Show(Node? back)
    {
        PoolManager.Instance.RetrunPrefab(CardBackTemplate);
        CardBackTemplate = back;
    }

    private void ROperationCardFlop(bool turnedUp)
    {
        // The sound depends on the effect: a row without turnEffect stays silent even if it names
        // a turnSound.
        if (!turnedUp || CardBackTemplate == null || CardBackData is not { turnEffect: not "" } row)
            return;
        Context.GetPrefab(row.turnEffect, Context.EffectRoot, PrefabType.Effect);
        if (row.turnSound != "")
            AudioManager.PlaySound(row.turnSound);
    }

    private void CheckGuid()
    {
        if (CardBackData is not { guidId: > 0 } row || CurrentPlayer.HasFinishedGuide(row.guidId))
            return;
        if (BattleCenter.CurBattling)
            TriggerGuid();
        else
            EventListenerManager.Register(EGameEvet.Battleing, Battleing);
    }

    private void Battleing(object? sender, EventArgs? args)
    {
        // Unregisters first, so one wait leads to one guide.
        EventListenerManager.Remove(EGameEvet.Battleing, Battleing);
        TriggerGuid();
    }

    private void TriggerGuid() => BoardGuide.PointAt(Context, CardBackData?.guidId ?? 0, lift: true);
}
