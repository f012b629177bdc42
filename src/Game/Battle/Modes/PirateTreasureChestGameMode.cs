namespace Veltrane.Game.Battle;

/// <summary>The levels of the pirate's treasure hunt.</summary>
public sealed class PirateTreasureChestGameMode : GameModeBase
{
    // Pending: pirate chest (the activity's own levelBg comes first)
    protected override string OwnBackground => "LevelBG1";

    public override EGameMode GetGameModeType() => EGameMode.PirateTreasureChest;

    public override StartLevelInfo GetStartLevelInfo() =>
        new(
            StrUtil.GetText("START_LEVEL_TITLE"),
            AdvancedChallengeEntity.Current.OpenLevelIndex + 1,
            isChalleng: false
        );

    public override Item_position GetItem_positionByGameModule() => Item_position.activitystage;
}
