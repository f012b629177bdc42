/*
 * Builds a row of name, coin picture and number, which InitShow then fills and draws together for
 * short numbers.
 */
namespace Veltrane.Game.Home;

/// <summary>A line that floats up after a collection and tells what one source has paid.</summary>
public sealed class WordItem : BaseUI
{
    private const int UsualDigits = 4;
    private const float DigitWidth = 13;

    public static Node Build() =>
        new Node(
            "wordItem",
            Kit.Value("", TextLook.Outlined.Sized(22))
                .Sized(200, 30)
                .Set<Label>(name => name.Align = TextAlign.Right)
                .At(-114, 0)
                .Part("name"),
            Kit.Picture("Icons/Coin", 28).At(4, 0).Part("icon"),
            Kit.Value("", TextLook.Outlined.Sized(22).Colored(Palette.PaleGold)).Pin(Edge.Right, 84).Part("count")
        ).With(new CanvasGroup(), new WordItem());

    public void InitShow(string name, int count)
    {
        Part<Label>("name").Text = name;
        Part<Label>("count").Text = Kit.Grouped(count);
        // Each digit short of four moves name and icon 13 to the right: 85 gives 26, and 12345
        // gives 0. The shift is added to the present positions, so a second call on the same node
        // would add to the first.
        var shift = new Vector3(DigitWidth * Math.Max(0, UsualDigits - $"{count}".Length), 0, 0);
        UI["name"].LocalPosition += shift;
        UI["icon"].LocalPosition += shift;
    }
}
