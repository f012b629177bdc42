/*
 * Adds reward cards to the pile while the level goes on. AddComboCard makes a streak reward's
 * cards, and the last one to arrive starts the flights: FlyRewardCard times each card's steps,
 * InsertRewardCard puts it into the pile, and FinishReward closes the payout after the last card.
 * Until they land, the cards are held in _tempCards, not in _cards. TakeBackComboCards reverses a
 * reward and stores its faces in CommboCardDatas, where the next AddComboCard finds them.
 * Win-streak cards take a separate, shorter path to the bottom.
 */
namespace Veltrane.Game.Battle;

// The cards that a long streak or a run of wins adds to the pile.
public sealed partial class BattleFieldDeal
{
    private const float RewardGrowTime = 0.6f;
    private const float RewardInterval = 0.6f;
    private const float RewardSmallScale = 0.5f;
    private const float RewardDepthStep = 0.3f;

    /// <summary>
    /// Payouts begun by AddComboCard and not yet closed by FinishReward. With two overlapping, the
    /// first to end takes this from 2 to 1 and leaves the playing flag set.
    /// </summary>
    private int _unfinishedRewards;

    /// <summary>
    /// Multiplies the delays and the flight time, so a larger ratio is slower: at 0.5 the interval
    /// of 0.6 s becomes 0.3 s.
    /// </summary>
    private static float RewardPace => CardTweenConfig.Instance.CardComboRewardFlyConfig.AccelerationRatio;

    /// <summary>Makes a reward's cards at the combo counter, and sends them into the middle of the pile.</summary>
    public void AddComboCard(ComboReward rewardData)
    {
        _unfinishedRewards++;
        // Popping uses the stored faces up, so they serve one reward only.
        var takenBack = CommboCardDatas.Pop();
        var prepared = TemplateFacesOf(rewardData);
        foreach (var i in Enumerable.Range(0, rewardData.Count))
        {
            BattleCenter.GetPoker(card =>
            {
                card.DealFieldInit(RecordOf(rewardData.CardID), this, EPokerCreateType.ECombReward);
                card.mergeCardData = takenBack?.ElementAtOrDefault(i);
                GiveRewardFace(card, rewardData.CardID, prepared?.ElementAtOrDefault(i));
                card.SetLayer(GameLayerType.GuideCard);
                card.Node.Position = rewardData.OriginPos with { Z = i * RewardDepthStep };
                card.Node.LocalScale = new Vector3(RewardSmallScale);
                card.Node.ScaleTo(1, RewardGrowTime);

                _tempCards.Add(card);
                rewardData.AddCards.Add(card);
                // Only the card that completes the set starts the flights, so AddCards must be
                // empty at the start and Count at least 1.
                if (rewardData.AddCards.Count < rewardData.Count)
                    return;
                PlayComboCardTween(rewardData.AddCards);
                if (rewardData.CardID == ComboReward.PlainCard)
                    Simulation.Current?.SetComboRewardCard(rewardData.AddCards);
            });
        }
    }

    /// <summary>Flies a reward's cards back to where they came from. Earning it again gives the same faces.</summary>
    public void TakeBackComboCards(ComboReward reward)
    {
        // Cards that have left the pile, or have not yet landed in it, are not flown back.
        var cards = reward.AddCards.FindAll(_cards.Contains);
        // The faces are read before the flights, because TakeBack ends by clearing each card.
        CommboCardDatas.Add([
            .. cards.OfType<PokerTemplate>().Select(card => card.mergeCardData).OfType<MergeCardData>(),
        ]);
        foreach (var card in cards)
            TakeBack(card, reward.OriginPos, RewardSmallScale, RewardGrowTime);
    }

    public void ContinuousWinAddCard(Action uiOverCallBack) => WinStreakGift.Play(this, uiOverCallBack);

    /// <summary>Puts a win-streak card at the bottom.</summary>
    internal void AddContinuousWinCard() =>
        BattleCenter.GetPoker(card =>
        {
            var record = new DCardData { CardID = ECardType.Empty, CardBackId = ECardBackID.ContinuousWin };
            // The slot just past the last card. It serves as both points of the flight, so the
            // card has no distance to cover.
            var slot = BirthManager.GetDealFieldPos(_cards.Count);
            card.DealFieldContinuousWin(record, new(slot, slot), this, EPokerCreateType.EContinuousWin);
            card.ChangeFsmState(ECardAnimationType.Idel);
            card.cardType = ECardType_new.ContinuousWinPoker;
            AddCard(card);
        });

    /// <summary>The template's faces for this reward: its k-th list serves the level's k-th reward of plain cards.</summary>
    private static List<DPokerData>? TemplateFacesOf(ComboReward reward)
    {
        if (!GameDataCenter.IsUseStagePokerData || reward.CardID != ComboReward.PlainCard)
            return null;
        // The reward must already be on the stack: with two plain rewards there, this one is the
        // second and takes list 1. A missing list gives null, and the faces are then drawn at
        // random.
        var paid = BattleComboReward.ComboRewardStack.Count(each => each.CardID == ComboReward.PlainCard);
        return GameDataCenter.FLevelGameDataVariant?.LevelGameData.CData.ElementAtOrDefault(paid - 1);
    }

    private void GiveRewardFace(PokerTemplate card, int cardId, DPokerData? prepared)
    {
        // These cards lie open and get neither a template face nor a random one.
        if (cardId == (int)ECardType.CommonPuke)
        {
            (card.PermanentShowCard, card.IsHide) = (true, false);
            card.CreateCardFacePrefab();
            card.ChangeFsmState(ECardAnimationType.DealFlop2);
            return;
        }

        card.ChangeFsmState(ECardAnimationType.ReadyHideIdle);
        // A face restored from a taken-back reward wins over the template's, and a random one is
        // the last resort.
        card.mergeCardData ??=
            (prepared == null ? null : LevelGameDataVariantC.FaceOf(prepared))
            ?? BattleCenter.GetRandomMergePokerData(
                CurFieldType,
                BattleNormalPokerRepository.FieldProbability,
                EPokerCreateType.ECombReward
            );
    }

    private void PlayComboCardTween(List<CardTemplate> cards)
    {
        // Sounds as the first card sets off; the third follows at 1.8 s times the pace.
        BattleCenter.Delay(RewardInterval * RewardPace, () => AudioManager.PlaySound("effect_streakbonus_cardappear"));
        foreach (var (turn, card) in cards.Index())
            BattleCenter.Delay(
                (turn + 1) * RewardInterval * RewardPace,
                () => FlyRewardCard(card, turn, isLast: card == cards[^1])
            );
    }

    private void FlyRewardCard(CardTemplate card, int startedBefore, bool isLast)
    {
        // With 20 cards in the pile the first card gets slot 10, and the second, leaving while the
        // first is in the air, gets 11.
        var slot = (_cards.Count + startedBefore + 1) / 2;
        var target = BirthManager.GetDealFieldPos(slot);
        // Taking the slot's depth at once leaves the flight to change only X and Y.
        card.Node.Position = card.Node.Position with { Z = target.Z };

        At(0.1f, () => card.ChangeFsmState(ECardAnimationType.Jielongjiangli_Fapai));
        // The flight ends at 1.6 beats, after the insertion at 1.4 and before FinishReward at
        // 1.65.
        At(0.3f, () => card.Node.MoveTo(target, 1.3f * RewardPace).Eased(Ease.Linear));
        At(0.6f, LeaveHud);
        At(1.3f, card.SortOrder.ResetSortOrderInPlayTween);
        At(1.4f, () => InsertRewardCard(card, slot));
        if (isLast)
            At(1.65f, FinishReward);

        static void At(float beats, Action step) => BattleCenter.Delay(beats * RewardPace, step);

        void LeaveHud()
        {
            card.RefreshLayer();
            card.SortOrder.SetSortOrderIndex(
                SortOrderDefine.DealSortOderIndex + slot * SortOrderDefine.OperationCardSortOrderMultiple
            );
        }
    }

    private void InsertRewardCard(CardTemplate card, int slot)
    {
        _tempCards.Remove(card);
        DebugEx.Log($"BB 发牌奖励卡牌入库前数量：{_cards.Count} insetIndex:{slot} ID:{card.ID}");
        // The pile can shrink during the flight: if its only card is drawn, slot 1 becomes 0.
        Insert(Math.Min(slot, _cards.Count), card);
        DebugEx.Log($"BB 发牌奖励卡牌入库后数量：{_cards.Count} ID:{card.ID}");
        AudioManager.PlaySound("effect_streakbonus_card");
        // The other cards make room, while this one is left out to finish its own flight.
        ResetPos([card]);
    }

    private void FinishReward()
    {
        const float SettleTime = 0.6f;
        // Nothing is left out this time, so the reward cards are lined up too.
        ResetPos();
        BattleCenter.Delay(
            SettleTime,
            () =>
            {
                DebugEx.Log("连击奖励最后一张牌发完了");

                // A fast player may have earned the next reward meanwhile; the payout that ends last has the last word.
                if (--_unfinishedRewards > 0)
                    return;
                BattleComboReward.IsPlayingComboReward = false;
                BattleCenter.TryGameOver();
            }
        );
    }
}
