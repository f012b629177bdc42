namespace Veltrane.Game.Battle;

/// <summary>The boosters that the loaded level lets the player take along.</summary>
public static class BoosterOffer
{
    public const int Slots = 3;

    /// <summary>The item in a slot, or 0.</summary>
    public static int At(int slot) =>
        Math.Max(
            0,
            StageInfoC.GetDataById(GameDataCenter.OpenLevelID)?.CanUsePropID.ElementAtOrDefault(slot)?.skillID ?? 0
        );

    public static int PriceOf(int booster) =>
        (int)(GameDataCenter.ActiveMode.GetEnterGameCardPrice(booster) * LevelbetC.GetLetTypeValue(ELetType.Epropout));

    public static string IconOf(int booster) => $"ItemIcon/{ItemInfoC.GetItemIcon(booster)}";
}
