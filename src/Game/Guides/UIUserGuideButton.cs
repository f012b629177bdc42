namespace Veltrane.Game.Guides;

/// <summary>Takes over the button on its node, so that a guide hears a click a moment before the button acts.</summary>
public sealed class UIUserGuideButton : Component
{
    private const float ActionDelay = 0.1f;

    private Action? buttonAction;
    private Action? guideAction;

    public void AddEventListener(Action? onClick, Action? callback)
    {
        (buttonAction, guideAction) = (onClick, callback);
        var button = Node.Require<Button>();
        button.Interactable = true;
        button.SetListener(MyClick);
    }

    public void MyClick()
    {
        guideAction?.Invoke();
        MainTaskProcessor.DoDelayedAction(ActionDelay, buttonAction);
    }
}
