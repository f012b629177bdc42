/*
 * Looks up the multipliers of a bet level. GetLetTypeValue finds the row for the player's current
 * level and leaves the choice of the field to FLevelbetData.Multiplier. A missing row and an
 * unlisted type both give 1, which leaves a multiplied price as it was.
 */
namespace Veltrane.Game.Battle;

/// <summary>The multipliers of each bet level.</summary>
[Form("levelbet")]
public sealed class LevelbetC : Table<LevelbetC, FLevelbetData>
{
    public static FLevelbetData? GetDataByBet(int id) => GetDataByID(id);

    /// <summary>A multiplier of the player's current bet level; 1 when there is none.</summary>
    public static float GetLetTypeValue(ELetType eLetType) =>
        GetDataByID(CurrentPlayer.BetLevel)?.Multiplier(eLetType) ?? 1;

    /// <summary>
    /// The cast does not check the number: 9, for one, reaches the default arm of Multiplier and
    /// gives 1.
    /// </summary>
    public static float GetLetTypeValue(int eLetType) => GetLetTypeValue((ELetType)eLetType);
}

/// <summary>One bet level.</summary>
public sealed class FLevelbetData
{
    public int id;
    public int bet;
    public float ticket;
    public float propout;
    public float propin;
    public float win;
    public float card;
    public float combo;
    public float collection;

    public float Multiplier(ELetType type) =>
        type switch
        {
            ELetType.Ebet => bet,
            ELetType.Eticket => ticket,
            ELetType.Epropout => propout,
            ELetType.Epropin => propin,
            ELetType.Ewin => win,
            ELetType.Ecard => card,
            ELetType.Ecombo => combo,
            ELetType.EmasterCollection => collection,
            _ => 1,
        };
}
