namespace Veltrane.Game.UI;

/// <summary>
/// A panel that is opened with a parameter array and closes itself. It waits in the pool between uses, so it resets
/// its state in <see cref="OpenWindow"/>, not when it is created.
/// </summary>
public abstract class UiWindow : BaseUI, IUIAnimatorInter, IClosesItself
{
    /// <summary>Another window lies over this pop-up, such as a reward or a page of rules.</summary>
    protected bool IsUnderWindow => UIManager.Instance.CurTopActiveUI?.Node != Node || OpenPanelMangr.IsShowingReward;

    public override void Init(params object?[] param)
    {
        OpenWindow(param);
        if (!IsAutoOpenPanel())
        {
            OpenPanelOver();
            return;
        }
        var isOpen = true;
        Get<UiObject>()?.Removed += () => isOpen = false;
        this.openPanel(
            Node,
            () =>
            {
                if (isOpen)
                    OpenPanelOver();
            }
        );
    }

    /// <summary>False for a panel that drives its own entrance.</summary>
    public virtual bool IsAutoOpenPanel() => true;

    /// <summary>The panel is fully shown.</summary>
    public virtual void OpenPanelOver() { }

    /// <summary>The panel is fully shown again, after the pop-up above it has closed.</summary>
    public virtual void PassiveOpenPanelOver() { }

    /// <summary>Reads the parameters and fills the panel.</summary>
    public abstract void OpenWindow(object?[] param);

    /// <param name="isAnimator">Play the close animation first.</param>
    /// <param name="closeFinish">Runs once the panel is removed or, behind a curtain, once that has been asked for.</param>
    /// <param name="isLoadind">Leave behind the curtain, if the panel has one.</param>
    public virtual void CloseUIWindow(bool isAnimator = true, Action? closeFinish = null, bool isLoadind = true)
    {
        var isDone = false;
        if (!this.IsAlive())
            closeFinish?.Invoke();
        else if (isAnimator && Node.ActiveInTree)
        {
            Get<UiObject>()?.Removed += SweptAway;
            this.closePanel(Node, Remove);
        }
        else
            Remove();

        void Remove()
        {
            if (isDone)
                return;
            isDone = true;
            UIManager.Instance.RemoveUI(Node, isLoadind);
            closeFinish?.Invoke();
        }

        // A guide or a change of scene can take the panel before its exit has ended, which is then never reported.
        void SweptAway()
        {
            if (!isDone && closeFinish != null)
                World.Post(closeFinish);
            isDone = true;
        }
    }

    void IClosesItself.CloseByButton() => CloseUIWindow();

    // A panel that follows a drag on one of its parts has the part's DragListener forward to these.
    public virtual void OnBeginDrag(PointerEvent eventData) { }

    public virtual void OnDrag(PointerEvent eventData) { }

    public virtual void OnEndDrag(PointerEvent eventData) { }
}
