namespace Veltrane.Game.Battle;

/// <summary>Pays coins for every merge, the more the longer the streak. Award levels pay in their own way instead.</summary>
public static class BattleRewardCoin
{
    /// <summary>The coins that merges have paid in this level.</summary>
    public static int CurRewardCoin { get; private set; }

    /// <summary>Each merge's place in its streak, and 0 for each draw.</summary>
    public static List<int> ComboCountStack { get; } = [];

    public static void Init()
    {
        ComboCountStack.Clear();
        CurRewardCoin = 0;
    }

    public static void TriggerCombo()
    {
        if (AwardLevelManager.Instance.Enable)
            return;
        var before = ComboCountStack.Peek();
        ComboCountStack.Add(before + 1);
        var coins = GetComboCoin(before);
        CurRewardCoin += coins;
        LevelCoins.Earn(coins, Item_position.trigger_combo_coin);
    }

    public static void Break() => ComboCountStack.Add(0);

    public static void Undo()
    {
        if (AwardLevelManager.Instance.Enable || ComboCountStack.Pop() is not (> 0 and var place))
            return;
        var coins = GetComboCoin(place - 1);
        CurRewardCoin -= coins;
        LevelCoins.TakeBack(coins, Item_position.trigger_combo_coin);
    }

    /// <summary>The coins of a merge that follows <paramref name="c"/> others.</summary>
    public static int GetComboCoin(int c)
    {
        var constants = ConstConfig.mData;
        var entryPrice = GameDataCenter.StageInfoData?.challengeStartCoins ?? 0;
        var first =
            entryPrice < constants.benchmark
                ? constants.streaksBase
                : MathF.Ceiling((float)entryPrice / constants.benchmark * 2);
        return (int)(LevelbetC.GetLetTypeValue(ELetType.Ewin) * (first + c * constants.streaksPlus));
    }
}
