/*
 * Pictures small activity windows by opening them by name instead of playing up to them. Each
 * [Shot] method first calls Start, which loads a save, schedules the activities and goes home, so
 * that the activity systems can be looked up by id. The static Snap then clears the screen, opens
 * a panel with its parameters, waits and takes the picture. The local functions Remind, Introduce
 * and Board add what their kind of window needs. A new window usually takes one more line in the
 * matching method.
 */
using Veltrane.Dev.Bench;
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The reminders, boards and other small windows of the activities that their own scripts do not come across.</summary>
internal static class ReminderShots
{
    /// <summary>
    /// Passed to GoHome and again as the last parameter of the three offer tips, so the tips are
    /// given the same number the player went home with.
    /// </summary>
    private const int PastEveryUnlock = 97;

    [Shot]
    private static void Reminders(Player player)
    {
        Start(player);
        Remind("remind-blind-box", "BlindBoxActivityOpenRemind", EGameActivityId.BlindBox);
        Remind("remind-blind-box-steps", "NewBlindBoxActivityTripleGuide", EGameActivityId.BlindBox);
        Remind("remind-blind-box-last-day", "NewBlindBoxActivityWithin24Hours", EGameActivityId.BlindBox);
        Remind("remind-card-table", "CollectCardActivityOpenRemind", EGameActivityId.CollectCard);
        Remind("remind-jigsaw", "JigsawPuzzleActivityOpenRemind", EGameActivityId.NewJigsawPuzzle);
        Remind("remind-jigsaw-steps", "UIJigsawPuzzleActivityTripleGuide", EGameActivityId.NewJigsawPuzzle);
        Remind("remind-jigsaw-last-day", "JigsawPizzleActivityWithin24Hours", EGameActivityId.NewJigsawPuzzle);
        Remind("remind-octopus-puzzle", "ZhangYuPinTuActivityOpenRemind", EGameActivityId.NewJigsawPuzzle);
        Remind("remind-social-dice", "SocialDiceActivityOpenRemind", EGameActivityId.SocialDice);

        // The system is looked up at each call and becomes the panel's single parameter. A lookup
        // that gives null still passes one parameter, holding null, because its type is not an
        // array.
        void Remind(string picture, string panel, EGameActivityId id) =>
            Snap(player, picture, panel, GameActivitySystemManager.GetSystem<BaseGameActivitySystem>(id));
    }

    /// <summary>What activities say in their shows of a level, when their entrances have not been pointed out yet.</summary>
    [Shot]
    private static void Introductions(Player player)
    {
        Start(player);
        // The same 7 is handed to the leftover cards panel below, so the stored count and the
        // number shown agree; change them together.
        PlayerItemManager.SetChangeItemCount(commonRewardType.openCardCount, 7);
        Introduce("introduction-leftover-cards", "OpenCardAddCardPanel", EGameActivityId.OpenCard, it => [7, it]);
        Introduce("introduction-win-streak", "ContinuousWinReward", EGameActivityId.ContinuousWin, it => [it, null]);
        Introduce(
            "introduction-start-boxes",
            "UIChristmasCardGameStartActivityPanel",
            EGameActivityId.CardGameStart,
            it => [it.ActivityId]
        );

        // The parameters come as a function because the system is known only after the lookup in
        // here. For the win streak, for example, it => [it, null] gives two parameters, the second
        // of them null.
        void Introduce(
            string picture,
            string panel,
            EGameActivityId id,
            Func<BaseGameActivitySystem, object?[]> parameters
        )
        {
            var activity = GameActivitySystemManager.GetSystem<BaseGameActivitySystem>(id)!;
            // Has to come before the panel opens: the activity's guide is marked as not yet given,
            // which is the state this picture is about.
            PlayerGuideDataEntity.Current.ClearDataByID(activity.FGameActivityData.guidId);
            // The array from parameters is taken as the whole parameter list and not wrapped in
            // another one, so a one-element array reaches the panel as one parameter.
            Snap(player, picture, panel, parameters(activity));
        }
    }

    [Shot]
    private static void Windows(Player player)
    {
        Start(player);
        Snap(player, "piggy-bank-ongoing", "StorageCoinOngoingPanel");
        PlayerItemManager.SetChangeItemCount(commonRewardType.openCardCount, 7);
        Snap(
            player,
            "leftover-cards",
            "OpenCardAddCardPanel",
            7,
            GameActivitySystemManager.GetSystem<BaseGameActivitySystem>(EGameActivityId.OpenCard)
        );
        // The leading null is a parameter in its own right: the panel receives two values, null
        // and the number of the reward type.
        Snap(player, "streak-tokens-leave", "ContinuousWinActivityExit", null, (int)commonRewardType.bingoball);
        // The award is built around a reward that is first recorded as owed, here 3000 coins, so
        // opening this window also touches the player's owed rewards.
        Snap(
            player,
            "open-card-rank-chests",
            "OpenCardRankRewardPanel",
            new RankChestWindow.Award(OwedRewards.Owe(new GeneralItemData(commonRewardType.coin, 3000)), 2, default)
        );
        Snap(player, "wheel-offer-first", "UITurntable299Panel");
        Snap(player, "wheel-offer", "UITurntable599Panel");
        Snap(player, "offer-treasure-tip", "HaiDiBaoZangPinTuGiftBuyTip", 1, PastEveryUnlock);
        Snap(player, "offer-mermaid-tip", "MeiRenYuPinTuGiftBuyTip", 1, PastEveryUnlock);
        Snap(player, "offer-octopus-tip", "ZhangYuPinTuGiftBuyTip", 1, PastEveryUnlock);
        Board("linlink-board-of-ranks", "LinlinkRankPanel", ERankingType.Linlink);
        Board("roulette-board-of-ranks", "UIRouletteRankingPanel", ERankingType.Roulette);
        Snap(player, "activity-over-worded", "UIGeneralActivityOverWithStrPanel", "GIFT_CARD_END_TIP", null);

        // Boards do not go through Snap, because they open by way of Leaderboards.Open and need
        // scores beforehand. They also get 2.5 seconds to settle, against 1.4 for the other
        // windows.
        void Board(string picture, string panel, ERankingType kind)
        {
            player.DropPopups();
            player.ScoreUpTo(kind, 6);
            Leaderboards.Open(kind, panel);
            player.Wait(2.5f);
            player.Snap(picture);
        }
    }

    /// <summary>
    /// The order matters: the save comes first, the schedule is laid over it, and only then does
    /// the home screen appear with the activities in place.
    /// </summary>
    private static void Start(Player player)
    {
        player.LoadSave();
        ActivityTour.ScheduleAll(player);
        player.GoHome(PastEveryUnlock);
    }

    /// <summary>
    /// Leaves the window open after the picture; the next call clears it away, so the last one of a
    /// script stays up.
    /// </summary>
    private static void Snap(Player player, string picture, string panel, params object?[] param)
    {
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(panel, param);
        player.Wait(1.4f);
        player.Snap(picture);
    }
}
