namespace Veltrane.Game.Battle;

/// <summary>The boosters that the player may take along into the loaded level.</summary>
public static class BoosterOffer
{
    public const int Slots = 3;

    private static List<StartSkillID> Listed => StageInfoC.GetDataById(GameDataCenter.OpenLevelID)?.CanUsePropID ?? [];

    /// <summary>The item in a slot, or 0.</summary>
    public static int At(int slot) =>
        Listed.ElementAtOrDefault(slot) is { skillID: > 0 and var booster } && Helps(booster) ? booster : 0;

    /// <summary>
    /// Whether a booster does something on the table that is dealt. A first visit may deal another than the level's own,
    /// which lacks what a clearing item is listed for. The hurricane is listed wherever it finds enough open cards.
    /// </summary>
    public static bool Helps(int booster) =>
        booster == (int)commonRewardType.Hurricane
            ? Listed.Exists(listed => listed.skillID == booster)
            : !IsClearingItem(booster) || HasObstacleFor(ItemInfoC.GetDataByID(booster)!.value);

    public static bool IsClearingItem(int booster) =>
        ItemInfoC.GetDataByID(booster) is { itemType: (int)EItemType.Buff };

    public static int PriceOf(int booster) =>
        (int)(GameDataCenter.ActiveMode.GetEnterGameCardPrice(booster) * LevelbetC.GetLetTypeValue(ELetType.Epropout));

    public static string IconOf(int booster) => $"ItemIcon/{ItemInfoC.GetItemIcon(booster)}";

    private static bool HasObstacleFor(int buff)
    {
        return GameDataCenter.LevelGameData is { } level
            && (
                level.OpreationCardDatas.Exists(card => Clears((int)card.AdditionalEffectID))
                || level.ScenePropsData.Exists(prop => prop.ScenePropsId == ScenePropsType.AreaLock)
                    && Clears(SceneAreaLockController.Debuff)
            );

        bool Clears(int obstacle) => BuffInfoC.CheckItemContainsDeBuffId(buff, obstacle);
    }
}
