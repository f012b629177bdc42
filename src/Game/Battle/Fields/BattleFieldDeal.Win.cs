namespace Veltrane.Game.Battle;

// Paying out the cards that are left when the level is won. They count and the level is settled within GameWin, so all
// that follows is only a show.
public sealed partial class BattleFieldDeal
{
    private const float OpenCollectCardTime = 0.2f;
    private const float RecycleCollectCardTime = 0.2f;
    private const float RecycleCardTime = 0.5f;
    private const float IconMoveTime = 0.5f;
    private const float PanelHeadStart = 1;
    private const float SettlementPause = 1;
    private const float SimulatedSettlementPause = 3;

    /// <summary>How many of the payout, the activity panel and the collect cards have yet to finish.</summary>
    private int _unfinishedPayouts;

    /// <summary>What the leftover cards turn into while the card table runs.</summary>
    private List<((int X, int Y) Cell, bool IsRepeat)> _collectCards = [];

    /// <summary>The seconds from one card to the next: the more are left, the faster they go.</summary>
    public static float PayoutInterval(int cards) =>
        Math.Max(0.7795f - 0.0348f * cards, cards < 16 ? 0.2575f : 5f / cards);

    public void GameWin()
    {
        // A challenge whose task was missed is lost, though its field is clear.
        var isWon = UIBattelPanel.IsChallengeTaskMet();
        if (isWon)
            AudioManager.PlaySound("effect_mission_clear");
        var count = GameDataCenter.GetFieldDealCardCount = _cards.Count;
        var hasPanel =
            count > 0 && GameDataCenter.GameMode == EGameMode.Normal && BattleActivities.OpenLeftoverPanel(count);
        var collects = count > 0 && BattleActivities.IsCollectingCards;
        if (collects)
        {
            _collectCards = BattleActivities.DrawCollectCards(count);
            hideRightCards();
        }
        List<LeftoverPayout> payouts = [.. _cards.Select((card, i) => card.PayOut(place: i + 1))];

        var interval = ConstConfig.mData.successAnimationCD = PayoutInterval(count);
        var start = hasPanel ? PanelHeadStart : 0;
        foreach (var (i, card) in _cards.Index())
        {
            card.CardMoveToReward(
                start + interval * i,
                payouts[i],
                collects ? new CollectCardMoveData().SetPos(i, count) : null
            );
        }
        if (isWon)
            BattleCenter.uiBattelPanel?.ShowWinEffect(Math.Max(interval * count, 1));

        _unfinishedPayouts = 1 + (hasPanel ? 1 : 0) + (collects ? 1 : 0);
        var pause = Simulation.IsEnable ? SimulatedSettlementPause : SettlementPause;
        BattleCenter.Delay(start + interval * count + pause, FinishPayout);
        if (!Simulation.IsEnable)
            Settle();
    }

    /// <summary>The activity's panel for the leftover cards has closed.</summary>
    public void ShowGameWin() => FinishPayout();

    /// <summary>The leftover cards, lined up, turn into collect cards and fly to the HUD.</summary>
    public void OpenCollectCards()
    {
        // The card that won the level was still in the air, and showed itself again as it landed.
        hideRightCards();
        OpenAllCards();
        var opened = OpenCollectCardTime * _cards.Count;
        BattleCenter.Delay(opened, CollectCardIconMoveAnim);
        BattleCenter.Delay(opened + IconMoveTime, RecycleCardsAnim);
        BattleCenter.Delay(
            opened + IconMoveTime + RecycleCardTime + RecycleCollectCardTime * _cards.Count,
            FinishPayout
        );
    }

    public void TriggerSettlementUI()
    {
        DebugEx.Log("成功结算结算");
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.GameResourceClear);
        RestoreCardsState();
        if (Simulation.Current is { } simulator)
        {
            simulator.TriggerSettlementUI();
            return;
        }
        EventListenerManager.Trigger(EGameEvet.GameWinSettlement, this, new EventInt(_cards.Count));
    }

    private static Node? CollectCardIcon => BattleCenter.uiBattelPanel?.CollectCardIcon;

    private static void Settle()
    {
        if (BattleCenter.uiBattelPanel is { } hud)
        {
            hud.CountAllStars();
            // A win is always worth a star.
            if (UIBattelPanel.StarCount == 0)
            {
                BattleStarScore.SetMinScoreCount((int)MathF.Ceiling(ConstConfig.mData.starStageOne * hud.maxBranch));
                hud.CountAllStars();
            }
        }
        GameDataCenter.score = BattleStarScore.CurStarScore;
        BattleActivities.GameWin();
        PlayerStageManager.Settle(isCleared: true);
    }

    private static void hideRightCards()
    {
        foreach (var card in BattleFieldRecycle.Cards)
            card.Hide();
    }

    private static void CollectCardIconMoveAnim()
    {
        if (CollectCardIcon is not { } icon)
            return;
        var home = icon.LocalPosition;
        icon.LocalPosition = home + Vector3.UnitX * icon.Size.X;
        icon.Active = true;
        icon.MoveLocalTo(home, IconMoveTime);
    }

    private void FinishPayout()
    {
        if (--_unfinishedPayouts == 0)
            TriggerSettlementUI();
    }

    private void OpenAllCards()
    {
        foreach (var (i, (card, (cell, isRepeat))) in _cards.Zip(_collectCards).Index())
            card.OpenCardShow(isRepeat, cell, OpenCollectCardTime * i);
    }

    private void RecycleCardsAnim()
    {
        var target = TolvikTools.UICameraWorldPosTo3DCameraWorldPos(CollectCardIcon?.Position ?? Vector3.Zero);
        foreach (var (i, card) in _cards.Index())
            card.RecycleCardsAnim(target, RecycleCardTime, RecycleCollectCardTime * i);
    }

    private void RestoreCardsState()
    {
        foreach (var card in _cards)
        {
            card.RetrunCardPrefab();
            card.Hide();
        }
        CollectCardIcon?.Active = false;
    }
}
