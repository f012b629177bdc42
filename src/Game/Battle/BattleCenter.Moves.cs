/*
 * Handles what a player can do during a level: tap a card, draw, use a skill or joker, and undo.
 * PlayerOperation checks that the board is free and sends the tap to the deal pile or to
 * OperationClick, which asks the card's effect or the merge rule. Accepted cards go to
 * FieldRecycle, and a card on a rope takes its partner along through MergePair. Draws run in two
 * steps, DealCardFlopPre and then DealCardFlop. The combo methods pass merges, draws and undos on
 * to the score, coin and combo counters.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

// The player's moves.
public sealed partial class BattleCenter
{
    /// <summary>
    /// Carries the amount from UseSkillAddCard to UseAddSkillCard, which run at different moments.
    /// </summary>
    private static int addCardCount = 5;

    /// <summary>Whether the board takes taps now.</summary>
    public static bool IsOperation() => Obstacle() == null;

    /// <summary>A tap on a card that nothing covers.</summary>
    public static void PlayerOperation(CardTemplate? curSelect)
    {
        // A null card is refused here too. If Obstacle finds nothing, it was the card that failed
        // the test, hence the second reason. A resting card that is neither the current deal card
        // nor a poker card of the field passes this test and is then ignored.
        if (curSelect is not { IsAtRest: true } || !IsOperation())
            ExplainRefusal(curSelect, Obstacle() ?? "it is still moving");
        else if (curSelect == CurDealCard)
            DealCardFlopPre(isAuto: false);
        else if (curSelect is PokerTemplate { CurFieldType: EBattleFieldType.Operation } card)
            OperationClick(card);
    }

    /// <summary>Tells a developer which condition has refused a tap.</summary>
    public static void ExplainRefusal(CardTemplate? card, string reason) =>
        DebugEx.Log($"Card {card?.StageCardDataBase?.CardIndexID} refuses a tap: {reason}.");

    /// <summary>Merges a card that has passed the rule, with its partner if it is on a rope.</summary>
    public static void TryConnectPokerMerge(PokerTemplate poker1)
    {
        // Only the first linked id counts. A card with no link, or with an empty list, is merged
        // alone.
        if (poker1.StageCardDataBase is not { connectCardIds: [var partnerId, ..] })
            FieldRecycle.OperationPushPre(poker1);
        else if (FieldOperation.GetCardByIndex(partnerId) is not PokerTemplate partner)
        {
            // The tapped card stays where it is; in a simulation the level is then ended as won.
            DebugEx.LogError($"TryConnectPokerMerge poker2 is null :{partnerId}");
            if (Simulation.IsEnable)
                EndAsWon();
        }
        else if (!FieldOperation.GetShowState(partner))
        {
            ExplainRefusal(poker1, "the other card on its rope is not free");
            poker1.OperationMergeOff();
        }
        else
            MergePair(poker1, partner);
    }

    public static void DealCardFlopPre(bool isAuto)
    {
        if (CurDealCard is not { } card)
            return;
        // Set before the push, so the flag is in place by the time the card enters its new state.
        card.IsAutoDealFop = isAuto;
        FieldRecycle.DealPushPre(card);
    }

    /// <summary>The draw itself, made by the top card as it enters its state.</summary>
    public static void DealCardFlop()
    {
        // Must run before the push below, which puts another card on top. A draw counts as a
        // missed merge if the field still has a hint for the present top card.
        if (BattleFieldRecycle.CurCard is { } top && FieldOperation.MergeHint(top))
        {
            GameDataCenter.CurMissMergeCount++;
            EventListenerManager.Trigger(EGameEvet.Battle_missMerge);
        }
        FieldRecycle.DealPush(FieldDeal.GetCard());
    }

    /// <summary>Refills the recycle pile when an effect or a prop has taken its last card.</summary>
    public static void CheckNeedDealCardFlop()
    {
        if (BattleFieldRecycle.CurCard == null)
            DealCardFlopPre(isAuto: true);
    }

    public static void UseSkillAddCard(int addcount)
    {
        // In any other state the call changes nothing, so neither the count nor the daily task
        // moves.
        if (GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        GameDataCenter.CurUseAddCardCount++;
        // Stored before the state change is asked for, because UseAddSkillCard reads it from
        // there.
        addCardCount = addcount;
        TGATrackManager.TGATrackEvent(ETGAEvent.use_cardIncrease);
        GameDotting.SetAfDotting("use_add");
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteSubItem, (int)commonRewardType.addCardItem, 1);
        Ask(EGameFsmCondition.AddCard);
    }

    public static void UseAddSkillCard() => FieldDeal.UseAddSkillCard(addCardCount);

    public static void BuyJoker(BuyJokerCardUndo buyJokerCardUndo)
    {
        GameDataCenter.CurUseJokerCount++;
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteSubItem, (int)commonRewardType.masterCard, 1);
        GameDotting.SetAfDotting("use_joker");
        Ask(EGameFsmCondition.BattleJoker);
        FieldRecycle.JokerPush(buyJokerCardUndo);
        EventListenerManager.Trigger(EGameEvet.UseJoker);
    }

    /// <summary>The hurricane takes a card of the field, whatever its rank; null when there is none.</summary>
    public static PokerTemplate? SkillRecycleCard()
    {
        // Until the player has used this skill, a card tagged for the guide is preferred to a
        // random one. The search covers the cards that GetRandomCardList offers.
        var tagged = PlayerDataEntity.Current.IsUseChuiFengCard
            ? null
            : FieldOperation
                .GetRandomCardList()
                .Find(card => card.StageCardDataBase?.TagID == ECardTagID.ChuiFengCardGuide);
        // The tag serves once; left on, it could make a later call pick the same card again.
        tagged?.StageCardDataBase!.TagID = ECardTagID.Non;
        var taken = tagged ?? FieldOperation.GetRandomCard();
        if (taken != null)
            FieldRecycle.OperationPushPre(taken);
        else
            DebugEx.Log("操作区没有明牌");
        return taken;
    }

    public static void UndoStep(bool forcedo = false)
    {
        // With forcedo the step is taken without asking IsUndo.
        if (!forcedo && !BattleUndoManager.Instance.IsUndo())
            return;
        GameMain.Instance.Signal(EGameFsmState.BattleUndo);
        BattleUndoManager.Instance.UndoStep();
    }

    public static void TriggerCombo(CardTemplate card)
    {
        BattleStarScore.TirggerCombo();
        BattleRewardCoin.TriggerCombo();
        BattleComboReward.TriggerCombo(card);
    }

    /// <summary>
    /// A draw breaks the score and coin combos outright, while BattleComboReward gets the card and
    /// handles the draw itself. Outside a running level nothing is broken.
    /// </summary>
    public static void DealCombo(CardTemplate card)
    {
        if (!CurBattling)
            return;
        BattleStarScore.Break();
        BattleRewardCoin.Break();
        BattleComboReward.DealCombo(card);
    }

    public static void UndoCombo()
    {
        BattleStarScore.Undo();
        BattleRewardCoin.Undo();
        BattleComboReward.Undo();
    }

    private static void OperationClick(PokerTemplate card)
    {
        // The first condition that holds gives the reason, so a card with several obstacles
        // reports just one.
        var obstacle =
            !card.IsOperation ? "an effect, a rope or the screen's edge keeps it back"
            : card.cardType == ECardType_new.skillCard ? "a skill card acts by itself"
            : ScenePropsManager.Instance.CardState(card) ? "an area lock holds it"
            : null;
        if (obstacle != null)
        {
            ExplainRefusal(card, obstacle);
            return;
        }
        if (card.cardType is not (ECardType_new.mergeCard or ECardType_new.normalPoker))
        {
            DebugEx.LogError($"位置卡牌类型{card.cardType}");
            return;
        }

        var top = BattleFieldRecycle.CurCard;
        // The effect's answer goes before the rank rule, which is asked only when there is none.
        // An empty recycle pile then means a refusal, as there is nothing to compare with. An
        // answer other than Merge or Refuse leads to no action here.
        var answer =
            card.CurEffect?.OnInvalidation(top)
            ?? (top != null && MergeRule.CheckMerge(top, card) ? TapAnswer.Merge : TapAnswer.Refuse);
        if (answer == TapAnswer.Refuse)
        {
            ExplainRefusal(
                card,
                card.CurEffect is { } effect ? $"its {effect.GetType().Name} says no" : "it does not fit the pile"
            );
            card.OperationMergeOff();
        }
        else if (answer == TapAnswer.Merge)
            TryConnectPokerMerge(card);
    }

    /// <summary>Why the board takes no taps now; null when it does.</summary>
    private static string? Obstacle() =>
        !CurBattling ? "no level is being played"
        : GameMain.CurGameFsmState != EGameFsmState.Operation ? "the level is not waiting for a move"
        : BattleUndoManager.Instance.IsUndoing ? "an undo is running"
        : FieldOperation.Count == 0 ? "the field is empty"
        : IsEffectOrPropMoving() ? "an effect or a prop is moving"
        : null;

    /// <summary>
    /// The tapped card goes first and the partner follows after ConnectMergeTime, so the partner
    /// ends up above it. Only the tapped card has been through the rule; the partner just had to be
    /// free.
    /// </summary>
    private static void MergePair(PokerTemplate tapped, PokerTemplate partner)
    {
        FieldRecycle.OperationPushPre(tapped);
        // The mask is up from the first push until the same delay has passed, which covers the
        // time when only half of the pair has moved.
        UIManager.Instance.ShowScreenMask();
        ConnectRopeManager.Instance.GetRope(tapped)?.DoMerge(false);
        Delay(ConnectMergeTime, () => FieldRecycle.OperationPushPre(partner));
        MainTaskProcessor.DoDelayedAction(ConnectMergeTime, UIManager.Instance.HideScreenMask);
    }
}
