/*
 * Opens by itself when the last card covering it goes: it leaves its place, flies to the screen
 * centre, hands over its cards one at a time, fades and moves to the undo elements. The card's two
 * child events drive it, RRemoveChild forwards and RAddChild back through ReStart. IsTrigger tells
 * an opened parcel from a closed one, and IsBusy holds for as long as either journey lasts.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A parcel that lies face up under other cards. Once uncovered, it hands its cards to the deal pile and leaves.</summary>
[CardEffect(AdditionalEffectID.AddCardPackage)]
public sealed class AddCardPackageAdditionalEffectContoller : CardGivingEffect
{
    private const int NewCardId = (int)ECardType.Empty;
    private const float SecondsPerUnit = 0.25f;
    private const float LongestFlight = 0.5f;
    private const float CardInterval = 0.3f;
    private const float FadeTime = 0.3f;
    private const float Swell = 1.2f;

    /// <summary>
    /// The count comes from the first stage parameter: "5" gives 5, while "0", a negative number,
    /// unreadable text or no parameter at all gives 1.
    /// </summary>
    public int CardCount =>
        int.TryParse(m_StageAdditionalEffectParams.FirstOrDefault(), out var count) ? Math.Max(count, 1) : 1;

    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        base.Init(additionalEffectID, manager);
        Card.PermanentShowCard = true;
        Card.RRemoveChild += RRemoveChild;
        Card.RAddChild += RAddChild;
    }

    public override void Release()
    {
        // Undoes the subscriptions made in Init; without this the card would go on calling a
        // released effect.
        Card.RRemoveChild -= RRemoveChild;
        Card.RAddChild -= RAddChild;
        base.Release();
    }

    public override TapAnswer OnInvalidation(PokerTemplate? target) => TapAnswer.Taken;

    public override bool IsCalculateProbability(ref MergePokerData data) => false;

    /// <summary>
    /// Nothing to do here, because the way back starts in RAddChild, when a card covers the parcel
    /// again.
    /// </summary>
    public override void OperationUndo() { }

    /// <summary>Takes the opening back: the parcel drops in from above, and its cards fly into it.</summary>
    public override void ReStart()
    {
        // Only a parcel that has opened and finished its journey has anything to take back.
        if (!BattleCenter.CurBattling || !IsTrigger || IsBusy)
            return;

        IsBusy = true;
        TakeBack(CardsToReturn(), LongestFlight);
        RefreshNumText(CardCount);
        // Reverses LeaveField: out of the undo elements, into the field, and visible again. Alpha
        // and angles are reset as well, since FadeOut left the card transparent and turned.
        BattleFieldUndo.SceneElements.Remove(Card);
        BattleCenter.FieldOperation.AddCard(Card);
        Card.Display();
        Card.SortOrder.AlphaScale = 1;
        Card.Node.Position = Card.StagePos with { Y = BirthManager.OperationEnterPos.Y };
        Card.Node.Angles = Vector3.Zero;
        FlyTo(() => Card.StagePos, Card.CardTemplateData.Transform?._eulerAngle ?? Vector3.Zero)
            .OnComplete(() =>
            {
                IsBusy = false;
                base.ReStart();
            });
    }

    protected override bool Fits(PokerTemplate top) => false;

    protected override void OnLoaded() => RefreshNumText(CardCount);

    private void RefreshNumText(int number)
    {
        Visual?.Child("Orgin").Active = number > 0;
        Visual?.FindDeep(CounterName)!.Require<WorldText>().Text = $"+{number}";
    }

    private void RRemoveChild(CardGameElementBase element)
    {
        // The event comes for each covering card that goes, but only the last leaves the parcel
        // uncovered. IsTrigger keeps it from opening twice.
        if (!Card.IsCovered && !IsTrigger)
            StartAddCard();
    }

    private void RAddChild(CardGameElementBase element)
    {
        // Only the first card to return starts the way back; with a second one the count is 2 and
        // nothing happens.
        if (Card.CardChilds.Count == 1)
            ReStart();
    }

    private void StartAddCard()
    {
        IsBusy = IsTrigger = true;
        ChangeState(EffectState.Trigger);
        Card.RemoveSelf();

        // Above the field, but below the deal pile's cards, which come out of it.
        Card.SortOrder.SetSortOrderIndex(SortOrderDefine.ScreenCenterEffSortOderIndex);
        FlyTo(() => BirthManager.ScreenCenterPos with { Z = Card.StagePos.Z }, Vector3.Zero)
            .OnComplete(() =>
            {
                // When no cards can be made the parcel fades at once, so that LeaveField is still
                // reached and IsBusy cleared.
                if (!MakeCards(NewCardId, CardCount, () => PlayerAddCardTween(0)))
                    FadeOut();
            });
    }

    /// <summary>The goal is read at every step, since the field may be sliding.</summary>
    private Tween FlyTo(Func<Vector3> goal, Vector3 angles)
    {
        var (node, start) = (Card.Node, Card.Node.Position);
        // A distance of 1 takes 0.25 seconds, and 2 or more takes 0.5. The lower bound of one
        // frame keeps a parcel already at its goal from getting a tween of no length.
        var seconds = Math.Clamp(SecondsPerUnit * Vector3.Distance(start, goal()), Clock.Delta, LongestFlight);
        return Tween
            .Sequence()
            .Then(Tween.Progress(seconds, t => node.Position = Vector3.Lerp(start, goal(), t)))
            .With(node.RotateTo(angles, seconds))
            .For(this);
    }

    private void PlayerAddCardTween(int k)
    {
        // With 3 cards, k runs 0, 1, 2 and leaves 2, 1, 0. Each swell starts the next card when it
        // completes, and the last one starts FadeOut.
        var remaining = AddCards.Count - 1 - k;
        BattleCenter.FieldDeal.AddCardByPackage(Card, NewCardId, AddCards, k);
        Delay(CardInterval / 2, () => RefreshNumText(remaining));
        Card.Node.ScaleTo(Swell, CardInterval)
            .Eased(new Curve(CardTweenConfig.Instance.AddCardPackageTweenConfig.ChangeScale))
            .For(this)
            .OnComplete(remaining > 0 ? () => PlayerAddCardTween(k + 1) : FadeOut);
        if (remaining == 0)
            Simulation.Current?.SetAddCardPackageCard(Card, AddCards);
    }

    private void FadeOut() =>
        Tween
            .Sequence()
            .Then(Tween.Value(1, 0, FadeTime, alpha => Card.SortOrder.AlphaScale = alpha).Eased(Ease.Linear))
            .With(Card.Node.ScaleTo(0.5f, FadeTime).Eased(Ease.Linear))
            .With(Card.Node.RotateBy(new(0, 0, -180), FadeTime).Eased(Ease.Linear))
            .For(this)
            .OnComplete(LeaveField);

    private void LeaveField()
    {
        // The parcel is no longer busy and is off the field before the two checks at the end, so
        // they run on the board as it will stay.
        IsBusy = false;
        BattleCenter.FieldOperation.RemoveCard(Card);
        BattleFieldUndo.SceneElements.Add(Card);
        Card.Hide();
        BattleCenter.TryGameOver();
        OperationStage.CheckPushMove();
    }

    /// <summary>For each of its own cards that is gone, the parcel takes another from the top, but none that was bought.</summary>
    private List<CardTemplate> CardsToReturn()
    {
        // If the parcel gave 3 cards and 2 are still in the pile, those 2 return along with 1
        // other from the pile.
        var own = GiftsInPile();
        var others = BattleCenter
            .GetFieldDealCards()
            .Except(own)
            .Where(card => card.CreateType != EPokerCreateType.EAddCard);
        return [.. own, .. others.Take(AddCards.Count - own.Count)];
    }

    [Template("pkCardPackage", PrefabType.Item)]
    private static Node Build() =>
        new Node("", Piece("Parcel", "CardPackage", 0, 0, 5), Group("Orgin", 0, 42, Counter(0, 0, size: 44))).With(
            new ClipPlayer(new Clip("Beckon", 1.6f, loop: true).Pulse("Orgin", 1.1f))
        );
}
