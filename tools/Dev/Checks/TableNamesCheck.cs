/*
 * Checks the cells of the shipped tables against the things they refer to. Run holds a list of
 * rules, in which a pattern over "table.column" picks the columns and a delegate checks one cell.
 * It then walks the assets under "/Form/", and for a column applies the rules that match it to the
 * cells that are not empty. The local functions at the end adapt cells that hold lists, stems or
 * mixed values to the simple checks of Findings.
 */
using System.Text.RegularExpressions;
using Veltrane.ContentBuild.Tables;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Every table is one that the game reads, and the texts, sounds, templates, sprites and rewards that its cells name exist.</summary>
public sealed class TableNamesCheck : IContentCheck
{
    /// <summary>
    /// The rules do not exclude one another: the second matches any column, so a cell may pass
    /// through several. Case counts in the patterns, and a lookbehind such as (?&lt;!^CloudMessage)
    /// exempts the columns of one table.
    /// </summary>
    public void Run(Findings findings)
    {
        // Patterns of "table.column".
        (string Columns, Action<string, string> Require)[] rules =
        [
            (@"(?<!^CloudMessage)\.[a-z]\w*Key$", findings.RequireText),
            (@"\.", RequireTextWord),
            (@"\.[a-z]\w*Sound$", findings.RequireSound),
            (
                @"\.(prefab|cardback\d?|(turn|cast|fly|hit|collect)Effect|startEff|effFileName1|activityPanelName|cardface|sceneBk|btnFile|(?<!^QueueWindow.)uiFileName)$",
                findings.RequireTemplate
            ),
            (@"^(GameTheme\.levelBg|ChallengeInfo\.uiBk)$", findings.RequireTemplate),
            (@"^(additionalEffect|sceneProps)\.specialParameter$", RequireTemplates),
            (@"\.guidId$", RequireRows(GuideInfoC.Infos, "guide")),
            (@"^(guideForm\.firstID|guideLibraryForm\.nextID)$", RequireRows(GuideLibrary.Infos, "step")),
            (@"^SurpriseCard\.additionalEffect$", RequireRows(AdditionalEffectC.Infos, "effect")),
            (@"\.(BuyItems\d?|buyItemId|vipBuy|payId|payThreeId)$", RequireRows(GameActivityItemInfoC.Infos, "offer")),
            (@"^skillInfo\.valueID$", RequireRows(BulletInfoC.Infos, "bullet")),
            (@"^cardInfo\.value$", RequireRows(SkillInfoC.Infos, "skill")),
            (@"^ItemInfo\.Talent$", RequireRows(TalentConfigC.Infos, "perk")),
            (@"^bulletInfo\.valueID$", RequireRows(CardInfoC.Infos, "card")),
            (@"^stageInfo\.SolitaireTaskId$", RequireRows(SolitaireTaskRewardC.Infos, "combo task")),
            (@"^stageInfo\.challengeTaskId$", RequireRows(ChallengeTaskC.Infos, "challenge task")),
            (@"^stageInfo\.hardInitID$", RequireRows(DifficultyScoreC.Infos, "difficulty")),
            (@"^stageInfo\.(CanUsePropID|StarBoosterCoins|Unlocklevel)$", RequireRows(ItemInfoC.Infos, "item")),
            (
                @"(?<!^GameTheme)\.(icon|[a-z]\w*(Icon|Picture|UiName\d?)|(close|open|slider)Box|pic|bg)$",
                findings.RequireSprite
            ),
            (@"^GameTheme\.comb3?RewardIcon$", RequireSpriteForEachBet),
            (@"(?<!^rv_Coin)\.(([A-Z]\w*)?Rewards?\d?|Items)$", RequireRows(ItemInfoC.Infos, "item")),
        ];

        // The tables are found by their folder and not by the game's list, which is how one that
        // the game does not read comes to light.
        foreach (var path in ShippedAssets.Paths.Where(path => path.Contains("/Form/")))
        {
            var asset = ShippedAssets.Load<TextAsset>(path)!;
            // An unknown table is only reported; its cells are still checked below.
            findings.Require(
                FormManager.FormNames.Contains(asset.Name),
                $"table {asset.Name}",
                "the game reads no such table"
            );
            var table = Sheet.Parse(asset.Name, asset.Text);
            // Empty cells are dropped here, so a rule can count on some text. The row's first cell
            // serves as its label in the findings.
            foreach (var column in table.Header)
            foreach (var rule in rules.Where(rule => Regex.IsMatch($"{asset.Name}.{column}", rule.Columns)))
            foreach (var row in table.Rows.Where(row => table.Cell(row, column) != ""))
                rule.Require($"table {asset.Name}, row {row.Cells[0]}", table.Cell(row, column));
        }

        // A whole cell of capitals with an underscore, as in the source.
        void RequireTextWord(string where, string cell)
        {
            // "PART_ONE" is taken for a text key, "PARTONE" and "see PART_ONE" are not. This rule
            // runs on any column, so the pattern has to be this narrow.
            if (Regex.IsMatch(cell, "^[A-Z][A-Z0-9]*(_[A-Z0-9]+)+$"))
                findings.RequireText(where, cell);
        }

        // Among numbers, whatever starts with a letter is a template.
        void RequireTemplates(string where, string parameters)
        {
            // Of "3;Fx_Bomb;7" only "Fx_Bomb" is looked up.
            foreach (var name in parameters.Split(';').Where(entry => entry != "" && char.IsLetter(entry[0])))
                findings.RequireTemplate(where, name);
        }

        // One id or a list of them, each perhaps with its number. 0 and -1 stand for none.
        Action<string, string> RequireRows<TRow>(Dictionary<int, TRow> rows, string kind) =>
            (where, list) =>
            {
                // "12,3;0" asks for row 12 and lets 0 pass; the part after the comma is not looked
                // at. An entry has to start with a whole number, since int.Parse throws on
                // anything else.
                foreach (var entry in list.Split(';', StringSplitOptions.RemoveEmptyEntries))
                    findings.Require(
                        int.Parse(entry.Split(',')[0]) is var id && (id is 0 or -1 || rows.ContainsKey(id)),
                        where,
                        $"there is no {kind} for {entry}"
                    );
            };

        void RequireSpriteForEachBet(string where, string stem)
        {
            // The cell holds only the start of the name: "coin" with the bets 1 and 5 asks for
            // "Theme/coin1" and "Theme/coin5".
            foreach (var bet in LevelbetC.Infos.Keys)
                findings.RequireSprite(where, $"Theme/{stem}{bet}");
        }
    }
}
