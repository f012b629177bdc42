namespace Veltrane.Game.UI;

/// <summary>Raises and takes away the curtains that hide big changes of scenery. At most one is shown at a time.</summary>
public sealed class LoadingManager : HolmarSingleton<LoadingManager>
{
    private LoadType shown;
    private CurtainPanel? loadingObj;
    private Action? whenGone;
    private bool isLeaving;

    /// <summary>True from the request for a curtain until it is gone.</summary>
    public bool IsShown => shown != LoadType.None;

    /// <summary>Shows a curtain and runs <paramref name="call"/> once it covers the screen.</summary>
    /// <returns>False, and nothing is run, when a curtain is shown already.</returns>
    public bool OpenLoadingPanel(Action? call, LoadType loadType)
    {
        if (loadType == LoadType.None || (IsShown && !isLeaving))
            return false;

        if (isLeaving)
        {
            // There is only one instance of each curtain, so the new one follows when this one has gone.
            whenGone += () => OpenOrRun(call, loadType);
            return true;
        }

        shown = loadType;
        var template = loadType == LoadType.Yun ? ViewLoadingYunPanel.TemplateName : ViewLoadingPanel.TemplateName;
        UIManager.Instance.AddUI(template, curtain => Cover(curtain, [call]), refused: Gone + call);
        return true;
    }

    /// <summary>Takes the curtain away if it is of this kind, and runs <paramref name="action"/> once it is gone.</summary>
    /// <returns>False, and nothing is run, when there is no such curtain.</returns>
    public bool CloseLoadingPanel(LoadType loadType, Action? action = null)
    {
        if (loadType != shown || loadingObj == null || isLeaving)
            return false;

        (isLeaving, whenGone) = (true, action);
        loadingObj.CloseView(null);
        return true;
    }

    private void OpenOrRun(Action? call, LoadType loadType)
    {
        if (!OpenLoadingPanel(call, loadType))
            call?.Invoke();
    }

    private void Cover(Node panel, object?[] param)
    {
        loadingObj = panel.Require<CurtainPanel>();

        // A change of scene removes the curtain too, without anybody closing it.
        panel.Require<UiObject>().Removed += Gone;
        loadingObj.Init(param);
    }

    private void Gone()
    {
        var waiting = whenGone;
        shown = LoadType.None;
        loadingObj = null;
        isLeaving = false;
        whenGone = null;
        waiting?.Invoke();
    }
}
