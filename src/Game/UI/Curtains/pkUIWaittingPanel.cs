namespace Veltrane.Game.UI;

/// <summary>The spinner that blocks the screen during a wait. It stays until every opening has been closed.</summary>
public sealed class pkUIWaittingPanel : Component
{
    private const string TemplateName = "pkUIWaitting";
    private const float TurnSeconds = 1.6f;

    /// <summary>A wait shorter than this blocks the screen unseen, where the spinner would only flash.</summary>
    private const float UnseenSeconds = 0.3f;
    private const float FadeSeconds = 0.15f;

    private static int mReferenceCount;
    private static bool isLoading;

    private CanvasGroup look = null!;

    /// <summary>The spinner on screen, if there is one.</summary>
    public static pkUIWaittingPanel? Instance { get; private set; }

    public static void OpenWaittingPanel()
    {
        DebugEx.Log("OpenWaittingPanel {0}", ++mReferenceCount);
        if (Instance != null || isLoading)
            return;

        isLoading = true;
        UIManager.Instance.AddUI(TemplateName, Arrived, refused: () => isLoading = false);
    }

    public static void CloseWaittingPanel()
    {
        mReferenceCount = Math.Max(mReferenceCount - 1, 0);
        DebugEx.Log("CloseWaittingPanel {0}", mReferenceCount);
        RemoveIfUnwanted();
    }

    /// <summary>A life ring that turns for as long as it is shown.</summary>
    public static Node Spinner() =>
        new Node("ImgWaitting") { Size = new Vector2(140) }.With(
            new Image("Curtains/LifeRing"),
            new ClipPlayer(new Clip("Turn", TurnSeconds, loop: true).Turn("", (0, 0), (TurnSeconds, -360, Ease.Linear)))
        );

    protected override void OnEnable()
    {
        Tween.KillAll(look);
        look.Alpha = 0;
        look.FadeTo(1, FadeSeconds).After(UnseenSeconds);
    }

    private static void Arrived(Node panel)
    {
        (isLoading, Instance) = (false, panel.Require<pkUIWaittingPanel>());
        panel.Require<UiObject>().Removed += () => Instance = null;
        RemoveIfUnwanted();
    }

    private static void RemoveIfUnwanted()
    {
        if (mReferenceCount == 0 && Instance != null)
            UIManager.Instance.RemoveUI(Instance.Node);
    }

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build()
    {
        var panel = new pkUIWaittingPanel { look = new CanvasGroup() };
        return CurtainPanel.Sheet(
            panel,
            new Node(
                "Look",
                new Node("ImgBG").Stretch().With(new Image { Color = Color.Black.WithAlpha(0.4f) }),
                Spinner()
            )
                .Stretch()
                .With(panel.look)
        );
    }
}
