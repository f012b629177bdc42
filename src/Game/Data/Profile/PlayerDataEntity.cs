using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Game.Data;

/// <summary>
/// Everything about the player that has no entity of its own: login and day stamps, payment totals, one-shot flags,
/// activity counters, milestones and mail.
/// </summary>
public partial class PlayerDataEntity() : BaseEntity<PlayerDataEntity>(GameInterface.PlayerData)
{
    private const int HighestStake = 3;

    /// <summary>The stake multiplier. Other modes play at 1; setting one past the highest starts over at 1.</summary>
    [JsonIgnore]
    public int BattleDouble
    {
        get => GameDataCenter.CurGameMode == null || GameDataCenter.GameMode == EGameMode.Normal ? ChosenStake : 1;
        set
        {
            var stake = value is < 1 or > HighestStake ? 1 : value;
            if (stake == ChosenStake)
                return;
            ChosenStake = stake;
            EventListenerManager.Trigger(EGameEvet.UpdateBattleDouble);
        }
    }

    public bool GetPlayerPayState() => payCount > 0;

    public void AddPayCount()
    {
        payCount++;
        if (payCount is 2 or 3)
        {
            var milestone = payCount == 2 ? FirebaseAnalyticsEvent.pay2times : FirebaseAnalyticsEvent.pay3times;
            FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(milestone.ToString());
        }
        DebugEx.Log($"付费次数+1：{payCount}");
    }

    public void AddGameBehaviorData(GameBehaviorType gameBehaviorType, int count)
    {
        GameBehaviorData[gameBehaviorType] = GameBehaviorData.GetValueOrDefault(gameBehaviorType) + count;
        SetChange();
    }

    public override void CrossDayLocal() => LoginManager.CheckLocalDay();

    public void ClearStarRankBoxs() => StarRankBoxs = [];

    public void ClearGemRankBoxs() => GemRankBoxs = [];
}

/// <summary>The boosters whose uses are totalled for the analytics milestones.</summary>
public enum GameBehaviorType
{
    Add5,
    Joker,
}
