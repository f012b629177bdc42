/*
 * Plays the map's levels, and decides which level file stands in for the chosen one. GetStageID
 * tries candidate names in order and takes the first that exists as an asset: first-visit names,
 * then, after reading the plain level, names for what that level contains. The candidates are
 * produced lazily, so later checks run only if the earlier names are not shipped. With none found,
 * or an unreadable level, the plain level number is used.
 */
using Veltrane.Game.Map;
using static Veltrane.Game.Battle.pkUIStartGamePanel;

namespace Veltrane.Game.Battle;

/// <summary>The levels of the map. The first meeting with something new is played on a tutorial level in their place.</summary>
public class NormalGameMode : GameModeBase
{
    private const int DefaultBackground = 5;
    private const int GuideStageMove = 20;

    /// <summary>
    /// With no level shown on the map the name is LevelBG5.
    /// </summary>
    protected override string OwnBackground =>
        $"LevelBG{(MapLevelController.Instance.GetShowInfo() is { } shown ? LevelBGC.GetLevelBgID(shown.levelId) : DefaultBackground)}";

    public override EGameMode GetGameModeType() => EGameMode.Normal;

    public override string GetShowStrStageId() => StrUtil.GetText("STAGE_TITLT", $"{LevelId}");

    public override StartLevelInfo GetStartLevelInfo() =>
        new(StrUtil.GetText("START_LEVEL_TITLE"), LevelId, isChalleng: false);

    public override Item_position GetItem_positionByGameModule() => Item_position.stage;

    public override void OpenStagePanel(PanelShowType showType, EPageType ePageType)
    {
        // Must come first: LevelId reads this value, so the check below then concerns the level
        // shown on the map.
        GameDataCenter.GameStageLevelID = MapLevelController.Instance.GetShowInfo()?.levelId ?? LevelId;
        if (StageInfoC.GetDataById(LevelId) is { CanUsePropID.Count: > 0 })
            base.OpenStagePanel(showType, ePageType);
        else
            OpenPanelMangr.OpenGuideStartGamePanel(ePageType);
    }

    public override void NextBattle()
    {
        // Up to and including openStartItemLevel, the next level starts without a start panel.
        if (LevelId > Config.Instance.openStartItemLevel)
            base.NextBattle();
        else
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.NextLevel);
    }

    public override void GetStageID(Action<string>? callback)
    {
        var plain = $"{LevelId}";
        // A simulation gets the plain level, whatever the player has yet to learn.
        if (Simulation.IsEnable)
            callback?.Invoke(plain);
        else if (FirstVisitStages().FirstOrDefault(IsShipped) is { } special)
            callback?.Invoke(special);
        else
            ReadStage(
                plain,
                level =>
                    callback?.Invoke(level == null ? plain : TutorialStages(level).FirstOrDefault(IsShipped) ?? plain)
            );
    }

    private static bool IsShipped(string stageId) => AssetManager.Instance.IsExitAsset(AssetPaths.Level(stageId));

    /// <summary>
    /// A null or zero id means there is no lesson; null fails the comparison, so Value is read only
    /// when there is one.
    /// </summary>
    private static bool IsUntaught(int? guideId) => guideId > 0 && !CurrentPlayer.HasFinishedGuide(guideId.Value);

    /// <summary>Whether a booster's first use gets its lesson, where an item that clears obstacles would find none.</summary>
    private static bool IsTaughtWith(int booster) =>
        GameDataCenter.StareSkillList.Contains(booster)
        && PlayerItemManager.CheckPlayerLevelUnLockItemState(booster)
        && !GameDataCenter.StareSkillList.Exists(BoosterOffer.IsClearingItem);

    private static IEnumerable<string> FirstVisitStages()
    {
        // A level that already has stars gets neither name. One played before without earning a
        // star gets only the noob name, as its PlayCount is above 0.
        if (GameDataCenter.StarsOfLevel > 0)
            yield break;
        yield return $"noob_{LevelId}";
        if (MapDataEntity.Current.MapDatas.GetValueOrDefault(LevelId) is null or { PlayCount: 0 })
            yield return $"award_{LevelId}";
    }

    /// <summary>The tutorial levels for whatever is new to the player in this one, the most urgent first.</summary>
    private static IEnumerable<string> TutorialStages(LevelGameData level)
    {
        var cards = level.OpreationCardDatas;
        // Repeated effects yield the same name again, which changes nothing, as the caller stops
        // at the first shipped one.
        foreach (
            var effect in cards
                .Select(card => card.AdditionalEffectID)
                .Where(effect => effect != AdditionalEffectID.Non)
        )
        {
            if (IsUntaught(AdditionalEffectC.GetDataByID(effect)?.guidId))
                yield return $"addeff_{(int)effect}";
        }
        foreach (
            var prop in level.ScenePropsData.Select(prop => prop.ScenePropsId).Where(prop => prop != ScenePropsType.Non)
        )
        {
            if (IsUntaught(ScenePropsC.GetDataByID(prop)?.guidId))
                yield return $"sceneprop_{(int)prop}";
        }

        // Unlike the lessons above, this one has its guide id fixed in code and not read from a
        // table.
        if (level.MoveType != LevelMoveType.Fixed && IsUntaught(GuideStageMove))
            yield return "leftmove";
        // EnterBattle empties StareSkillList, so an entry without a start panel brings up neither
        // booster lesson.
        if (!PlayerDataEntity.Current.IsUseChuiFengCard && IsTaughtWith((int)commonRewardType.Hurricane))
            yield return "startprops_1";
        if (!PlayerDataEntity.Current.IsUseKingReplaceCard && IsTaughtWith((int)commonRewardType.bigBossCard))
            yield return "startprops_2";
        if (cards.Exists(card => card.IsBig))
            yield return "bigpoker";
        if (cards.Exists(card => card.connectCardIds.Count > 0))
            yield return "connectpoker";
    }
}
