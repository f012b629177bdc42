/*
 * Feeds the content checks small faults and compares what they report. Each check writes to a
 * Findings, whose Problems begin with a place, such as a file and line, followed by the reason.
 * The faults are put into a source text, into the lines of a table or into rows already loaded, so
 * no content file is changed. TextsCheck.Fault stands apart: it returns its finding, or null for a
 * sound translation.
 */
using Veltrane.Dev.Checks;
using Veltrane.Dev.Support;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Dev;

public class ContentCheckTests : WorldTest
{
    [Isolated]
    public void Names_written_in_the_source_must_exist()
    {
        // Names that exist, a name put together at run time, a path given to Child, the line
        // marked "Not a key" and the index into UI must all stay unreported. The other names don't
        // exist and must each be found.
        const string source = """
            AudioManager.PlaySound("uiClickButton"); Kit.Picture("Icons/Coin"); Kit.Body("KIT_TAP_TO_CONTINUE");
            AudioManager.PlaySound("a" + step); node.Child("Icons/First"); // Nothing to check.
            AudioManager.PlaySound("later"); // Not a key
            AudioManager.PlaySound("noSound"); Kit.Picture("Icons/NoArt"); SetSprite(image, "No", "Folder");
            Pool.GetPrefab<Card>(
                "NoTemplate", parent); Kit.Dialog<Shop>(title: "NO_TEXT");
            Tally(2, "NO_WORD"); UI["NO_NEED"]; Theme = new() { Music = "noTune" };
            """;
        // The tables are loaded only if the registries were, and the names can't be looked up
        // without them.
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        var findings = new Findings();

        new SourceNamesCheck().Scan("a", source, findings);

        Assert.Equal(
            [
                "a(4): sound noSound",
                "a(4): sprite Icons/NoArt",
                "a(4): sprite No/Folder",
                "a(5): template NoTemplate",
                "a(6): text NO_TEXT",
                "a(7): sound noTune",
                "a(7): text NO_WORD",
            ],
            findings.Problems.Select(problem => problem.Replace("there is no ", ""))
        );
    }

    [Theory]
    [InlineData("wlid", "500", "column wlid: the game knows no such column")]
    [InlineData("Wild", "500", "column Wild: its name is written wild")]
    [InlineData("difficulty", "5OO", "column difficulty: expected a whole number, not \"5OO\"")]
    [InlineData("wild", "", "column wild: expected a whole number (0 for none), not an empty cell")]
    [InlineData("wild", "-700", "column wild: expected nothing below zero, not \"-700\"")]
    [InlineData("wild", "050", "column wild: expected no number that starts with 0, not \"050\"")]
    [InlineData("BackCoins", "50;l00;150", "column BackCoins: expected a whole number, not \"l00\"")]
    [InlineData("BackCoins", "50;;150", "column BackCoins: expected 1 value between semicolons, not \"\"")]
    [InlineData("StarBoosterCoins", "1003;1001,500", "expected 2 values between semicolons, not \"1003\"")]
    [InlineData(
        "StarBoosterCoins",
        "1003,400,1001,500",
        "expected no further value (a comma starts one; decimals take a point), not \"1001\""
    )]
    [InlineData("wild", "500 600", "expected a whole number, not \"500 600\"")]
    [InlineData("wild", "500\t", "expected 2 cells, as in the header, not 3")]
    public void A_mistyped_table_is_refused_with_its_place_and_what_was_expected(
        string column,
        string cell,
        string problem
    )
    {
        var findings = new Findings();

        // A table of three lines: header, comment and one row. The cell "500\t" adds a tab, so its
        // row has 3 cells under a header of 2.
        new TableSources(findings).CheckTable(
            "stageInfo",
            Repository.PathOf("levels.tsv"),
            [$"id\t{column}", "# A comment", $"5\t{cell}"],
            typeof(StageInfoData)
        );

        // One mistyped cell must give one problem, not a string of others that follow from it.
        var found = Assert.Single(findings.Problems);
        Assert.StartsWith("levels.tsv(", found);
        Assert.EndsWith(problem, found);
    }

    [Isolated]
    public void Effects_and_props_can_be_made_from_their_rows()
    {
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        var findings = new Findings();
        // Spoils three loaded rows by their parameters alone. They are reached through static
        // members, so the change isn't confined to objects of this test.
        AdditionalEffectC.Infos[(int)AdditionalEffectID.Slug].specialParameterList = ["pkSlug", "EFF_Card_Slug_Hit"];
        AdditionalEffectC.Infos[(int)AdditionalEffectID.Curtain].specialParameterList = ["pkCurtain", "2", "two"];
        ScenePropsC.Infos[(int)ScenePropsType.GameBox].specialParameterList = ["pkGameBox", "2"];

        new ParametersCheck().Run(findings);

        Assert.Equal(
            ["effect Curtain", "effect Slug", "prop GameBox"],
            findings.Problems.Select(problem => problem.Split(':')[0])
        );
    }

    /// <summary>
    /// Placeholders may change their order, as in the first case, but none may be lost, a tag may
    /// not be dropped, and a stray brace counts as a fault.
    /// </summary>
    [Theory]
    [InlineData("{1} mal <b>{0}</b>", true)]
    [InlineData("", false)]
    [InlineData("<b>{0}</b>", false)]
    [InlineData("{0} {1}", false)]
    [InlineData("<b>{0}</b> {1}}", false)]
    public void A_translation_keeps_placeholders_and_tags(string german, bool isSound) =>
        Assert.Equal(isSound, TextsCheck.Fault("<b>{0}</b> x {1}", german) is null);
}
