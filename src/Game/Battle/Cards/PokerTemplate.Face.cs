/*
 * Chooses what a poker card merges as and loads the matching prefab. CreateCardFacePrefab branches
 * on cardType: ranked cards go through CreateRankedFace, which calls ChooseFace while
 * mergeCardData is null, and the other handled kinds load the cardface named in cardDataF. The
 * choice stays in mergeCardData, so building a ranked face again shows the same card. RevealFace
 * fills that field beforehand, which gets a card past the check that would leave it blank.
 */
namespace Veltrane.Game.Battle;

// Deciding the face, at the moment the card turns.
public sealed partial class PokerTemplate
{
    public bool IsBig => StageCardDataBase?.IsBig == true;

    /// <summary>What the card will merge as is still to be seen.</summary>
    public bool IsUndecided => IsHide || CurEffect is { IsTrigger: false, ChangesFace: true };

    /// <summary>The face that the card has shown or, if one is laid out for it, will show.</summary>
    public MergeCardData? CertainFace =>
        mergeCardData
        ?? (
            !IsBig && GivenData is { Order: not PokerData.RandomOrder } given
                ? BattleNormalPokerRepository.GetPokerData(given)
                : null
        );

    /// <summary>
    /// CardData counts only when stage poker data is in use or a simulation runs; otherwise, or
    /// when it is null, the level record's PokerData is taken.
    /// </summary>
    private PokerData? GivenData =>
        (GameDataCenter.IsUseStagePokerData || Simulation.IsEnable ? CardData : null) ?? StageCardDataBase?.PokerData;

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

    /// <summary>Gives the card another face, with a little bounce.</summary>
    public void ChangeFace(MergeCardData? face)
    {
        // With null, a ranked card loses its face, and the build below chooses a new one or leaves
        // the card blank.
        mergeCardData = face;
        CreateCardFacePrefab();
        CardRoot.KillTweens();
        CardRoot.LocalScale = new Vector3(0.88f);
        CardRoot.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    /// <summary>Decides the face that a key or a lock has kept back, unless the card already has one.</summary>
    public void RevealFace()
    {
        mergeCardData ??= ChooseFace();
        Simulation.Current?.ChangeVariantOData(this);
        CreateCardFacePrefab();
    }

    private void CreateRankedFace()
    {
        // A rankless effect blanks the card only while it has no data and lies outside the recycle
        // pile; once there, a face is chosen despite the effect.
        if (mergeCardData == null && !IsBig && HasRanklessEffect && CurFieldType != EBattleFieldType.Recycle)
        {
            ClearCardFace();
            return;
        }

        mergeCardData ??= ChooseFace();
        if (mergeCardData == null)
            DebugEx.LogError($"创建卡牌失败：{cardDataF?.id}");
        else if (MergeCardType == EMergeCardType.Big)
            LoadFace(BattleBigPokerRepository.GetPrefabName(mergeCardData));
        else if (mergeCardData is MergePokerData playingCard)
            LoadFace(BattleNormalPokerRepository.GetPrefabName(playingCard));
    }

    private MergeCardData? ChooseFace()
    {
        var given = GivenData;
        return IsBig ? BigFace(given)
            : given != null ? GivenFace(given)
            : DrawFace();
    }

    private static MergeCardData? BigFace(PokerData? given) =>
        given == null
            ? BattleBigPokerRepository.GetRandomPokerData()
            : BattleBigPokerRepository.GetPokerData(
                given.Order == PokerData.RandomOrder
                    ? new PokerData(given.Suit, BattleBigPokerRepository.GetRandomPokerData().CardValue)
                    : given
            );

    /// <summary>
    /// A random order fixes only the suit, which comes from the level record first and from the
    /// given face second; the value is borrowed from a random card.
    /// </summary>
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
        var mustFit = CreateType == EPokerCreateType.EAddCard && Simulation.Current is { BoughtCardsFit: true };
        // A negative chance means that none was set, and then the base probability is scaled by
        // the cards left: with 15 cards and a base of 30 it is (15 + 5) * 30 / 10 = 60. Both
        // settings are reset after one draw.
        var chance = mustFit ? 100 : DealFopProbability;
        if (chance < 0 && AddCardBaseProbability > 0)
            chance = Math.Clamp((BattleCenter.GetOperationCardCount + 5) * AddCardBaseProbability / 10, 0, 100);
        (DealFopProbability, AddCardBaseProbability) = (-1, 0);
        return BattleCenter.GetRandomMergePokerData(EBattleFieldType.Deal, chance, CreateType);
    }
}
