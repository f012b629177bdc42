/*
 * Draws one row of the bet card: a caption, a factor, and two bars whose look follows the bet.
 * Build creates the row once, and BetTips calls Init at each refresh to set the texts and then the
 * colours.
 */
namespace Veltrane.Game.Battle;

/// <summary>One thing that the bet multiplies, on a bar that grows hotter in colour with the bet.</summary>
public sealed class ResInfo : Component
{
    /// <summary>
    /// One outline per bet, starting with bet 1. The length also limits which bets Init restyles,
    /// so another colour here needs another pair of bar pictures.
    /// </summary>
    private static readonly Color[] Outlines =
    [
        Color.FromBytes(140, 86, 0),
        Color.FromBytes(172, 75, 5),
        Color.FromBytes(140, 2, 25),
    ];

    private Image tiao1 = null!;
    private Image tiao2 = null!;
    private Label Num = null!;
    private Label tipText = null!;

    public static Node Build()
    {
        var row = new ResInfo();
        return Kit.Plate("StartGamePanel/tiao1_1", 170, 42)
            .Into(out row.tiao1)
            .With(row)
            .AddChildren(
                Kit.Text("", TextLook.Outlined.Sized(20)).Sized(96, 30).At(-30, 1).Into(out row.tipText),
                Kit.Plate("StartGamePanel/tiao2_1", 60, 42).Pin(Edge.Right).Into(out row.tiao2),
                Kit.Value("", TextLook.Outlined.Sized(23)).Sized(52, 32).At(55, 1).Into(out row.Num)
            );
    }

    /// <param name="key">Names what is multiplied.</param>
    public void Init(string factor, string key)
    {
        Num.Text = factor;
        tipText.SetKey(key);
        var bet = PlayerDataEntity.Current.BattleDouble;
        // The texts are already set at this point. A bet outside 1 to 3 only keeps the earlier
        // bars and outlines, and bet 3 reads Outlines[2].
        if (bet < 1 || bet > Outlines.Length)
            return;

        tiao1.Show($"StartGamePanel/tiao1_{bet}");
        tiao2.Show($"StartGamePanel/tiao2_{bet}");
        foreach (var label in (Label[])[Num, tipText])
            label.Style = new TextLook(label.FontSize, Color.White, Outlines[bet - 1]).Style;
    }
}
