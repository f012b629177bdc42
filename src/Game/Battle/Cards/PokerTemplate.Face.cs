namespace Veltrane.Game.Battle.Cards;

// Deciding the face, at the moment the card turns.
public sealed partial class PokerTemplate
{
    public override void CreateCardFacePrefab()
    {
        if (cardDataF == null)
            DebugEx.LogError($"CreateCardFacePrefab ID:{ID} cardDataF isNull");
        else if (cardType is ECardType_new.normalPoker or ECardType_new.ContinuousWinPoker)
            CreateRankedFace();
        else if (cardType is ECardType_new.mergeCard or ECardType_new.skillCard && cardDataF.cardface != "")
        {
            if (cardType == ECardType_new.mergeCard)
                mergeCardData = MergeCardReposiory.GetMergeData(cardDataF.id);
            LoadFace(cardDataF.cardface);
        }
    }

    private void CreateRankedFace()
    {
        var isBig = StageCardDataBase?.IsBig == true;
        if (mergeCardData == null && !isBig && HasRanklessEffect && CurFieldType != EBattleFieldType.Recycle)
        {
            ClearCardFace();
            return;
        }

        var given = (GameDataCenter.IsUseStagePokerData ? CardData : null) ?? StageCardDataBase?.PokerData;
        mergeCardData ??=
            isBig ? BigFace(given)
            : given != null ? GivenFace(given)
            : DrawFace();
        if (mergeCardData == null)
            DebugEx.LogError($"创建卡牌失败：{cardDataF?.id}");
        else if (MergeCardType == EMergeCardType.Big)
            LoadFace(BattleBigPokerRepository.GetPrefabName(mergeCardData));
        else if (mergeCardData is MergePokerData playingCard)
            LoadFace(BattleNormalPokerRepository.GetPrefabName(playingCard));
    }

    private static MergeCardData? BigFace(PokerData? given) =>
        given == null
            ? BattleBigPokerRepository.GetRandomPokerData()
            : BattleBigPokerRepository.GetPokerData(
                given.Order == PokerData.RandomOrder
                    ? new PokerData(given.Suit, BattleBigPokerRepository.GetRandomPokerData().CardValue)
                    : given
            );

    private MergePokerData? GivenFace(PokerData given) =>
        BattleNormalPokerRepository.GetPokerData(
            given.Order == PokerData.RandomOrder
                ? new PokerData(
                    (StageCardDataBase?.PokerData ?? given).Suit,
                    BattleNormalPokerRepository.GetRandomPokerData().CardValue
                )
                : given
        );

    private MergePokerData? DrawFace()
    {
        if (CurFieldType != EBattleFieldType.Recycle)
            return BattleCenter.GetRandomMergePokerData(EBattleFieldType.Operation, -1, EPokerCreateType.EConfigInit);

        // A bought card is the likelier to help, the more cards there are left to clear.
        var chance = DealFopProbability;
        if (chance < 0 && AddCardBaseProbability > 0)
            chance = Math.Clamp((BattleCenter.GetOperationCardCount + 5) * AddCardBaseProbability / 10, 0, 100);
        (DealFopProbability, AddCardBaseProbability) = (-1, 0);
        return BattleCenter.GetRandomMergePokerData(EBattleFieldType.Deal, chance, CreateType);
    }
}
