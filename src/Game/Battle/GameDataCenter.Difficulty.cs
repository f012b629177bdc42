/*
 * Rates a level once it has been played and shifts the odds of its difficulty templates after a
 * failure. StageEnd copies the level's static counters into the analytics record, rates the play
 * through GetDifficulty and, after a success, passes on what kind of help was used. It must run
 * before ClearData, which zeroes most of those counters and IsSuccess. FailedChangeTDP works apart
 * from that: it edits the weights of the loaded stage row through EaseWeights.
 */
namespace Veltrane.Game.Battle;

// How hard the level turned out to be, and making it easier after failures.
public static partial class GameDataCenter
{
    /// <summary>
    /// Also the answer for a star count outside 1 to 3, and for added cards whose merges fall
    /// outside 1 to 3.
    /// </summary>
    private const int HardestDifficulty = 8;
    /// <summary>
    /// Percent of the sum of all weights, not of the failed difficulty's own weight.
    /// </summary>
    private const int EasedPercent = 6;

    /// <summary>From 1, for three stars without help, to 8.</summary>
    public static int GetDifficulty(int dealCardAddNum, int dealCardMergeNum, int starNum) =>
        starNum is < 1 or > 3 ? HardestDifficulty
        : dealCardAddNum == 0 ? 4 - starNum
        : dealCardMergeNum is < 1 or > 3 ? HardestDifficulty
        : Math.Max(5 - starNum + dealCardMergeNum, 4);

    /// <summary>Fills in the level's record for analytics.</summary>
    public static void StageEnd()
    {
        var end = BattleCenter.StageEnd;
        end.streaks_complete = BattleComboReward.GetComboReward();
        end.max_ComboCount = BattleCombo.CurMaxComboCount;
        end.miss_solitaire = CurMissMergeCount;
        end.use_back = CurUseUndoCound;
        end.buy_back = CurBuyUndoCound;
        end.buy_back_coin = CurBuyUndoCountCoin;
        end.use_cardIncrease = CurUseAddCardCount;
        end.buy_cardIncrease = CurBuyAddCardCount;
        end.coin_cardincrease = CurBuyAddCardCountCoin;
        end.use_joker = CurUseJokerCount;
        end.buy_joker = CurBuyJokerCount;
        end.coin_joker = CurBuyJokerCountCoin;
        end.Combo = MoreThan5Combos;
        end.Combo_aspect = MoreThan5CombosInDiffLayer;
        end.parts = SegmentNum;
        end.score = score;
        end.score_RemainingCard = score_RemainingCard;
        end.Comboreward = Comboreward;
        end.Streaksreward = Streaksreward;
        end.Remaining_Cards = GetFieldDealCardCount;
        end.unremoved_cards = BattleCenter.GetOperationCardCount;
        end.cardincrease_using_cards = DealAddUseCardNum;
        end.cardincrease_usesucc = DealCardMergeNum;
        end.Joker_scene = MasterCardApplySceneNum;
        end.Joker_sceneNew = MasterCardApplySceneNumNew;
        end.Template_ID = FLevelGameDataVariant?.id ?? 0;
        end.Template_difficult = FLevelGameDataVariant?.difficulty ?? 0;
        // Two stars without added cards rate 4 - 2 = 2; with added cards and two merges they rate
        // max(5 - 2 + 2, 4) = 5.
        end.Actual_difficult = GetDifficulty(CurUseAddCardCount, DealCardMergeNum, UIBattelPanel.StarCount);
        BattleCenter.uiBattelPanel?.SetStageSimuText(
            $"关卡id:{LevelGameData?.LevelID} 模板ID:{end.Template_ID} 模板难度:{end.Template_difficult} 真实难度：{end.Actual_difficult}"
        );

        // Jokers and added cards count alike here. The second flag needs a level without these,
        // start boosters or removals, so the two flags are never both true, and a win with
        // boosters alone sets neither.
        var boughtCards = CurUseJokerCount + CurUseAddCardCount > 0;
        if (IsSuccess)
            PlayerDataEntity.Current.AddUseItemCount(
                boughtCards,
                !boughtCards && CurUseSkillCount + CurUseRemoveCount == 0
            );
    }

    /// <summary>Failing a level that was won before makes its easier templates likelier, until the game is closed.</summary>
    public static void FailedChangeTDP()
    {
        // The id check keeps the weights of another level's row from being changed when the chosen
        // level has moved on since loading. The list pattern needs at least two recorded failures
        // and takes the first entry.
        if (
            StageInfoData is { TDP: { } weights } row
            && row.id == GameStageLevelID
            && StarsOfLevel > 0
            && MapDataEntity.Current.MapDatas.GetValueOrDefault(row.id)
                is { LastFailedTemplateDifficulty: [var failed, _, ..] }
        )
        {
            // Taken as text first, because EaseWeights changes the same list in place.
            var before = Describe(weights);
            var moved = EaseWeights(weights, failed);
            Log.Info(
                $"重复游戏难度降档规则 关卡={row.id} 难度N={failed} 减少{moved} | 之前：{before} | 之后：{Describe(weights)}"
            );
        }

        static string Describe(List<IntClass> weights) => string.Concat(weights.Select(weight => $"{weight.Value}; "));
    }

    /// <summary>Shares a little of one difficulty's weight out among the easier ones, and answers how much.</summary>
    public static int EaseWeights(List<IntClass> weights, int difficulty)
    {
        // Weights 10, 20, 30, 40 sum to 100, so 6 is moved. Math.Round takes halves to the even
        // number: 4.5 becomes 4.
        var amount = (int)Math.Round(weights.Sum(weight => weight.Value) * EasedPercent / 100.0);
        // Difficulty counts from 1 and the list from 0. The lowest has nothing easier to give to,
        // and a weight that the amount would use up is left alone, so it stays above zero.
        if (difficulty <= 1 || difficulty > weights.Count || amount >= weights[difficulty - 1].Value)
            return 0;

        weights[difficulty - 1].Value -= amount;
        var left = amount;
        for (var easier = 0; easier < difficulty - 1; easier++)
        {
            // The last easier one takes the whole remainder, which keeps the sum unchanged despite
            // integer division. With 6 to move from difficulty 4, the shares are 6 / 4 = 1, 5 / 3
            // = 1 and then 4, giving 11, 21, 34, 34.
            var share = easier == difficulty - 2 ? left : left / (difficulty - easier);
            weights[easier].Value += share;
            left -= share;
        }
        return amount;
    }
}
