/*
 * Fades a water picture over the screen and shows a turning ring once the fade is complete. Cover
 * and Uncover start the animation and return at once; CurtainPanel waits for the seconds that they
 * give before it goes on.
 */
namespace Veltrane.Game.UI;

/// <summary>The plain curtain: the screen sinks under water, and a life ring turns.</summary>
public sealed class ViewLoadingPanel(Image ImgBG, Node loading) : CurtainPanel
{
    public const string TemplateName = "ViewLoading";

    private const float FadeSeconds = 0.5f;
    private const float HoldSeconds = 1;

    protected override float Cover()
    {
        (ImgBG.Alpha, loading.Active) = (0, false);
        Fade(1).OnComplete(() => loading.Active = true);
        // The curtain is held after the fade, so the covered action runs after 0.5 + 1 = 1.5
        // seconds.
        return FadeSeconds + HoldSeconds;
    }

    protected override float Uncover()
    {
        loading.Active = false;
        Fade(0);
        return FadeSeconds;
    }

    /// <summary>
    /// Starts from the current alpha, which is why Cover sets it to 0 first.
    /// </summary>
    private Tween Fade(float to) => Tween.Value(ImgBG.Alpha, to, FadeSeconds, alpha => ImgBG.Alpha = alpha);

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build()
    {
        var water = new Node("ImgBG").Stretch().Add(new Image("Curtains/Depths"));
        var spinner = pkUIWaittingPanel.Spinner();
        return Sheet(new ViewLoadingPanel(water, spinner), water.Node, spinner);
    }
}
