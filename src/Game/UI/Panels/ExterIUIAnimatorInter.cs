namespace Veltrane.Game.UI;

/// <summary>Marks a panel that has an open and a close animation.</summary>
public interface IUIAnimatorInter;

/// <summary>
/// Plays a panel's entrance or exit and reports its end: by the panel's <see cref="UIPopupAniManager"/> when it has
/// one, and otherwise by its state machines.
/// </summary>
public static class ExterIUIAnimatorInter
{
    public static void openPanel(this IUIAnimatorInter? root, Node obgSelf, Action? finishAction = null)
    {
        if (obgSelf.Get<UIPopupAniManager>() is { } popup)
            popup.OpenPopUpPanelAni(finishAction);
        else
            openPanel(obgSelf, finishAction);
    }

    public static void closePanel(this IUIAnimatorInter? root, Node objSelf, Action? finishAction = null)
    {
        if (objSelf.Get<UIPopupAniManager>() is { } popup)
            popup.ClosePopUpPanelAni(finishAction);
        else
            closePanel(objSelf, finishAction);
    }

    public static void openPanel(Node obgSelf, Action? finishAction) =>
        Drive<CommonGa_Open>(obgSelf, UIAniState.Enter, finishAction);

    public static void closePanel(Node objSelf, Action? finishAction) =>
        Drive<CommonGa_Close>(objSelf, UIAniState.Exit, finishAction);

    private static void Drive<TEnd>(Node panel, UIAniState state, Action? finishAction)
        where TEnd : PanelStateEnd<TEnd>
    {
        UIAniChangeManager.ChangeAniState(panel, state);
        if (finishAction == null)
            return;

        // A panel that has no such state would otherwise wait until some other panel's animation ends.
        if (UIAniChangeManager.GetAllAniFromTrans(panel).Exists(animator => animator.Machine.Has<TEnd>()))
            PanelStateEnd<TEnd>.AddAction(finishAction);
        else if (state == UIAniState.Enter && Kit.IsFadingIn(panel))
            Tween.Delay(Kit.FadeInSeconds, finishAction);
        else
            World.Post(finishAction);
    }
}
