using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Every level file keeps the <see cref="LevelRules"/>, and every stage row can be played and paid.</summary>
public sealed class LevelsCheck : IContentCheck
{
    private const int StarGrades = 3;
    private const int HardestFaces = 5;

    public void Run(Findings findings)
    {
        var folder = Path.GetDirectoryName(AssetPaths.Level("1"));
        foreach (var path in ShippedAssets.Paths.Where(path => Path.GetDirectoryName(path) == folder))
            CheckFile(findings, ShippedAssets.Load<TextAsset>(path)!);
        foreach (var id in StageInfoC.mDataTxt.Keys)
            CheckRow(findings, StageInfoC.GetDataById(id)!);
    }

    private static void CheckFile(Findings findings, TextAsset file)
    {
        findings.Require(
            !int.TryParse(file.Name, out var id) || StageInfoC.mDataTxt.ContainsKey(id),
            $"level {file.Name}",
            "the table stageInfo has no row for it, so no player can meet it"
        );
        try
        {
            var level = JsonConvert.DeserializeObject<LevelGameData>(file.Text) ?? new();
            foreach (var problem in LevelRules.ProblemsOf(file.Name, level))
                findings.Add($"level {file.Name}", problem);
            foreach (var template in TemplatesOf(file.Name))
            foreach (var missing in MissingCards(template, level))
                findings.Add(
                    $"level {file.Name}",
                    $"its difficulty template {template.id} names the card {missing}, which it does not have"
                );
        }
        catch (JsonException fault)
        {
            findings.Add($"level {file.Name}", fault.Message);
        }
    }

    /// <exception cref="JsonException">The template is malformed.</exception>
    private static IEnumerable<int> MissingCards(FLevelGameDataVariant template, LevelGameData level)
    {
        var faces = StoredJson.Read<LevelGameDataVariant>(template.cardData) ?? new();
        return faces
            .OData.Select(card => card.i)
            .Concat(faces.AData.Select(card => card.i))
            .Except(level.OpreationCardDatas.Select(card => card.CardIndexID));
    }

    private static void CheckRow(Findings findings, StageInfoData stage)
    {
        var where = $"table stageInfo, row {stage.id}";
        findings.RequireAsset(where, AssetPaths.Level($"{stage.id}"));
        findings.Require(stage.BackCoins.Count > 0, where, "undo has no price");
        findings.Require(stage.Extra.Count > 0, where, "extra cards have no price");
        findings.Require(stage.SolitaireTaskId.Count > 0, where, "there is no combo task");
        findings.Require(stage is { turnPro: > 0, solitairePro: > 0 }, where, "its faces hardly ever fit");
        findings.Require(
            stage is { dispersionDifficulty: <= HardestFaces, licensingDifficulty: <= HardestFaces },
            where,
            $"the difficulty of its faces runs from 1 to {HardestFaces}"
        );
        findings.Require(stage.CloseCoins.Count == StarGrades, where, "CloseCoins needs a range for each star");
        if (stage.TDP is { Count: > 0 } weights)
        {
            foreach (var difficulty in TemplatesOf($"{stage.id}").Select(template => template.difficulty).Distinct())
                findings.Require(
                    weights.ElementAtOrDefault(difficulty - 1)?.Value > 0,
                    where,
                    $"TDP has no weight for its templates of difficulty {difficulty}"
                );
        }
        foreach (var rule in stage.SpecialProbability)
            findings.Require(SpecialProbabilityC.Infos.ContainsKey(rule.Value), where, $"no special rule {rule.Value}");
    }

    private static IEnumerable<FLevelGameDataVariant> TemplatesOf(string level) =>
        StagePokerDataGroup.ResolveData(level) is { path: var path }
            ? ReadForm.ReadConfigEditorByFilePath<FLevelGameDataVariant>(path).Values
            : [];
}
