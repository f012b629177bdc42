namespace Veltrane.Game.Battle;

/// <summary>The button of a paid helper, which keeps its cost up to date while it is shown.</summary>
public abstract class HelperButton(params EGameEvet[] redrawOn) : Component
{
    protected CostMarks cost = null!;

    public abstract void RefreshUI();

    protected override void OnEnable()
    {
        Array.ForEach(redrawOn, change => this.Listen(change, Refresh));
        RefreshUI();
    }

    private void Refresh(object? sender, EventArgs? args) => RefreshUI();
}
