namespace Veltrane.Game.Map;

// Scrolling, and the arrows that lead back to the marker.
public sealed partial class GameMap
{
    private const float KeyScrollSpeed = 1100;

    /// <summary>The home panel's entrances fade by the room left of the first node; this much shows them fully.</summary>
    private const float FullEntranceRoom = 164;

    /// <summary>The map is gliding to the marker.</summary>
    public bool IsAutoMove { get; private set; }

    private float ViewWidth => scroll.Viewport.Size.X;

    private float ScrollX => Content.LocalPosition.X;

    /// <summary>How far the map can still scroll to the right.</summary>
    public float GetBoundaryOffest() => ScrollX - (ViewWidth - Content.Size.X);

    /// <summary>Brings the marker to the middle of the view.</summary>
    public void MoveMapToLevel(bool isInit)
    {
        IsAutoMove = !isInit;
        mapPanel.ShowArrows(left: false, right: false);
        MoveMap(PosIndexTip.LocalPosition.X, 1, isInit);
    }

    /// <summary>Brings a point of the strip as near to the middle of the view as its ends allow.</summary>
    /// <param name="isInit">Go there at once, without calling back.</param>
    public void MoveMap(float levelx, float movet, bool isInit, Action? action = null)
    {
        var target = Content.LocalPosition with { X = Math.Clamp(ViewWidth / 2 - levelx, -scroll.Travel.X, 0) };
        scroll.StopMovement();
        Content.KillTweens();
        if (isInit)
        {
            Content.LocalPosition = target;
            return;
        }
        Content
            .MoveLocalTo(target, movet)
            .OnComplete(() =>
            {
                IsAutoMove = false;
                action?.Invoke();
            });
    }

    protected override void OnUpdate()
    {
        var direction = (Keyboard.IsDown(Key.Left) ? 1 : 0) - (Keyboard.IsDown(Key.Right) ? 1 : 0);
        if (direction != 0 && !IsCovered && !mapPanel.IsMasked && !UIManager.Instance.IsScreenMasked)
            scroll.Velocity = new Vector2(direction * KeyScrollSpeed, 0);
    }

    private void CheckLevelIndex()
    {
        var x = PosIndexTip.LocalPosition.X + ScrollX;
        if (!IsAutoMove)
            mapPanel.ShowArrows(left: x < 0, right: x > ViewWidth);
    }

    private void onValueChanged()
    {
        strip.ShowIslandsWithin(ViewWidth);
        EventListenerManager.Trigger(EGameEvet.Fadeactivity, null);
        if (Model.showInfo is not { chapter: var chapter })
            return;

        // Later chapters start with the button back to the one before, which the entrances must not cover.
        var room = chapter != 1 && ScrollX > -280 ? Math.Max(-80 - ScrollX, 0) : FullEntranceRoom;
        EventListenerManager.Trigger(EGameEvet.Fadeactivity1, null, new EventFloat(room));
    }
}
