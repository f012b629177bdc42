namespace Veltrane.Game.Guides;

/// <summary>Holds at most one of a guide's panels. Only the latest wish counts, also while the panel is loading.</summary>
internal sealed class GuidePanelSlot<TPanel>
    where TPanel : Component
{
    private Action<TPanel>? wish;
    private bool isLoading;
    private Node? panel;

    /// <summary>The panel is shown, or is about to be.</summary>
    public bool IsOpen => IsShown || wish != null;

    public bool IsShown => panel != null;

    public void Open(Action<TPanel> init)
    {
        Close();
        wish = init;
        if (isLoading)
            return;
        isLoading = true;
        UIManager.Instance.AddUI(typeof(TPanel).Name, Loaded, refused: () => (isLoading, wish) = (false, null));
    }

    public void Close()
    {
        wish = null;
        UIManager.Instance.RemoveUI(panel);
    }

    private void Loaded(Node loaded)
    {
        var init = wish;
        (isLoading, wish, panel) = (false, null, loaded);
        loaded.Require<UiObject>().Removed += () => panel = null;
        if (init == null)
            Close();
        else
            init(loaded.Require<TPanel>());
    }
}
