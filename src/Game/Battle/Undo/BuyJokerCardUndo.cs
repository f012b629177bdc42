/*
 * Undoes the play of a joker: it takes the card off the recycle pile, shrinks it while flying it
 * to the joker birth position, and settles the accounts once the flight ends. Whoever records the
 * move sets buyType and, for a coin purchase, coinNum, since Refund relies on them to choose what
 * goes back.
 */
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Battle;

/// <summary>Takes back a joker, and gives back what was paid for it.</summary>
public sealed class BuyJokerCardUndo : BaseBattleUndo
{
    public const int PaidWithItem = 1;
    public const int PaidWithCoins = 2;

    private const float Duration = 0.5f;

    public int buyType { get; set; }

    public int coinNum { get; set; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        // Checked before the pop, so that a mismatch leaves the pile and the balances as they
        // were.
        if (
            !Expect(
                BattleFieldRecycle.CurCard?.MergeCardType == EMergeCardType.Joker,
                "当前收牌区第一张牌不是大王卡，请检查逻辑"
            )
        )
            return;

        var joker = BattleCenter.FieldRecycle.Pop()!;
        joker.SortOrder.SetSortOrderInPlayTween();
        joker.Node.ScaleTo(0.5f, Duration);
        joker
            .Node.MoveTo(BirthManager.GetJokerBirthPos(), Duration)
            .Eased(Ease.InOutSine)
            .OnComplete(() =>
            {
                // Runs only on landing: the node must last through both tweens, and UndoOver comes
                // last, after the refund and the announcement.
                joker.ResourceClear();
                Refund();
                AnnounceUndo();
                UndoOver();
            });
    }

    private void Refund()
    {
        GameDataCenter.CurUseJokerCount--;
        // With coinNum 200, the coin total drops by 200, 200 coins return and the cost event
        // carries -200, which offsets the purchase in a sum.
        if (buyType == PaidWithCoins)
        {
            GameDataCenter.CurBuyJokerCount--;
            GameDataCenter.CurBuyJokerCountCoin -= coinNum;
            GiveBack((int)commonRewardType.coin, coinNum);
            EventListenerManager.Trigger(EGameEvet.masterCardCountReflash);
            TGATrackManager.TGATrackEvent(
                ETGAEvent.coin_cost,
                new() { ["coin_cost_type"] = (int)commonRewardType.masterCard, ["coin_cost_number"] = -coinNum }
            );
        }
        else if (buyType == PaidWithItem)
            GiveBack((int)commonRewardType.masterCard, 1);

        AchievementMangr.SetAchievementData(EAchievementType.EAchievement13, -1);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteSubItem, (int)commonRewardType.masterCard, -1);
    }

    private static void GiveBack(int item, int count)
    {
        PlayerItemManager.SetChangeItemCount(item, count);
        TGATrackManager.ItemChangeDot(item, count, Item_position.user_joker, isBack: true);
    }
}
