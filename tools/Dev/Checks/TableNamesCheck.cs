using System.Text.RegularExpressions;
using Veltrane.ContentBuild.Tables;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Every table is one that the game reads, and the texts, sounds, templates, sprites and rewards that its cells name exist.</summary>
public sealed class TableNamesCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        // Patterns of "table.column".
        (string Columns, Action<string, string> Require)[] rules =
        [
            (@"(?<!^CloudMessage)\.[a-z]\w*Key$", findings.RequireText),
            (@"\.", RequireTextWord),
            (@"\.[a-z]\w*Sound$", findings.RequireSound),
            (
                @"\.(prefab|cardback\d?|(turn|cast|fly|hit|collect)Effect|startEff|effFileName1|activityPanelName)$",
                findings.RequireTemplate
            ),
            (@"^(GameTheme\.levelBg|ChallengeInfo\.uiBk)$", findings.RequireTemplate),
            (@"^(additionalEffect|sceneProps)\.specialParameter$", RequireTemplates),
            (@"\.guidId$", RequireGuide),
            (
                @"(?<!^GameTheme)\.(icon|[a-z]\w*(Icon|Picture|UiName\d?)|(close|open|slider)Box|pic|bg)$",
                findings.RequireSprite
            ),
            (@"^GameTheme\.comb3?RewardIcon$", RequireSpriteForEachBet),
            (@"(?<!^rv_Coin)\.(([A-Z]\w*)?Rewards?\d?|Items)$", RequireItems),
        ];

        foreach (var path in ShippedAssets.Paths.Where(path => path.Contains("/Form/")))
        {
            var asset = ShippedAssets.Load<TextAsset>(path)!;
            findings.Require(
                FormManager.FormNames.Contains(asset.Name),
                $"table {asset.Name}",
                "the game reads no such table"
            );
            var table = Sheet.Parse(asset.Name, asset.Text);
            foreach (var column in table.Header)
            foreach (var rule in rules.Where(rule => Regex.IsMatch($"{asset.Name}.{column}", rule.Columns)))
            foreach (var row in table.Rows.Where(row => table.Cell(row, column) != ""))
                rule.Require($"table {asset.Name}, row {row.Cells[0]}", table.Cell(row, column));
        }

        // A whole cell of capitals with an underscore, as in the source.
        void RequireTextWord(string where, string cell)
        {
            if (Regex.IsMatch(cell, "^[A-Z][A-Z0-9]*(_[A-Z0-9]+)+$"))
                findings.RequireText(where, cell);
        }

        // Among numbers, whatever starts with a letter is a template.
        void RequireTemplates(string where, string parameters)
        {
            foreach (var name in parameters.Split(';').Where(entry => entry != "" && char.IsLetter(entry[0])))
                findings.RequireTemplate(where, name);
        }

        void RequireGuide(string where, string id) =>
            findings.Require(
                id == "0" || GuideInfoC.Infos.ContainsKey(int.Parse(id)),
                where,
                $"there is no guide {id}"
            );

        void RequireItems(string where, string list)
        {
            foreach (var entry in list.Split(';', StringSplitOptions.RemoveEmptyEntries))
                findings.Require(
                    ItemInfoC.Infos.ContainsKey(int.Parse(entry.Split(',')[0])),
                    where,
                    $"there is no item for {entry}"
                );
        }

        void RequireSpriteForEachBet(string where, string stem)
        {
            foreach (var bet in LevelbetC.Infos.Keys)
                findings.RequireSprite(where, $"Theme/{stem}{bet}");
        }
    }
}
