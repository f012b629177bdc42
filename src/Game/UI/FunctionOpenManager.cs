using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Game.UI;

/// <summary>Answers which features the player has unlocked.</summary>
public sealed class FunctionOpenManager : DravikSingletion<FunctionOpenManager>
{
    private const int ByMapLevel = 1;
    private const int ByVipPoints = 2;

    /// <summary>A feature that is once found open is saved as such, whatever the table says later.</summary>
    public bool GetIsOpenFunction(FunctionOpenID funOpenId)
    {
        var user = UserDataEntity.Current;
        if (user.OpenModel.Contains(funOpenId))
            return true;

        if (!IsReached(FunctionOpenC.GetDataByID((int)funOpenId)))
            return false;

        user.OpenModel = [.. user.OpenModel, funOpenId];
        return true;
    }

    /// <summary>Whether a higher bet may be offered. When no running activity allows one, the saved bet drops to 1.</summary>
    public bool IsOpenBattleDouble()
    {
        if (GameDataCenter.GameMode != EGameMode.Normal)
            return false;

        if (
            GameActivityC
                .GetDataList()
                .Exists(row => row.openDouble == 1 && GameActivitySystemManager.GetSystem(row.id)?.CheckOpen() == true)
        )
            return true;

        PlayerDataEntity.Current.BattleDouble = 1;
        return false;
    }

    private static bool IsReached(FunctionOpenData? rule) =>
        rule?.function_type switch
        {
            ByMapLevel => MapDataEntity.Current.LevelID >= rule.function_inf,
            ByVipPoints => PlayerItemManager.GetItemCount(commonRewardType.vipValue) >= rule.function_inf,
            _ => true,
        };
}
