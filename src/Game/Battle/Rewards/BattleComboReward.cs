using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Game.Battle;

/// <summary>
/// Counts the streak as the HUD shows it, which starts again after each reward. It plays the streak's rising notes,
/// records the rewards that the HUD pays, and takes them back on an undo.
/// </summary>
public static class BattleComboReward
{
    /// <summary>The merges since the last draw or undo, which pick the note.</summary>
    private static int _allComboCount;

    /// <summary>One entry for each merge and each draw of the player's, newest last.</summary>
    public static List<BattleCobmInfo> ComboCount { get; } = [];
    public static List<ComboReward> ComboRewardStack { get; } = [];

    /// <summary>While reward cards fly, the level can be neither won nor undone.</summary>
    public static bool IsPlayingComboReward { get; set; }

    public static int CurComboCount => ComboCount.Peek()?.count ?? 0;

    public static void Init()
    {
        BattleCombo.Init();
        _allComboCount = 0;
        ComboCount.Clear();
        ComboRewardStack.Clear();
        IsPlayingComboReward = false;
        EventListenerManager.Register(EGameEvet.BattleUI_payComboReward, PayReward);
    }

    public static void TriggerCombo(CardTemplate card)
    {
        BattleCombo.TriggerCombo(card);
        ComboCount.Add(new() { card = card, count = CurComboCount + 1 });
        var note = _allComboCount++ % Math.Max(1, ConstConfig.mData.comboSoundEffectMaxNum) + 1;
        AudioManager.PlaySound($"effect_card_tripeaks{note}");
        Announce(EGameEvet.BattleUI_combo, CurComboCount);
    }

    public static void DealCombo(CardTemplate card)
    {
        BattleCombo.DealCombo(card);
        _allComboCount = 0;
        ComboCount.Add(new() { card = card });
        Announce(EGameEvet.BattleUI_comboBreak, 0);
    }

    public static void Undo()
    {
        BattleCombo.Undo();
        _allComboCount = 0;
        ComboCount.Pop()?.Book(-1);
        if (ComboRewardStack.Peek()?.ComboIndex == ComboCount.Count)
            TakeBack(ComboRewardStack.Pop()!);
        Announce(EGameEvet.BattleUI_comboUndo, CurComboCount);
    }

    /// <summary>Records a reward. The HUD has credited its coins already; its cards are dealt from here.</summary>
    public static void PayReward(object? sender, EventArgs? args)
    {
        if (args is not ComboReward reward)
            return;
        (reward.ComboIndex, reward.ComboCount) = (ComboCount.Count - 1, CurComboCount);
        ComboCount.Peek()?.count = 0;
        ComboRewardStack.Add(reward);
        Simulation.Current?.PayComboReward();

        // Coins can be earned while the cards of an earlier reward still fly.
        var dealsCards = reward is { ComboRewardType: ComboReward.CardType, Count: > 0 };
        IsPlayingComboReward |= dealsCards;
        if (IsPlayingComboReward && BattleCenter.GetOperationCardCount == 0)
            GameMain.Instance.Signal(EGameFsmState.StartComboReward);
        if (dealsCards)
            BattleCenter.AddComboCard(reward);
        else
            BattleCenter.TryGameOver();
    }

    /// <summary>The entry <paramref name="subN"/> places from the end, 1 being the newest; null before the first.</summary>
    public static BattleCobmInfo? GetComboInfo(int subN)
    {
        var index = ComboCount.Count - subN;
        if (index < ComboCount.Count)
            return ComboCount.ElementAtOrDefault(index);
        DebugEx.LogError($"没有查找到索引 {index}");
        return ComboCount.Peek();
    }

    public static int GetComboReward() => ComboRewardStack.Count;

    public static int GetCombCoin() =>
        ComboRewardStack.Where(reward => reward.ComboRewardType == ComboReward.CoinType).Sum(reward => reward.Coin);

    private static void TakeBack(ComboReward reward)
    {
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement7, -1);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyteComb, 0, -1);
        PassCheckMangr.passData.SetPassTaskInfo(EPassTaskType.EPTaskType4, -1);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.streaks_complete,
            new() { ["streaks_reward_undo"] = reward.SolitaireTaskRewardID }
        );
        Announce(EGameEvet.BattleUIComboRewardUndo, reward.SolitaireTaskRewardID);

        if (reward.ComboRewardType == ComboReward.CardType)
            BattleCenter.FieldDeal.TakeBackComboCards(reward);
        else
            LevelCoins.TakeBack(reward.Coin, Item_position.combo_coin);
        if (reward.starScore > 0)
            BattleStarScore.ChageComboRewardScore(-reward.starScore);
        BattleCenter.RefreshDeal();
    }

    private static void Announce(EGameEvet happening, int value) =>
        EventListenerManager.Trigger(happening, null, new EventInt(value));
}
