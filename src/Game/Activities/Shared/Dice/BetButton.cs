namespace Veltrane.Game.Activities;

/// <summary>The button that steps a ring board's bet through one, two and three.</summary>
public sealed class BetButton : Component
{
    private const float TipSeconds = 2;

    private Button button = null!;
    private Label DoubleText = null!;
    private GameObjectAutoHide DoubleNoGemTips = null!;

    public bool Interactable
    {
        set => button.Interactable = value;
    }

    /// <param name="tooFewKey">Says that no raised bet can be paid.</param>
    public static Node Build(string tooFewKey, Action click)
    {
        var bet = new BetButton { DoubleNoGemTips = new() };
        return Kit.Box(
                180,
                64,
                Kit.TextButton("", Tone.Purple, click, new Vector2(180, 64))
                    .Named("DoubleBtn")
                    .Into(out bet.DoubleText)
                    .Into(out bet.button),
                Kit.Bubble(Edge.Right, Kit.Body(tooFewKey, 260))
                    .Pin(Edge.Right, -200, 0)
                    .Hidden()
                    .With(bet.DoubleNoGemTips)
            )
            .With(bet);
    }

    public void Show(int bet) => DoubleText.SetKey("DICEMAP_BET", bet);

    /// <summary>Answers the bet after a press, and has the banner announce it if it is another.</summary>
    /// <param name="cost">Of a roll at a bet of one.</param>
    public int Press(int bet, int tokens, int cost, Action<int> announce)
    {
        var next = BetBanner.NextBet(bet, tokens, cost);
        if (next == null)
        {
            DoubleNoGemTips.Node.Active = true;
            DoubleNoGemTips.SetDelay(TipSeconds);
        }
        if ((next ?? 1) != bet)
            announce(next ?? 1);
        return next ?? 1;
    }

    protected override void OnDisable() => DoubleNoGemTips.Node.Active = false;
}
