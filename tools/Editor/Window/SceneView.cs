/*
 * Turns presses, drags and wheel turns into selections, edits of the level and camera moves.
 * OnPointerDown chooses one action for a press, and most actions leave behind two delegates:
 * follow, run on each drag event with the cursor's place in the level, and drop, run once when the
 * drag ends. Edits made directly while dragging are closed with desk.Commit, while laying a card
 * or dropping onto a layer runs inside desk.Do.
 */
namespace Veltrane.Editor;

/// <summary>The part of the window that shows the level, and what the pointer does there.</summary>
public sealed partial class SceneView(Desk desk, Camera camera) : Component, IPressHandler, IDragHandler, IWheelHandler
{
    /// <summary>The least step, of a drag off the grid and of an arrow key.</summary>
    public const float FineStep = 0.05f;

    /// <summary>
    /// In screen pixels, because IsUnderPointer compares after ToScreen; handles are as easy to hit
    /// at any zoom.
    /// </summary>
    private const float HandleReach = 12;
    /// <summary>
    /// Factor on the camera's size: two notches give 0.88 * 0.88 = 0.7744, and a negative notch
    /// enlarges the view's extent.
    /// </summary>
    private const float ZoomPerNotch = 0.88f;

    private static readonly Rect GameScreen = new(-7.8f, -4.4f, 15.6f, 8.8f);

    /// <summary>
    /// Set when a thing that is already selected is pressed without Shift, and cleared as soon as a
    /// drag begins.
    /// </summary>
    private Node? pressed;
    private Vector2 pressedAt;
    private Action<Vector2>? follow;
    private Action? drop;
    private Rect? band;

    /// <summary>Columns that are two cells apart, and rows that are one apart, look right.</summary>
    public Vector2 Grid { get; set; } = new(0.6f, 0.8f);

    public bool Snaps { get; set; } = true;

    /// <summary>A click lays a card, in place of selecting one.</summary>
    public bool IsPlacing { get; set; }

    public ECardType NewKind { get; set; } = ECardType.Empty;

    public bool ShowsNumbers { get; set; } = true;

    public bool ShowsDetails { get; set; }

    public bool ShowsLineEnds { get; set; }

    /// <summary>The pointer's place in the level.</summary>
    public Vector2 Cursor => camera.ScreenToWorld(Pointer.Position).XY();

    private StageEditorLineDraw Line => desk.Manager.StageEditorLineDraw;

    private Rect Area => DrawOrder.CameraOf(Node)!.ScreenRectOf(Node);

    /// <summary>The knob above a single selected card, which turns it.</summary>
    private Vector2? TurningKnob =>
        desk.Selection.Count == 1 && desk.Cards is [{ IsOnField: true, Outline: var card }]
            ? card.Centre + Geometry.Direction(card.Degrees + 90) * (card.Size.Y / 2 + 0.3f)
            : null;

    public Vector2 ToScreen(Vector2 place) => camera.WorldToScreen(place.WithZ()).XY();

    /// <summary>Shows the game's screen, and all that lies beyond it.</summary>
    public void Fit()
    {
        // The two corners of the game's screen keep the array from being empty, which Aggregate
        // without a seed would not accept.
        Vector2[] corners =
        [
            GameScreen.Min,
            GameScreen.Max,
            .. desk.Things.SelectMany(thing => Desk.OutlineOf(thing).Corners),
        ];
        var all = Rect.Between(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        // Pixels per unit on each axis, with a margin of 0.3 units in all. The smaller one
        // decides, so both axes fit: 100 and 110 on a screen 1000 high give a camera size of 1000
        // / 2 / 100 = 5.
        var pixels = Area.Size / (all.Size + new Vector2(0.3f));
        camera.Size = Screen.Height / 2 / Math.Min(pixels.X, pixels.Y);
        Pin(all.Center, Area.Center);
    }

    public void OnWheel(float notches)
    {
        // Must be read before the size changes; Pin then brings this place back under the pointer.
        var under = Cursor;
        camera.Size = Math.Clamp(camera.Size * MathF.Pow(ZoomPerNotch, notches), 2, 60);
        Pin(under, Pointer.Position);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        TextField.Focused?.Blur();
        (pressedAt, pressed, follow, drop) = (Cursor, null, null, null);
        // The order of these tests decides what a press means where targets overlap: panning beats
        // line ends, line ends beat placing, and placing beats the knob and the things below it.
        if (Keyboard.IsDown(Key.Space))
            follow = _ => Pin(pressedAt, Pointer.Position);
        else if (ShowsLineEnds && Array.FindLastIndex(Line.pos, IsUnderPointer) is >= 0 and var end)
            HoldLineEnd(end);
        else if (IsPlacing)
            LayCard();
        else if (TurningKnob is { } knob && IsUnderPointer(knob))
            HoldKnob(desk.Selection[0]);
        else if (ThingAt(Cursor) is { } thing)
            Hold(thing);
        else
            HoldBand();
    }

    /// <summary>A click that was no drag leaves only what was clicked of a larger selection.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (pressed != null)
            desk.Select([pressed]);
    }

    public void OnBeginDrag(PointerEvent pointer) => pressed = null;

    public void OnDrag(PointerEvent pointer) => follow?.Invoke(Cursor);

    /// <summary>
    /// drop must run before the band is cleared, as the drop of HoldBand reads it.
    /// </summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        drop?.Invoke();
        (follow, drop, band) = (null, null, null);
    }

    /// <summary>
    /// Moves the camera by the gap between the wanted place and the one now shown at that point: if
    /// x 1 is shown where x 3 should be, the camera moves by 2.
    /// </summary>
    private void Pin(Vector2 place, Vector2 screenPoint) =>
        camera.Node.Position += (place - camera.ScreenToWorld(screenPoint).XY()).WithZ();

    private bool IsUnderPointer(Vector2 handle) => Vector2.Distance(ToScreen(handle), Pointer.Position) < HandleReach;

    /// <summary>
    /// Tests a box of no size, that is a point, and takes the last match in the order of
    /// desk.Things.
    /// </summary>
    private Node? ThingAt(Vector2 place) =>
        desk.Things.FindLast(thing => thing.ActiveInTree && Desk.OutlineOf(thing).Overlap(new(place, 0, default)) > 0);

    private Vector2 Snapped(Vector2 place)
    {
        // The floor of FineStep keeps a grid of zero from dividing by zero. With the default grid,
        // (1, 1) becomes (1.2, 0.8); with Control held, steps are 0.05.
        var cell = Snaps && !Keyboard.IsDown(Key.Control) ? Vector2.Max(Grid, new(FineStep)) : new(FineStep);
        return Vector2.Round(place / cell) * cell;
    }

    private void LayCard()
    {
        var layer = desk.Manager.newPukeLayer;
        desk.Do(() =>
        {
            // The new card is found by comparing the things before and after, so this list must
            // not change while the card is created.
            var before = desk.Things;
            desk.Manager.CreatOneNewPuke(layer, pukeArea.TargetArea, NewKind, 1);
            foreach (var card in desk.Things.Except(before))
                card.LocalPosition = Snapped(Cursor).WithZ();
        });
    }

    private void Hold(Node thing)
    {
        // A plain press on a selected thing keeps the whole selection, so that it can be dragged
        // together; OnPointerUp narrows it if no drag follows.
        if (Keyboard.IsDown(Key.Shift) || !desk.Selection.Contains(thing))
            desk.Pick(thing);
        else
            pressed = thing;
        if (!Desk.IsMovable(thing))
            return;

        // Taken after the selection is settled. Each move is counted from these origins, so
        // rounding does not add up over a drag.
        var (origins, held) = (
            desk.Selection.Where(Desk.IsMovable).ToDictionary(each => each, each => each.Position),
            thing.Position.XY()
        );
        // Snaps the held thing and shifts the others by the same amount, which keeps their
        // spacing. Held at x 0.5 and dragged by 0.5, it lands on 1.2, so all move by 0.7.
        follow = cursor => Shift(Snapped(held + cursor - pressedAt) - held);
        drop = () =>
        {
            // Letting go outside the view puts everything back, also when the drop lands on a
            // layer row: cards then change layer but not place.
            if (!Area.Contains(Pointer.Position))
                Shift(Vector2.Zero);
            if (HitTest.NodeAt(Pointer.Position)?.GetInParents<LayerRow>() is { } row)
                desk.Do(() => DropInto(row.Layer));
            else
                desk.Commit();
        };

        void Shift(Vector2 by)
        {
            // Things destroyed during the drag are skipped.
            foreach (var (each, origin) in origins.Where(entry => entry.Key.IsAlive()))
                each.Position = origin + by.WithZ();
        }
    }

    private void DropInto(StagePukeContent layer)
    {
        layer.Node.Active = true;
        foreach (var card in desk.Cards.Where(card => card.IsOnField))
            card.Node.SetParent(layer.Node);
        desk.Manager.RefreshPokerLayer();
    }

    private void HoldKnob(Node card)
    {
        follow = cursor =>
        {
            var step = Snaps && !Keyboard.IsDown(Key.Control) ? 5 : 1;
            // The knob stands at 90 degrees to the card's own angle, hence the subtraction. A
            // cursor at 133 degrees gives 43, which rounds to 45 in steps of 5.
            card.Turned(MathF.Round((Geometry.AngleOf(cursor - card.Position.XY()) - 90) / step) * step);
        };
        drop = desk.Commit;
    }

    private void HoldLineEnd(int end)
    {
        follow = cursor =>
        {
            Line.pos[end] = Snapped(cursor);
            Line.BtnClickOK();
        };
        drop = desk.Commit;
    }

    private void HoldBand()
    {
        // Clears at the press, so a mere click on empty ground deselects; with Shift the band adds
        // to what is selected.
        if (!Keyboard.IsDown(Key.Shift))
            desk.Select([]);
        follow = cursor => band = Rect.Between(pressedAt, cursor);
        // A thing counts as caught when its centre lies in the band, even if its edges stick out.
        drop = () =>
            desk.Select([
                .. desk.Selection,
                .. desk.Things.Where(thing =>
                    thing.ActiveInTree && band?.Contains(Desk.OutlineOf(thing).Centre) == true
                ),
            ]);
    }
}
