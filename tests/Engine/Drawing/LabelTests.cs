/*
 * Checks the layout of text: line breaks, shrinking, tags, links and the colours that result.
 * Expectations are expressed through the label's own measurements, such as PreferredWidth and
 * CharacterCells, so that they don't depend on the exact widths of a font. Cells are indexed by
 * shown character, with tags already taken out.
 */
namespace Veltrane.Tests.Engine.Drawing;

public class LabelTests : DrawingTest
{
    [Theory]
    [InlineData("one two three", "one two t", "one two |three")]
    [InlineData("one two three four", "one two three f", "one two |three four")]
    [InlineData("a\n\nb", "aaaa", "a\n|\n|b")]
    [InlineData("well-known", "well-kno", "well-|known")]
    [InlineData("aaaaa", "aaa", "aaa|aa")]
    [InlineData("收集金币吧", "收集金", "收集金|币吧")]
    [InlineData("收集金。币", "收集金", "收集|金。币")]
    [InlineData("次のメダルを取る", "次のメダ", "次の|メダルを|取る")]
    [InlineData("あと25回", "あと25", "あと|25回")]
    [InlineData("箱を開けましょう", "箱を開けまし", "箱を|開けましょう")]
    [InlineData("さあ、お財布を", "さあ、お", "さあ、|お財布を")]
    [InlineData("宝を受け取る", "宝を受け", "宝を|受け取る")]
    [InlineData("코인 모으기", "코인 모으", "코인 |모으기")]
    public void Lines_break_where_the_language_allows(string text, string widthOf, string expected)
    {
        // The box is exactly as wide as widthOf, so "one two t" has room for the first letter of
        // "three" but not for the word. Shrinking is off, since it would make the text fit instead
        // of breaking it.
        var label = Put(new Label(text) { ShrinkToFit = false }, NewCanvas(), new Label(widthOf).PreferredWidth);

        // Characters whose cells share a bottom edge form a line. Spaces and newlines have cells
        // too and stay on the line they end.
        var lines = text.Zip(label.CharacterCells()).GroupBy(each => each.Second.Min.Y, each => each.First);

        Assert.Equal(expected, string.Join('|', lines.Select(line => string.Concat(line))));
    }

    [Fact]
    public void Text_shrinks_rather_than_split_a_word_and_says_when_it_cannot_fit()
    {
        // At size 40 the word needs more than 250 units and has 200. PreferredWidth goes on
        // reporting the unshrunk width.
        var label = Put(new Label("Herausforderung") { FontSize = 40 }, NewCanvas(), 200, 200);
        Assert.Equal((1, false), (label.LineCount, label.Overflows));
        Assert.InRange(label.TextRect.Width, 185, 200);
        Assert.True(label.PreferredWidth > 250);

        label.Text = "Go";
        Assert.Equal(40, label.ShownFontSize);

        (label.Text, label.MinFontSize, label.Node.Size) = ("Far too much to say here", 20, new Vector2(100, 30));
        Assert.Equal((20, true), (label.ShownFontSize, label.Overflows));
    }

    /// <summary>
    /// In the third case the size tag has no usable number and stays as 10 characters of text,
    /// while the stray closing tag is removed: 10 + 1 = 11.
    /// </summary>
    [Theory]
    [InlineData("<color=#ff0000>a<size=40>b</size></color>c", true, 3)]
    [InlineData("1 < 2 <what> 3", true, 14)]
    [InlineData("<size=NaN>a</u>", true, 11)]
    [InlineData("<u>a</u>", false, 8)]
    public void Only_known_tags_are_taken_out(string text, bool rich, int characters) =>
        Assert.Equal(characters, new Label(text) { RichText = rich }.CharacterCount);

    [Fact]
    public void A_link_is_found_under_its_own_letters()
    {
        var label = Put(new Label("see <a href=https://example.org/?a=1>here</a>."), NewCanvas(), 400, 60);
        var cells = label.CharacterCells();

        // The shown text is "see here.", so cell 4 is the "h", 2 an "e" outside the link and 8 the
        // full stop; x 190 is inside the label but beyond its text.
        Assert.Equal("https://example.org/?a=1", label.LinkAt(cells[4].Center));
        Assert.All([cells[2].Center, cells[8].Center, new Vector2(190, 0)], point => Assert.Null(label.LinkAt(point)));
    }

    [Fact]
    public void The_picture_follows_the_colour_the_tags_and_the_typing()
    {
        var label = Put(new Label("I<color=#00ff00>I</color>") { FontSize = 200, Color = Red }, NewCanvas());
        var (first, second) = (label.CharacterCells()[0].Center.X, label.CharacterCells()[1].Center.X);
        AssertPixel(Red, first);
        AssertPixel(Green, second);

        label.Color = Blue;
        AssertPixel(Blue, first);
        // The second letter's position was measured earlier; black there shows that it is no
        // longer painted.
        label.VisibleCharacters = 1;
        AssertPixel(Color.Black, second);
    }
}
