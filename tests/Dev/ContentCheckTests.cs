using Veltrane.Dev.Checks;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Dev;

public class ContentCheckTests : WorldTest
{
    [Isolated]
    public void Names_written_in_the_source_must_exist()
    {
        const string source = """
            AudioManager.PlaySound("uiClickButton"); Kit.Picture("Icons/Coin"); Kit.Body("KIT_TAP_TO_CONTINUE");
            AudioManager.PlaySound("a" + step); node.Child("Icons/First"); // Nothing to check.
            AudioManager.PlaySound("later"); // Not a key
            AudioManager.PlaySound("noSound"); Kit.Picture("Icons/NoArt"); SetSprite(image, "No", "Folder");
            Pool.GetPrefab<Card>(
                "NoTemplate", parent); Kit.Dialog<Shop>(title: "NO_TEXT");
            """;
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
            ],
            findings.Problems.Select(problem => problem.Replace("there is no ", ""))
        );
    }

    [Theory]
    [InlineData("{1} mal <b>{0}</b>", true)]
    [InlineData("", false)]
    [InlineData("<b>{0}</b>", false)]
    [InlineData("{0} {1}", false)]
    [InlineData("<b>{0}</b> {1}}", false)]
    public void A_translation_keeps_placeholders_and_tags(string german, bool isSound) =>
        Assert.Equal(isSound, TextsCheck.Fault("<b>{0}</b> x {1}", german) is null);
}
