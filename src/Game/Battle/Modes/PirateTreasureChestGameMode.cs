namespace Veltrane.Game.Battle;

/// <summary>The levels of the pirate's treasure hunt.</summary>
public class PirateTreasureChestGameMode : GameModeBase
{
    protected override string OwnBackground => base.OwnBackground is { Length: > 0 } own ? own : "LevelBG1";

    public override EGameMode GetGameModeType() => EGameMode.PirateTreasureChest;

    public override StartLevelInfo GetStartLevelInfo() =>
        new(StrUtil.GetText("START_LEVEL_TITLE"), Host?.LevelNumber ?? 1, isChalleng: false);

    /// <summary>A win has counted by now, and the next number with it.</summary>
    public override string GetShowStrStageId() => StrUtil.GetText("PIRATE_NAME");

    public override Item_position GetItem_positionByGameModule() => Item_position.activitystage;
}
