namespace Veltrane.Game.Map;

/// <summary>The looks of a stop.</summary>
public enum BoxStateType
{
    StateClose = 0,
    StateOpen = 1,
    StateFinish = 2,
}

/// <summary>The node of a stop between two levels. It can be opened once the level before it is won, and only once.</summary>
/// <param name="animNodes">The look of each <see cref="BoxStateType"/>.</param>
public abstract class MapStop(Node[] animNodes) : Component
{
    public BoxStateType State { get; private set; }

    protected MapPositionInfo Position { get; private set; } = null!;

    public MapPositionInfo GetMapPositionInfo() => Position;

    public virtual void Init(MapPositionInfo info)
    {
        Position = info;
        this.Listen(EGameEvet.OpenItemPanel, OpenItemPanel);
        SetBoxState(
            MapLevelController.IsStopDone(info) ? BoxStateType.StateFinish
            : MapLevelController.Instance.GetLevelStarCount(info.previousLevelId) > 0 ? BoxStateType.StateOpen
            : BoxStateType.StateClose
        );
    }

    public void SetBoxState(BoxStateType state)
    {
        State = state;
        Node.Require<Button>().Interactable = state == BoxStateType.StateOpen;
        for (var i = 0; i < animNodes.Length; i++)
            animNodes[i].Active = i == (int)state;
    }

    protected abstract void OpenPanel();

    protected Node Assemble() => Kit.Tappable(Kit.Box(100, 96, animNodes), Open).With(this);

    private void OpenItemPanel(object? sender, EventArgs? args)
    {
        if (sender == Position)
            Open();
    }

    private void Open()
    {
        MapLevelController.Instance.showInfo = Position;
        EventListenerManager.Trigger(EGameEvet.RemoveAutoNextLevel, null);
        OpenPanel();
    }
}
