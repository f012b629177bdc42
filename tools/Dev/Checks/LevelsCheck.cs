/*
 * Judges the level files and the rows of stageInfo against each other. Run first reads the files
 * in the level folder and passes each to ProblemsOf, which joins the level rules with the tests of
 * its row and its difficulty templates; the level editor can call the same method. It then goes
 * through the rows, since a row may lack a file just as a file may lack a row. The tables must be
 * loaded before either pass.
 */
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
        // Level 1 serves only to learn the folder. Files in folders below it are not read, as
        // their own folder name differs.
        var folder = Path.GetDirectoryName(AssetPaths.Level("1"));
        foreach (var path in ShippedAssets.Paths.Where(path => Path.GetDirectoryName(path) == folder))
            CheckFile(findings, ShippedAssets.Load<TextAsset>(path)!);
        foreach (var id in StageInfoC.mDataTxt.Keys)
            CheckRow(findings, StageInfoC.GetDataById(id)!);
    }

    private static void CheckFile(Findings findings, TextAsset file)
    {
        // ProblemsOf is lazy, so its rules run inside this try as the loop asks for them. Only
        // JSON faults are caught here; any other exception leaves this check, and CheckCommand
        // records it as one finding.
        try
        {
            foreach (
                var problem in ProblemsOf(file.Name, JsonConvert.DeserializeObject<LevelGameData>(file.Text) ?? new())
            )
                findings.Add($"level {file.Name}", problem);
        }
        catch (JsonException fault)
        {
            findings.Add($"level {file.Name}", fault.Message);
        }
    }

    /// <summary>All that can be said of a level's file, here and in the level editor.</summary>
    public static IEnumerable<string> ProblemsOf(string name, LevelGameData level)
    {
        // Only names that are numbers need a row; a level with a word for a name is not looked up.
        if (int.TryParse(name, out var id) && !StageInfoC.mDataTxt.ContainsKey(id))
            yield return "the table stageInfo has no row for it, so no player can meet it";

        // The rules may remove broken ropes from the level, but no cards.
        foreach (var problem in LevelRules.ProblemsOf(name, level))
            yield return problem;
        // A level may have several templates, and each is compared with the cards of the same
        // level.
        foreach (var template in TemplatesOf(name))
        foreach (var fault in FaultsOf(template, level))
            yield return $"its difficulty template {template.id} {fault}";
    }

    /// <summary>
    /// Returns a finished list instead of yielding, because C# allows no yield return in a try
    /// block with a catch. Building the list inside the try also brings faults in the stored JSON
    /// to the catch.
    /// </summary>
    private static List<string> FaultsOf(FLevelGameDataVariant template, LevelGameData level)
    {
        try
        {
            // Both lists of the template name cards of the field by id. If they name 1, 2 and 9
            // and the level has 1 to 8, only 9 is reported, and only once, as Except drops
            // repeats.
            var faces = StoredJson.Read<LevelGameDataVariant>(template.cardData) ?? new();
            return
            [
                .. faces
                    .OData.Select(card => card.i)
                    .Concat(faces.AData.Select(card => card.i))
                    .Except(level.OpreationCardDatas.Select(card => card.CardIndexID))
                    .Select(missing => $"names the card {missing}, which it does not have"),
            ];
        }
        catch (JsonException fault)
        {
            return [$"is malformed: {fault.Message}"];
        }
    }

    private static void CheckRow(Findings findings, StageInfoData stage)
    {
        var where = $"table stageInfo, row {stage.id}";
        findings.RequireAsset(where, AssetPaths.Level($"{stage.id}"));
        // Prices of 100, 100, 200 pass, as equal steps are allowed. An empty list, a first price
        // of 0, and 100 followed by 50 all fail.
        findings.Require(
            IsPriced(stage.BackCoins, price => price.coin),
            where,
            "an undo has no price, or less than the one before"
        );
        findings.Require(
            IsPriced(stage.Extra, price => price.extra),
            where,
            "extra cards have no price, or less than the ones before"
        );
        findings.Require(
            stage is { wild: > 0, clearPropsCoins: > 0 },
            where,
            "a wild card or an obstacle remover has no price"
        );
        // A price of 0 is taken as no price, so each booster that the row allows must cost
        // something.
        foreach (
            var booster in stage.CanUsePropID.Where(booster =>
                StageInfoC.GetLevelItemCoin(stage.id, booster.skillID) == 0
            )
        )
            findings.Add(where, $"StarBoosterCoins has no price for the booster {booster.skillID}");
        findings.Require(stage.SolitaireTaskId.Count > 0, where, "there is no combo task");
        findings.Require(stage is { turnPro: > 0, solitairePro: > 0 }, where, "its faces hardly ever fit");
        findings.Require(
            stage is { dispersionDifficulty: <= HardestFaces, licensingDifficulty: <= HardestFaces },
            where,
            $"the difficulty of its faces runs from 1 to {HardestFaces}"
        );
        findings.Require(stage.CloseCoins.Count == StarGrades, where, "CloseCoins needs a range for each star");
        // A row without weights is not tested, whatever templates its level has.
        if (stage.TDP is { Count: > 0 } weights)
        {
            // Difficulties count from 1 and the weights from 0, so difficulty 2 reads the second
            // weight. A difficulty beyond the list, or below 1, finds no weight and is reported
            // instead of throwing.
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

    /// <summary>Whether there is a price for the first purchase, and no later one is cheaper.</summary>
    private static bool IsPriced<T>(List<T> purchases, Func<T, int> priceOf) =>
        purchases.Select(priceOf).ToList() is [> 0, ..] prices && prices.Order().SequenceEqual(prices);

    /// <summary>
    /// A level without an entry in StagePokerDataGroup has no templates, which is no fault, so the
    /// callers' loops simply do nothing.
    /// </summary>
    private static IEnumerable<FLevelGameDataVariant> TemplatesOf(string level) =>
        StagePokerDataGroup.ResolveData(level) is { path: var path }
            ? ReadForm.ReadConfigEditorByFilePath<FLevelGameDataVariant>(path).Values
            : [];
}
