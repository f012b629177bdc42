/*
 * Tests the content build from source files to finished bundles. Each test writes small sources
 * with With, runs Build, whose result lists the mistakes found and is empty on success, and reads
 * the outcome back through Load or straight from the bundle file. xUnit creates a new instance of
 * the class for each test case, so every case has its own TestContent, which Dispose clears away.
 * Some tests build repeatedly on the same content, because what a later build redoes or keeps is
 * what they check.
 */
using SkiaSharp;

namespace Veltrane.Tests.ContentBuild;

public sealed class ContentBuilderTests : IDisposable
{
    /// <summary>
    /// Has no angle brackets, so that each drawing can add its own attributes before closing the
    /// tag.
    /// </summary>
    private const string Svg = "svg xmlns='http://www.w3.org/2000/svg'";

    private readonly TestContent content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Features_add_rows_and_texts_by_column_name()
    {
        content
            .With("tables/items.tsv", "id\tname\tprice\n# a comment\n1\tcoin\t5\n")
            .With("tables/items/dice.tsv", "id\tprice\n7\t90\n")
            .With("text/dice.tsv", "key\tgerman\tenglish\nROLL\tWurf\tRoll\n");

        Assert.Empty(content.Build());

        // Row 7 comes from the feature's file, which has no name column, so that cell stays empty.
        // The comment line is gone, and the line ends have become \r\n.
        Assert.Equal(
            "id\tname\tprice\r\n1\tcoin\t5\r\n7\t\t90\r\n",
            content.Load<TextAsset>(AssetPaths.Table("items"))!.Text
        );
        // English comes before German here, although the source has them the other way round: the
        // cells follow their headers, not their positions.
        Assert.Contains("\r\n1\tROLL\tRoll\tWurf\t", content.Load<TextAsset>(AssetPaths.Table("language"))!.Text);
    }

    [Fact]
    public void Levels_and_templates_made_by_hand_take_the_place_of_the_shipped_ones()
    {
        // Level 12 has both a generated and an edited version, level 13 only a generated one, so
        // 13 shows that an edit replaces nothing but its own level.
        content
            .With("levels/chapter01/12.json", "{'LevelID':'generated'}")
            .With("levels/chapter01/13.json", "{'LevelID':'generated'}")
            .With("levels/chapter01/12.tsv", "id\tcardData\n1\tgenerated\n")
            .With("levels/chapter01/13.tsv", "id\tcardData\n1\tgenerated\n")
            .With("editor/Update/StageData/12.txt", "{'LevelID':'edited'}")
            .With("editor/Update/StageData/12.tsv", "id\tcardData\n1\tprepared\n");

        Assert.Empty(content.Build());

        Assert.Contains("edited", content.Load<TextAsset>(AssetPaths.Level("12"))!.Text);
        Assert.Contains("generated", content.Load<TextAsset>(AssetPaths.Level("13"))!.Text);
        Assert.Contains("prepared", Templates("StageData/12")!.Text);
        // The edited template is found under StageData, and the generated one must not remain
        // beside it under its chapter.
        Assert.Null(Templates("1/12"));
        Assert.Contains("generated", Templates("1/13")!.Text);

        TextAsset? Templates(string name) =>
            content.Load<TextAsset>($"{ABUtility.AssetRootPath}/StagePokerData/{name}.txt");
    }

    /// <summary>
    /// Both drawings define an id "paint", in different colours. If the ids were mixed up, the
    /// borrowed dot would take the flag's colour instead of lime. The table beside the flag makes
    /// one sprite of each row, filling {colour} and {badge} from its cells.
    /// </summary>
    [Fact]
    public void Drawings_borrow_from_each_other_without_mixing_up_their_ids()
    {
        static string Paint(string id, string colour) =>
            $"<linearGradient id='{id}'><stop stop-color='{colour}'/><stop offset='1' stop-color='{colour}'/></linearGradient>";
        content
            .With("art/_shared/palette.svg", $"<{Svg}><defs>{Paint("sea", "blue")}</defs></svg>")
            .With(
                "art/Icons/all.svg",
                $"<{Svg}><defs>{Paint("paint", "lime")}</defs><svg id='dot' width='4' height='4'><rect width='4' height='4' fill='url(#paint)'/></svg></svg>"
            )
            .With("art/Flags/flag.tsv", "name\tcolour\tbadge\nwarm\tred\tIcons/dot.svg\nplain\tblack\t\n")
            .With(
                "art/Flags/flag.svg",
                $"<{Svg} width='12' height='4' data-slice='1 2 3 1'><defs>{Paint("paint", "{colour}")}</defs>"
                    + "<rect width='12' height='4' fill='url(#paint)'/><rect x='4' width='4' height='4' fill='url(#sea)'/><use x='8' href='{badge}'/></svg>"
            );

        Assert.Empty(content.Build());

        var sprite = content.Load<Sprite>(AssetPaths.Art("Flags/warm"))!;
        Assert.Equal((new Vector2(12, 4), new Border(1, 2, 3, 1)), (sprite.Size, sprite.Border));
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Lime], Stripes("Flags/warm"));
        // This row has no badge, so the third stripe shows the background, which is black.
        Assert.Equal([SKColors.Black, SKColors.Blue, SKColors.Black], Stripes("Flags/plain"));

        // Only the shared palette changes, yet the flag that borrows from it has to be built
        // again.
        content.With("art/_shared/palette.svg", $"<{Svg}><defs>{Paint("sea", "yellow")}</defs></svg>");
        Assert.Empty(content.Build());
        Assert.Equal(SKColors.Yellow, Stripes("Flags/warm")[1]);
    }

    /// <summary>
    /// The circle reaches 15 + 10 = 25, beyond the canvas of 20. It passes with a viewBox of 30,
    /// which has room for it, or with data-bleed, which permits the overhang.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("viewBox='0 0 30 30'", true)]
    [InlineData("data-bleed='true'", true)]
    public void A_drawing_must_fit_its_canvas(string attribute, bool isAccepted)
    {
        content.With(
            "art/Icons/ball.svg",
            $"<{Svg} width='20' height='20' {attribute}><circle cx='15' cy='15' r='10'/></svg>"
        );

        Assert.Equal(isAccepted, content.Build().Count == 0);
    }

    [Fact]
    public void Only_changed_or_lost_bundles_are_written_and_old_ones_go()
    {
        content.With("levels/1/1.json", "{ \"a\": 1 }").With("levels/2/2.json", "{}").Build();
        var (first, second) = (
            content.BundleFileOf(AssetPaths.Level("1")),
            content.BundleFileOf(AssetPaths.Level("2"))
        );
        // The time stamp tells a file that was left alone from one written again with the same
        // content.
        var written = File.GetLastWriteTimeUtc(second);

        content.With("levels/1/1.json", "{ \"a\": 22 }").Build();

        Assert.Equal("{\"a\":22}", content.Load<TextAsset>(AssetPaths.Level("1"))!.Text);
        // The changed level's bundle now has another file name, so the old file has to be removed.
        Assert.False(File.Exists(first));
        Assert.Equal(written, File.GetLastWriteTimeUtc(second));

        // No source has changed since the last build, so only the missing file itself can cause it
        // to be written again.
        File.Delete(second);
        content.Build();
        Assert.True(File.Exists(second));
    }

    [Theory]
    [InlineData("tables/items/more.tsv", "id\n\n1", "more.tsv(3): 1 is already used")]
    [InlineData("tables/wide.tsv", "id\tname\n1\ta\tb", "wide.tsv(2): The row has more cells")]
    [InlineData("text/shop.tsv", "key\tenglsh", "shop.tsv: The columns")]
    [InlineData("levels/1/1.json", "{", "1.json: ")]
    [InlineData(
        "art/A/b.svg",
        $"<{Svg} width='1' height='1'><g fill='url(#gone)'/></svg>",
        "b.svg: Nothing defines #gone"
    )]
    [InlineData("art/A/b.svg", $"<{Svg}/>", "b.svg: A/b needs a width")]
    [InlineData("sounds/a.txt", "sound ping\n  bell H4", "a.txt(2): H4 is not a number")]
    [InlineData("sounds/a.txt", "sound ping\n  bell gian=1 C4", "a.txt(2): gian=1 is not one of")]
    public void A_mistake_names_its_place_in_every_build(string file, string text, string expected)
    {
        // Gives the first case the id 1 that its own row then repeats.
        content.With("tables/items.tsv", "id\n1").With(file, text);

        Assert.StartsWith(expected, Assert.Single(content.Build()));
        // A second build of the same sources must report the mistake again, not pass over the file
        // as already handled.
        Assert.Single(content.Build());
    }

    private SKColor[] Stripes(string art)
    {
        using var file = File.OpenRead(content.BundleFileOf(AssetPaths.Art(art)));
        var entry = BundleFile.ReadIndex(file).Single(entry => entry.Path == AssetPaths.Art(art));
        using var picture = SKBitmap.Decode(BundleFile.ReadData(file, entry));
        // The picture has two pixels to a unit, so each stripe of 4 units is 8 pixels wide, and
        // these points are the centres of the three.
        return [picture.GetPixel(4, 4), picture.GetPixel(12, 4), picture.GetPixel(20, 4)];
    }
}
