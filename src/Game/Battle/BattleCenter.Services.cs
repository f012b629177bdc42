/*
 * Gives code outside the fields one static place to query and change the board. Most calls pass
 * straight to the deal pile, the recycle pile or the operation field, which BattleCenter owns; the
 * rest combine several of them, or turn positions into screen terms. Nothing is stored here, so
 * each answer reflects the board at the moment of the call. Bullet shows the usual path: it takes
 * a card from the pool, hands it to a field here, and has the covering worked out again when the
 * card has landed.
 */
namespace Veltrane.Game.Battle;

// What card states, effects, props, boosters and the tutorial ask of the battle.
public sealed partial class BattleCenter
{
    /// <summary>Whether anything on the board is moving.</summary>
    public static bool CheckAllCardAni() =>
        DealCheckCardAni()
        || FieldOperation.CheckAllCardAni()
        || BattleFieldStorageTank.CheckAllCardAni()
        || IsEffectOrPropMoving()
        || ScenePropsManager.Instance.HoldsUndo;

    public static bool CheckCardRun_Deal() => FieldDeal.CheckAllCardAni();

    public static bool JokerCheckCardAni() => BattleFieldRecycle.CheckAllCardAni();

    /// <summary>
    /// Narrower than CheckAllCardAni: it is false while only field cards, effects or props are
    /// moving.
    /// </summary>
    public static bool DealCheckCardAni() => CheckCardRun_Deal() || JokerCheckCardAni();

    public static List<CardTemplate> GetFieldOperationCards() => FieldOperation.GetCards();

    public static List<CardTemplate> GetFieldDealCards() => FieldDeal.GetCards();

    public static PokerTemplate? CurRecycleCard() => BattleFieldRecycle.CurCard;

    public static Vector3 GetRecycleFieldPos(CardTemplate card) => BattleFieldRecycle.GetRecycleFieldCardPos(card);

    /// <summary>Draws a face that fits an open card with a chance in percent, or with the field's own for -1.</summary>
    public static MergePokerData? GetRandomMergePokerData(
        EBattleFieldType fieldType,
        int customPro,
        EPokerCreateType pokerCreateType
    )
    {
        // The list is added to below, so GetShowPokerData has to hand out one that its caller may
        // change.
        var waiting = FieldOperation.GetShowPokerData(false);
        // Only a draw for the operation field counts the recycle pile's top card among the faces
        // to fit, and only if that card has ordinary merge data.
        if (fieldType == EBattleFieldType.Operation && BattleFieldRecycle.CurMergeCardData is MergePokerData top)
            waiting.Add(top);
        return BattleNormalPokerRepository.GetPokerData(waiting, fieldType, customPro, pokerCreateType);
    }

    public static void ResetRepository() =>
        BattleNormalPokerRepository.PlayingResetPokerRepository(
            FieldOperation.GetShowPokerData(true),
            BattleFieldRecycle.CurMergeCardData
        );

    public static bool HaveKeyOrLock(AdditionalEffectID _additional) => HaveKeyOrLockCard(_additional) != null;

    /// <summary>The first open key or lock that has no partner yet.</summary>
    public static PokerTemplate? HaveKeyOrLockCard(AdditionalEffectID _additional) =>
        FieldOperation
            .GetCards()
            .OfType<PokerTemplate>()
            .FirstOrDefault(card =>
                card
                    is {
                        // Cards without an effect drop out here, because the pattern fails on
                        // null. The kind is compared afterwards, since a pattern takes only
                        // constants and _additional is a parameter.
                        IsHide: false,
                        IsCovered: false,
                        CurEffect: { IsTrigger: false } effect and IPairedEffect { Partner: null }
                    }
                && effect.Kind == _additional
            );

    public static void OperationRemoveSkillCard(CardTemplate cardTemplate)
    {
        // The card leaves the field first and goes to the pool last, so the field no longer lists
        // a card that the pool may hand out again.
        FieldOperation.RemoveCard(cardTemplate);
        cardTemplate.ResourceClear();
        PoolManager.Instance.RetrunPrefab(cardTemplate.Node);
    }

    /// <summary>
    /// The card can be back in the pool when this returns, if there was no place for it.
    /// Bullet.Send therefore checks IsLive before it goes on with the card.
    /// </summary>
    public static void ReplaceOperationCard(PokerTemplate newCard, int newCardId) =>
        FieldOperation.ReplaceCard(newCard, newCardId);

    public static void InsertOperationCard(PokerTemplate newCard, int newCardId, EPokerCreateType ePokerCreateType) =>
        FieldOperation.InsertCard(newCard, newCardId, ePokerCreateType);

    public static void AddCardToDealField(
        PokerTemplate card,
        int cardId,
        Vector3 birthPos,
        EPokerCreateType ePokerCreateType
    ) => FieldDeal.AddCardBySkill(card, cardId, birthPos, ePokerCreateType);

    public static void AddCardToDealFieldByKangroo(
        CardTemplate card,
        int cardId,
        Vector3 birthPos,
        IReadOnlyList<PokerTemplate> all
    ) => FieldDeal.AddCardByKangroo(card, cardId, birthPos, all);

    public static void AddComboCard(ComboReward rewardData) => FieldDeal.AddComboCard(rewardData);

    public static void FieldDealRemoveCard(int startIndex, int length) => FieldDeal.RemoveCard(startIndex, length);

    public static void FieldRecycleRemoveCard(bool isRemovePrefab) => FieldRecycle.RemoveCard(isRemovePrefab);

    public static void RefreshDeal() => FieldDeal.RefreshDeal();

    public static void OperationFieldRelation() => FieldOperation.CardsRelation();

    public static void BattleCardLayerReset()
    {
        FieldDeal.ResetCardLayer();
        FieldRecycle.ResetCardLayer();
        FieldOperation.ResetCardLayer();
    }

    /// <summary>
    /// Does nothing while the recycle pile has no current card.
    /// </summary>
    public static void GuideRecycleShow() => CurRecycleCard()?.SetLayer(GameLayerType.GuideCard);

    public static PokerTemplate? GuideOperationMerge() => FieldOperation.GetGuideMergeCard(CurRecycleCard());

    /// <summary>The current guide step as a strong tip at the card to play.</summary>
    public static GuideMergeEventData GetMergeGuideData() =>
        new(
            GuideFsm.CurStepData?.language,
            showButton: false,
            FieldOperation.GetGuideMergePos(CurRecycleCard()),
            CurRecycleCard()?.Node.Position ?? Vector3.Zero,
            null
        );

    public static bool CheckGuideOperationMerge() => FieldOperation.CheckGuideOperationMerge(CurRecycleCard());

    /// <summary>Beyond the screen on the side from which a moving level's cards come, or beyond the HUD's veil there.</summary>
    public static bool IsOutSideRightScreen(Node tra)
    {
        // Viewport coordinates run from 0 to 1 across the screen, so 1 is the right edge. They
        // also let the veil, seen by the UI camera, be compared with a card seen by the battle
        // camera.
        var edge = uiBattelPanel?.PassBgPoint is { ActiveInTree: true } veil
            ? UIManager.CameraUI.WorldToViewport(veil.Position).X
            : 1;
        var x = InViewport(tra).X;
        // MoveRight mirrors x, so one comparison serves both sides. With the edge at 1, a card at
        // -0.1 becomes 1.1 and is outside; with a veil at 0.9, a card at 0.05 becomes 0.95 and is
        // outside as well.
        return (GameDataCenter.LevelGameData?.MoveType == LevelMoveType.MoveRight ? 1 - x : x) > edge;
    }

    public static bool IsOutSideTopScreen(Node tra) => InViewport(tra).Y > 1;

    /// <summary>
    /// A missing card or missing stage data gives null, and null &gt; 0 is false.
    /// </summary>
    public static bool IsConnectPoker(CardTemplate? card) => card?.StageCardDataBase?.connectCardIds.Count > 0;

    public static void PlayCardCoinFloating(Vector3 pos, string? coinNum)
    {
        // The text is compared, not its value: only null, an empty text and exactly "0" show
        // nothing.
        if (coinNum is not (null or "" or "0"))
            CardText.ShowMergeCoins(pos, coinNum);
    }

    /// <summary>
    /// Without a camera every node reads as (0, 0), which is not beyond the top, nor beyond a side
    /// edge of 1.
    /// </summary>
    private static Vector3 InViewport(Node node) =>
        CameraManager.Exists ? CameraManager.Instance.BattleCamera.WorldToViewport(node.Position) : Vector3.Zero;

    private static bool IsEffectOrPropMoving() =>
        FieldOperation.CheckAllCardAdditionAni()
        || FieldDeal.CheckAllCardAdditionAni()
        || ScenePropsManager.Instance.CheckAllScenePropsAni();
}
