/*
 * Turns the distance between the current map level and the level of the last purchase into a
 * bonus. Init registers the purchase handler, which records the level; InitProbability then
 * recomputes the bonus for each play, and OperationCardProbability adds it to its base chance.
 */
namespace Veltrane.Game.Battle;

/// <summary>Makes the few map levels that follow a purchase a little kinder.</summary>
public static class OperationVipProbabilityCompensation
{
    private const int NeverPaid = -1;

    /// <summary>The bonus of the current play, in percentage points.</summary>
    public static int Probability { get; private set; }

    public static void Init()
    {
        if (!PlayerDataEntity.Current.GetPlayerPayState())
            PlayerDataEntity.Current.PayMaxStageId = NeverPaid;
        EventListenerManager.Register(EGameEvet.BuyFinish, OnPurchase);
    }

    public static void InitProbability()
    {
        // Cleared first, so that each early return below leaves no bonus.
        Probability = 0;
        var mapLevel = MapDataEntity.Current.LevelID;
        var paidAt = PlayerDataEntity.Current.PayMaxStageId;
        if (GameDataCenter.GameStageLevelID != mapLevel || paidAt == NeverPaid)
            return;
        // The distance is a row index: paid at level 20, level 22 takes the third row. A negative
        // or too large index yields null.
        if (OperatingProbabilityC.GetDataList().ElementAtOrDefault(mapLevel - paidAt) is not { } row)
            return;

        Probability = row.probability;
        TGATrackManager.TGATrackEvent(ETGAEvent.operating_probability, new() { ["probability_level"] = row.id });
    }

    private static void OnPurchase(object? sender, EventArgs? args) =>
        PlayerDataEntity.Current.PayMaxStageId = MapDataEntity.Current.LevelID;
}
