namespace Veltrane.Game.Activities;

/// <summary>The rules of a game as a page inside its own panel, which switches the node on and off.</summary>
public static class HowToPlaySheet
{
    /// <param name="close">A tap anywhere, on the node "HowToPlayClose".</param>
    public static Node Build(Action close, params IEnumerable<(Node Picture, string TextKey)> steps) =>
        Kit.Layer(
                "HowToPlayPanel",
                Kit.ReadingBackdrop(close).Named("HowToPlayClose"),
                Kit.Ribbon("ACTIVITY_HOW_TO_PLAY", 620, Tone.Blue).At(0, 270),
                Kit.HelpSteps(steps).At(0, -10),
                Kit.TapToContinue().At(0, -300)
            )
            .With(new CanvasGroup(), new ClipPlayer(new Clip("Appear", 0.2f).Track("", Fade, (0, 0), (0.2f, 1))))
            .Hidden();

    private static void Fade(Node sheet, float alpha) => sheet.Require<CanvasGroup>().Alpha = alpha;
}
