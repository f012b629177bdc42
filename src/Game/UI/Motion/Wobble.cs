namespace Veltrane.Game.UI;

/// <summary>The little shake by which a badge asks for attention.</summary>
public static class Wobble
{
    public const string Still = "EFF_UI_RuKouHuangDong_TongYong_01";
    public const string Shaking = "EFF_UI_RuKouHuangDong_TongYong_02";

    /// <summary>Wraps a badge in a node whose <see cref="Animator"/> has the two states.</summary>
    public static Node Around(Node badge)
    {
        var machine = new StateMachine();
        machine.Add(Still, new Clip(Still, 0.1f).Turn("Badge", (0, 0), (0.1f, 0)));
        machine.Add(
            Shaking,
            new Clip(Shaking, 2.4f, loop: true).Turn("Badge", (0, 0), (0.12f, 10), (0.3f, -9), (0.46f, 5), (0.6f, 0))
        );
        return Kit.Box(badge.Size.X, badge.Size.Y, badge.Named("Badge")).With(new Animator(machine));
    }
}
