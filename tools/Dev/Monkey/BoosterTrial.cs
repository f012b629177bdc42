/*
 * Run arranges the save, opens the start panel, buys what is on sale and compares the table just
 * before the boosters act with the table once play can begin. A booster that changes nothing ends
 * the trial with an exception, and so does an obstacle still in view that CheckCleared finds. The
 * remover comes last, on the same table, so it only meets what the boosters have left. The player
 * is left inside the level, which OpenStartPanel allows for at the next trial.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.pkUIBtnSkillCardChoose.showState;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Buys every booster that a level's start panel offers, and then its obstacle remover. It throws unless each does
/// something on the table that is dealt.
/// </summary>
internal sealed class BoosterTrial(Player player, int level, bool isFirstVisit)
{
    private const int Purse = 10_000_000;
    private const float ClearingTime = 3;

    private static List<CardTemplate> Field => BattleCenter.GetFieldOperationCards();

    private static int Jokers => Field.Count(card => card is PokerTemplate { MergeCardType: EMergeCardType.Joker });

    private static List<int> Obstacles => [.. Field.Select(KindOf)];

    /// <returns>What each booster did.</returns>
    public string Run()
    {
        OpenStartPanel();
        // The slots are picked before the first tap, as buying may change the state that they are
        // picked by.
        var offered = World.FindAll<pkUIBtnSkillCardChoose>().FindAll(slot => slot.mShowState == BuyState);
        offered.ForEach(player.Tap);
        var chosen = GameDataCenter.StareSkillList.ToList();
        player.LeaveStartPanel();

        // The counts belong between the deal and the first booster's act. WaitForPlay would be too
        // late for them, so it follows only after they are taken.
        player.WaitUntil(() => BattleCenter.CurBattling || GameMain.CurGameFsmState == EGameFsmState.EnterSkills);
        var (jokers, merged, pile) = (Jokers, BattleFieldRecycle.Cards.Count, player.CardsToDraw);
        var (field, obstacles) = (Field.ToList(), Obstacles);
        player.WaitForPlay();

        // The die adds its jokers to the field, and the king puts his in the place of other cards.
        var added = Field.Except(field).Count();
        // Jokers new to the field are the die's, and the king gets the rest: if the jokers rise by
        // 5 and 2 cards are new, the die has 2 and the king 3. A booster of the last case gets the
        // number of obstacles dealt that it works against, not the number removed; that they are
        // gone is for CheckCleared to show.
        var acts = chosen.ToDictionary(
            booster => booster,
            booster =>
                (commonRewardType)booster switch
                {
                    commonRewardType.Hurricane => BattleFieldRecycle.Cards.Count - merged,
                    commonRewardType.bigBossCard => Jokers - jokers - added,
                    commonRewardType.dice => added,
                    commonRewardType.cardAdd1 or commonRewardType.cardAdd3 => player.CardsToDraw - pile,
                    _ => obstacles.Count(kind => BuffInfoC.CheckItemContainsDeBuffId(booster, kind)),
                }
        );
        var report =
            $"{GameDataCenter.LevelGameData!.LevelID} {string.Join(", ", acts.Select(act => $"{act.Key} x{act.Value}"))}";
        // Unequal counts mean that a tap on an offered booster did not select it.
        if (chosen.Count != offered.Count || acts.ContainsValue(0))
            throw new InvalidOperationException($"Of {offered.Count} boosters, not all do something: {report}");
        CheckCleared(report);
        return UseRemover() ? $"{report}, remover" : report;
    }

    private static int KindOf(CardTemplate card) => (int)(card.CurEffect?.Kind ?? AdditionalEffectID.Non);

    private bool UseRemover()
    {
        // A level without a remover is no failure; the report just doesn't mention one.
        if (!player.CanTap("Remover"))
            return false;
        player.Tap("Remover");
        CheckCleared("the remover");
        // CheckCleared looks only at cards in view, while this asks the game's own panel.
        if (UiBattleSkillPanel.HasObstacle)
            throw new InvalidOperationException("The remover leaves an obstacle");
        return true;
    }

    /// <summary>What lies covered is cleared as it turns.</summary>
    private void CheckCleared(string items)
    {
        player.Wait(ClearingTime);
        player.WaitForRest();
        // Face-down cards and those not displayed are passed over. The list pattern matches if at
        // least one card is left, and the message names the first.
        if (
            Field.FindAll(card =>
                card is { IsHide: false, IsDisplay: true } && SkillManager.CheckOffsetBuff(KindOf(card))
            )
            is [var left, ..]
        )
            throw new InvalidOperationException($"{LevelSketch.NameOf(left)} is left by {items}");
    }

    private void OpenStartPanel()
    {
        player.ChooseLevel(level);
        var save = PlayerDataEntity.Current;
        // All three flags are false on a first visit and true on a later one, set each time
        // because trials share a profile.
        save.IsUseChuiFengCard = save.IsUseKingReplaceCard = save.IsUseSkillDice = !isFirstVisit;
        // The record is removed in both cases, so nothing from an earlier trial of this level
        // remains; a later visit then gets a new one with a single play.
        MapDataEntity.Current.MapDatas.Remove(level);
        if (!isFirstVisit)
            MapDataEntity.Current.MapDatas[level] = new() { PlayCount = 1 };
        PlayerItemManager.ResetItemCount(commonRewardType.coin, Purse);
        // The first trial starts from the lobby, but after another trial the game may still be in
        // a level, where the retry window leads to the start panel.
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            GameDataCenter.ActiveMode.OpenStagePanel(pkUIStartGamePanel.PanelShowType.EnterGame, EPageType.homePanel);
        else
            GameDataCenter.ActiveMode.OpenRetryUi();
        player.WaitFor<LevelStartPanel>();
    }
}
