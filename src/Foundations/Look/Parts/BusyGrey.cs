namespace Veltrane.Game.Look;

/// <summary>Greys the button beside it while something runs that it must not interrupt, so that no press goes unanswered.</summary>
public sealed class BusyGrey(Func<bool> isBusy) : Component
{
    private Button button = null!;

    protected override void OnCreate() => button = Node.Require<Button>();

    protected override void OnUpdate() => button.Interactable = !isBusy();
}
