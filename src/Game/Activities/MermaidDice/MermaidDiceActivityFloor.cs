/*
 * Lays out one floor as a sideways track and moves the fish and the view along it. Build creates
 * the empty scroll view once, and InitFloor refills it for each floor; the other methods rely on
 * the points it computes. Position 0 is the start, which has no item, and positions from 1 match
 * the row's cells. Swim moves the fish only, so the view follows through separate calls to
 * TrySceneMove.
 */
namespace Veltrane.Game.Activities.MermaidDice;

/// <summary>
/// One floor of the deep, which scrolls sideways under the fish. Its track is laid from its row, so it always has a point
/// for each cell.
/// </summary>
public sealed class MermaidDiceActivityFloor : Component
{
    private const float Pitch = 92;
    private const float Margin = 131;

    /// <summary>How far the fish gets from the start before the view follows it.</summary>
    private const float Slack = 50;
    private const float SeabedWidth = 1366;

    /// <summary>What stands on the seabed: the first for the first floor, followed by the others in turn.</summary>
    private static readonly string[] Landmarks =
    [
        "Scenery/Sandcastle",
        "Scenery/StoneHead",
        "Reef/Wreck",
        "Scenery/Temple",
        "Scenery/IceCastle",
    ];

    private readonly List<MermaidDiceActivityItem> mermaidDiceActivityItems = [];
    private readonly List<Vector3> points = [];
    private ScrollView scrollRect = null!;
    private Node scenery = null!;
    private SwimmingToken fish = null!;

    public int Floor { get; private set; }

    /// <summary>
    /// The content's horizontal offset: 0 at the start of the floor and negative further along.
    /// </summary>
    private float View
    {
        get => scrollRect.Content.AnchoredPosition.X;
        set => scrollRect.Content.AnchoredPosition = new Vector2(value, 0);
    }

    /// <summary>The number, from 1, of the look that a floor has.</summary>
    public static int LookOf(int floor) => (floor - 1) % Landmarks.Length + 1;

    public static Node Build()
    {
        var floor = new MermaidDiceActivityFloor();
        var track = new Node(
            "Points",
            new Node("Scenery").Into(out floor.scenery),
            SwimmingToken.Build(kind: 3).Into(out floor.fish),
            UpdateFishPosition.Build(floor.fish.Node)
        );
        var content = Kit.Box(Screen.DesignSize.X, Screen.DesignSize.Y, track.At(Edge.Left));
        return Kit.Scroll(0, 0, content, horizontal: true).Stretch().Into(out floor.scrollRect).With(floor);
    }

    public void InitFloor(FMermaidSetData row, int currentLocation, int coinBet)
    {
        // Set before the points are computed, because PointOf and Seabed both read Floor.
        Floor = row.id;
        points.Clear();
        // One point more than there are cells, for the start. With 30 cells the last point is at
        // 131 + 30 * 92 = 2891, and the content becomes 3022 wide.
        points.AddRange(Enumerable.Range(0, row.MapID.Count + 1).Select(PointOf));
        scrollRect.Content.Size = new Vector2(points[^1].X + Margin, Node.Size.Y);
        // Walks a copy, since destroying a piece changes the list of children.
        scenery.Children.ToList().ForEach(piece => piece.DestroyNow());
        scenery.AddChildren([.. Seabed(Math.Max(points[^1].X + Margin, Node.Size.X)), .. ReefArt.Links(points)]);
        scenery.AddChildren(points.Select((point, index) => PadOf(row, index).At(point.X, point.Y)));

        mermaidDiceActivityItems.Clear();
        // Ends at the first position without a cell. An empty cell still gets an item, so list
        // index and position stay exactly one apart.
        for (var index = 1; row.CellAt(index) is { } cell; index++)
        {
            scenery.AddChildren(
                MermaidDiceActivityItem
                    .Build(index, cell, coinBet)
                    .At(points[index].X, points[index].Y)
                    .Set<MermaidDiceActivityItem>(mermaidDiceActivityItems.Add)
            );
            // The cell under the fish counts as passed: at location 3, cells 1 to 3 are received
            // and 4 is still normal.
            mermaidDiceActivityItems[^1].SetState(currentLocation < index ? ItemState.Normal : ItemState.Received);
        }
        scenery.SetLayerDeep(Node.Layer);

        // Caps a location past the end of the track, which would otherwise index beyond the
        // points.
        var location = Math.Min(currentLocation, points.Count - 1);
        fish.Place(points, location);
        // A scroll still running from before would overwrite the view set next.
        Tween.KillAll(this);
        View = ViewOf(location);
    }

    /// <summary>
    /// Returns null for the start, where the index becomes -1, and for positions past the last
    /// cell.
    /// </summary>
    public MermaidDiceActivityItem? CellAt(int position) => mermaidDiceActivityItems.ElementAtOrDefault(position - 1);

    public IEnumerable<Wait> Swim(int from, int to) =>
        fish.Swim(points, from, to, position => CellAt(position)?.Lift());

    /// <summary>Scrolls so that a position is near the left edge, as far as the floor reaches.</summary>
    public Wait TrySceneMove(int position, float seconds = 1)
    {
        // Ends the player's own scrolling first, so that it doesn't compete with the tween.
        scrollRect.StopMovement();
        Tween.KillAll(this);
        var view = ViewOf(position);
        // Skips the tween when the view is already there, as happens near both ends where ViewOf
        // is clamped. Callers still get something to wait for.
        return Math.Abs(view - View) < 0.01f
            ? Wait.Frame
            : Tween.To(() => View, value => View = value, view, seconds, this).Eased(Ease.InOutSine).Ended();
    }

    /// <summary>
    /// The first match wins: the end with its pearl, then the start, then gold for a chest's
    /// threshold, and only then the alternating pink and pearl.
    /// </summary>
    private static Node PadOf(FMermaidSetData row, int index) =>
        index == row.MapID.Count
            ? Kit.Picture("Dice/PadGold")
                .AddChildren(Kit.Glow(220).At(0, 40), Kit.Picture("MermaidDice/pearl", 110).At(0, 44).Pulsing())
            : Kit.Picture(
                index == 0 ? "Dice/PadStart"
                : row.RewardNum.Exists(threshold => threshold.Value == index) ? "Dice/PadGold"
                : index % 2 == 0 ? "Dice/PadPink"
                : "Dice/PadPearl"
            );

    /// <summary>
    /// Position 3 is 276 from the start, giving 50 - 276 = -226. Position 0 would give 50 and is
    /// clamped to 0; the lower bound stops the view at the end of the content.
    /// </summary>
    private float ViewOf(int position) =>
        Math.Clamp(Slack - (points[position].X - points[0].X), -scrollRect.Travel.X, 0);

    /// <summary>
    /// Heights swing between -130 and 86 and repeat after almost 8 cells. The floor number shifts
    /// the wave, so neighbouring floors differ in shape.
    /// </summary>
    private Vector3 PointOf(int index) =>
        new(Margin + index * Pitch, -22 + 108 * MathF.Sin(index * 0.8f + Floor * 2), 0);

    private IEnumerable<Node> Seabed(float width)
    {
        // Floor 7 has look 2, so its seabed is tinted 0.13 of the way to blue and its first
        // landmark is the second in the list.
        var (look, ground) = (LookOf(Floor), -Node.Size.Y / 2);
        var shade = Color.Lerp(Color.White, Palette.Blue, (look - 1) * 0.13f);
        for (var (x, landmark) = (560f, look - 1); x < width; x += 1100, landmark++)
        {
            yield return Kit.Picture(Landmarks[landmark % Landmarks.Length], 250)
                .At(x, ground + 176)
                .Tinted(Color.Lerp(shade, Palette.Turquoise, 0.5f));
            yield return ReefArt.Jellyfish(x + 420, 120);
            yield return Kit.Picture("Reef/Shoal").At(x - 240, 140);
        }
        // Tiles are centred on x and overlap by 2 to hide the seam. The loop goes on while a
        // tile's left edge is inside the width: 3022 takes tiles starting at 0, 1364 and 2728.
        for (var x = SeabedWidth / 2; x - SeabedWidth / 2 < width; x += SeabedWidth - 2)
            yield return Kit.Picture("Reef/Seabed").At(x, ground + 40).Tinted(shade);
        // The remainders scatter the plants the same way each time: heights are offset by 0, 37,
        // 14, 51 and so on, and sizes cycle through 1.1, 0.95 and 0.8.
        for (var number = 0; number * 150 < width; number++)
            yield return ReefArt.Plant(
                number + Floor,
                40 + number * 150,
                ground + 20 + number * 37 % 60,
                1.1f - number % 3 * 0.15f
            );
    }
}
