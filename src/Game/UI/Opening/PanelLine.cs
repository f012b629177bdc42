namespace Veltrane.Game.UI;

/// <summary>
/// The requests for a panel that exists only once but must never be skipped: each opens when the one before it has
/// closed.
/// </summary>
internal sealed class PanelLine(string uiName)
{
    private readonly Queue<(UIMatchType Fit, UiType Layer, Action<Node> Initialise, Action? Refused)> waiting = [];

    /// <summary>From a request until its panel has closed.</summary>
    public bool IsTaken { get; private set; }

    public void Open(UIMatchType fit, UiType layer, Action<Node> initialise, Action? refused)
    {
        waiting.Enqueue((fit, layer, initialise, refused));
        if (!IsTaken)
            OpenNext();
    }

    private void OpenNext()
    {
        IsTaken = waiting.TryDequeue(out var request);
        if (!IsTaken)
        {
            WindowsTaskManager.Instance.GoOnAfterReward();
            return;
        }

        UIManager.Instance.AddUI(
            uiName,
            request.Fit,
            request.Layer,
            (panel, _) =>
            {
                panel.Require<UiObject>().Removed += Release;
                request.Initialise(panel);
            },
            refused: request.Refused + Release
        );
    }

    // A step later, so that the panel has finished closing, and a scene that is being cleared is not filled again.
    private void Release() => World.Post(OpenNext);
}
