namespace Veltrane.Game.Battle;

// What a card does when the level is won or lost.
public abstract partial class CardTemplate
{
    private const float FallTime = 1;
    private const float CoinLabelDelay = 0.2f;
    private const float LeaveTime = 0.5f;
    private const float ScoreDelay = 1;

    private static readonly Vector3 PayoutLift = new(0, 1.25f, 0);

    private readonly List<Node> tempObjs = [];

    /// <summary>Tumbles off the bottom of the screen.</summary>
    public void GameFailedCardDraw(float delay)
    {
        Effects.Reset();
        Node.KillTweens();
        Node.RotateLocalTo(new(AnyAngle(), AnyAngle(), AnyAngle()), FallTime).After(delay);
        Node.MoveYTo(-1 - BirthManager.OperationEnterPos.Y, FallTime).After(delay).OnComplete(AnimationFinish);

        static float AnyAngle() => Rng.Range(-180f, 180f);
    }

    /// <summary>A card that is still in the field when the level is won bursts.</summary>
    public void GameWin() =>
        Delay(
            Rng.Range(0.2f, 1f),
            () =>
            {
                BoardEffects.Play(BoardEffects.CardBurst, Node.Position);
                AudioManager.PlaySound("card_bomb");
                Hide();
            }
        );

    /// <summary>Counts a card left in the deal pile into the win.</summary>
    /// <param name="place">Its place among them, from 1.</param>
    public LeftoverPayout PayOut(int place)
    {
        var constants = ConstConfig.mData;
        var entryPrice = GameDataCenter.StageInfoData?.challengeStartCoins ?? 0;
        var scale =
            entryPrice >= constants.benchmark ? (int)MathF.Ceiling((float)entryPrice / constants.benchmark * 2) : 1;
        var coins = (int)(
            LevelbetC.GetLetTypeValue(ELetType.Ewin)
            * (constants.remainBase * scale + constants.remainstreaksPlus * (place - 1))
        );
        var paysDouble = cardType != ECardType_new.normalPoker;
        GameDataCenter.WinDealCoin += paysDouble ? coins * 2 : coins;

        var stars = CollectCardAnimC.GetDataByID(Math.Min(place, CollectCardAnimC.Infos.Count))?.starCount ?? 1;
        var points = stars > 0 ? BattleStarScore.GameOverCombo(this as PokerTemplate) : 0;
        return new(paysDouble ? $"{coins}x2" : $"{coins}", stars, points);
    }

    /// <summary>A card left in the deal pile rises and turns into the coins and stars that it has paid.</summary>
    public void CardMoveToReward(float delay, LeftoverPayout payout, CollectCardMoveData? moveData) =>
        BattleCenter.Delay(
            delay,
            () =>
            {
                BattleCenter.FieldDeal.DealCount++;
                var labelAt = Node.Position + PayoutLift * 1.6f;
                BattleCenter.Delay(CoinLabelDelay, () => CardText.ShowPayout(labelAt, payout.Coins));
                for (var star = 0; star < payout.Stars; star++)
                    FlyingStar.Launch(Node.Position, star);
                if (payout.Stars > 0)
                    BattleCenter.Delay(ScoreDelay, () => BattleStarScore.ShowLeftover(payout.Points));

                Node.KillTweens();
                Node.MoveTo(Node.Position + PayoutLift, ConstConfig.mData.successAnimationCD)
                    .OnComplete(() => Leave(moveData));
            }
        );

    /// <summary>Turns into the collect card of a suit and rank, both counted from 0.</summary>
    public void OpenCardShow(bool isCollected, (int X, int Y) cell, float time) =>
        Delay(
            time,
            () =>
            {
                if (this is PokerTemplate poker)
                {
                    poker.mergeCardData = BattleNormalPokerRepository.GetPokerData(
                        new PokerData((EPokerSuit)(cell.X + 1), cell.Y + 1)
                    );
                    cardType = ECardType_new.normalPoker;
                }
                ShowSide(faceUp: false);
                CreateCardFacePrefab();
                IsHide = false;
                ChangeFsmState(ECardAnimationType.OperationFlop);
                OpenNewCard(isCollected);
            }
        );

    public void RecycleCardsAnim(Vector3 end, float time, float wait) =>
        Node.MoveTo(end, time).After(wait).OnComplete(() => Node.LocalScale = Vector3.Zero);

    /// <summary>Gives back the face, with the badges that a collect card wore.</summary>
    public void RetrunCardPrefab()
    {
        ClearCardFace();
        PoolManager.Instance.RetrunPrefabs(tempObjs);
        Node.LocalScale = Vector3.One;
    }

    private void OpenNewCard(bool isCollected)
    {
        if (isCollected)
            return;
        GetPrefab(BoardEffects.NewCardBadge, CardRoot, PrefabType.Item, tempObjs.Add);
        GetPrefab(BoardEffects.NewCardShine, CardRoot, PrefabType.Item, tempObjs.Add);
    }

    private void Leave(CollectCardMoveData? moveData)
    {
        if (moveData == null)
            Tween.Value(1, 0, LeaveTime, alpha => SortOrder.AlphaScale = alpha).For(Node);
        else
            Node.MoveTo(moveData.pos, LeaveTime)
                .OnComplete(moveData.isEnd ? BattleCenter.FieldDeal.OpenCollectCards : null);
    }
}

/// <summary>What a card left in the deal pile has paid.</summary>
/// <param name="Coins">As its label tells them.</param>
/// <param name="Points">The star score of its stars.</param>
public readonly record struct LeftoverPayout(string Coins, int Stars, int Points);
