/*
 * Reports a finished level to analytics and adds its booster uses to the player's running totals.
 * TGAStage_end passes the current level's figures and outcome to ReportLevel, which fills one
 * property dictionary, sends it, and only then hands the extra-card and joker uses to
 * CountExtraCards and CountJokers. Those two raise totals kept in PlayerDataEntity and send
 * milestone events, each guarded by a flag on the player. ReportLevel must therefore run once per
 * level, since a second call would add the same uses again.
 */
using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Game.Platform;

// The report at the end of a level.
public sealed partial class TGATrackManager
{
    /// <summary>
    /// One above the 5 that ends the scale of OverviewOfWin, so a loss ranks beyond the hardest
    /// win.
    /// </summary>
    private const int OverviewOfLoss = 6;

    /// <summary>
    /// A dictionary that is passed in is filled in place: the caller sees the added entries, and
    /// loses its own value under a name that is also written here.
    /// </summary>
    public static void TGAStage_end(ETGAEvent stageEndEvent, Dictionary<string, object?>? properties = null) =>
        ReportLevel(stageEndEvent, properties ?? [], BattleCenter.StageEnd, GameDataCenter.IsSuccess);

    internal static void ReportLevel(
        ETGAEvent stageEndEvent,
        Dictionary<string, object?> properties,
        TGA_StageEnd figures,
        bool isWon
    )
    {
        var level = GameDataCenter.GameStageLevelID;
        figures.CopyTo(properties);
        properties["end_multiple_num"] = PlayerDataEntity.Current.BattleDouble;
        properties["stage_level"] = level;
        properties["coin_difficult"] = CardProbability.coin_difficult;
        properties["active_difficult"] = CardProbability.active_difficult;
        // The -1 keeps a loss apart from a win with 0 cards left.
        properties["Remaining_Cards"] = isWon ? figures.Remaining_Cards : -1;
        var stars = MapDataEntity.Current.LeverStarCount.GetValueOrDefault(level);
        // With three stars, 1 extra card and 1 joker rate 2, but with two stars the same uses rate
        // 3. Three extra cards alone rate 4, and four alone rate 5. A level without a star entry
        // is rated as having 0 stars.
        properties["Overview"] = isWon
            ? OverviewOfWin(figures.use_cardIncrease, figures.use_joker, stars)
            : OverviewOfLoss;
        if (!isWon)
            properties["unremoved_cards"] = figures.unremoved_cards;

        TGATrackEvent(stageEndEvent, properties);
        // The check stands outside the call because the arguments are evaluated first, so the
        // dictionary would be serialized even with logging off.
        if (DebugEx.IsEnableLog)
            DebugEx.Log(" {0}关卡结算 {1}", stageEndEvent, JsonConvert.SerializeObject(properties));
        CountExtraCards(figures.use_cardIncrease);
        NoviceDotManager.Instance.FirstDayStreak(figures.streaks_complete);
        CountJokers(figures.use_joker);
    }

    /// <summary>How hard a win was, from 1 (three stars unaided) to 5.</summary>
    internal static int OverviewOfWin(int extraCards, int jokers, int stars) =>
        (extraCards, jokers, stars) switch
        {
            (0, 0, 3) => 1,
            (0, _, < 3) or (0, <= 2, _) => 2,
            _ when extraCards + jokers <= 2 => stars == 3 ? 2 : 3,
            _ => extraCards == 3 || jokers == 3 || extraCards + jokers == 3 ? 4 : 5,
        };

    /// <summary>
    /// The milestones are tested with &gt;= because one level can add several uses: a total going
    /// from 4 to 6 passes 5 without landing on it. The flags on the player let each event go out
    /// once, and a jump from 4 to 11 sends both.
    /// </summary>
    private static void CountExtraCards(int uses)
    {
        var player = PlayerDataEntity.Current;
        var total = AddUses(GameBehaviorType.Add5, uses);
        if (total >= 5 && !player.Add5Dot5)
        {
            player.Add5Dot5 = true;
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.use_add5);
        }
        if (total >= 11 && !player.Add5Dot11)
        {
            player.Add5Dot11 = true;
            DotManager.Instance.DotTrackEvent(nameof(FirebaseAnalyticsEvent.use_add11));
        }
        NoviceDotManager.Instance.FirstDayAdd5Use(total);
    }

    /// <summary>
    /// Works like CountExtraCards, with milestones at 3 and 5 uses. Uses in a lost level count too,
    /// as ReportLevel gets here whatever the outcome.
    /// </summary>
    private static void CountJokers(int uses)
    {
        var player = PlayerDataEntity.Current;
        var total = AddUses(GameBehaviorType.Joker, uses);
        if (total >= 3 && !player.JokerDot3)
        {
            player.JokerDot3 = true;
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.use_joker3);
        }
        if (total >= 5 && !player.JokerDot5)
        {
            player.JokerDot5 = true;
            DotManager.Instance.DotTrackEvent(nameof(FirebaseAnalyticsEvent.use_joker5));
        }
        NoviceDotManager.Instance.FirstDayUseJoker5AndStage15();
    }

    /// <summary>
    /// The total is read back after the add, so it includes the level being reported.
    /// </summary>
    private static int AddUses(GameBehaviorType booster, int uses)
    {
        PlayerDataEntity.Current.AddGameBehaviorData(booster, uses);
        return PlayerDataEntity.Current.GameBehaviorData[booster];
    }

    /// <summary>The figures of one level, gathered while it is played.</summary>
    public sealed class TGA_StageEnd
    {
        /// <summary>The <see cref="EEnd_type"/> as a number and, for a win or a lack of cards, "." and the cards left.</summary>
        public string end_type = "";
        public int streaks_complete;
        public int miss_solitaire;
        public int use_back;
        public int buy_back;
        public int use_cardIncrease;
        public int buy_cardIncrease;
        public int coin_cardincrease;
        public int use_joker;
        public int buy_joker;
        public int max_ComboCount;
        public int buy_back_coin;
        public int coin_joker;
        public int parts;
        public int Remaining_Cards;
        public int cardincrease_using_cards;
        public int cardincrease_usesucc;
        public int Joker_scene;
        public int Combo;
        public int Combo_aspect;
        public int score;
        public int score_RemainingCard;
        public int Streaksreward;
        public int Comboreward;
        public int Template_difficult;
        public int Overview;
        public int Template_ID;
        public int Actual_difficult;
        public int Joker_sceneNew;
        public int unremoved_cards;

        /// <summary>
        /// Remaining_Cards, unremoved_cards and Overview stay out, because ReportLevel decides them
        /// from the outcome. A new field is reported only once it has a line here.
        /// </summary>
        internal void CopyTo(Dictionary<string, object?> properties)
        {
            properties["end_type"] = end_type;
            properties["streaks_complete"] = streaks_complete;
            properties["miss_solitaire"] = miss_solitaire;
            properties["use_back"] = use_back;
            properties["buy_back"] = buy_back;
            properties["use_cardIncrease"] = use_cardIncrease;
            properties["buy_cardIncrease"] = buy_cardIncrease;
            properties["use_joker"] = use_joker;
            properties["buy_joker"] = buy_joker;
            properties["max_ComboCount"] = max_ComboCount;
            // The key differs from the field name, so the two can't be matched by name.
            properties["coin_back"] = buy_back_coin;
            properties["coin_cardincrease"] = coin_cardincrease;
            properties["coin_joker"] = coin_joker;
            properties["score"] = score;
            properties["Comboreward"] = Comboreward;
            properties["Streaksreward"] = Streaksreward;
            properties["score_RemainingCard"] = score_RemainingCard;
            properties["Combo"] = Combo;
            properties["parts"] = parts;
            properties["cardincrease_using_cards"] = cardincrease_using_cards;
            properties["cardincrease_usesucc"] = cardincrease_usesucc;
            properties["Joker_scene"] = Joker_scene;
            properties["Combo_aspect"] = Combo_aspect;
            properties["Template_difficult"] = Template_difficult;
            properties["Template_ID"] = Template_ID;
            properties["Actual_difficult"] = Actual_difficult;
            properties["Joker_sceneNew"] = Joker_sceneNew;
        }
    }
}
