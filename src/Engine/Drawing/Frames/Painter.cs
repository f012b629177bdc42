using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Draws the world as it stands, camera by camera. Drawing changes nothing that the game can observe.</summary>
public static class Painter
{
    private const float FaintestAlpha = 1f / 512;
    private const float ThinnestPixels = 0.01f;

    /// <summary>How far beyond the edge of the view pictures are made ready for scrolling, as a share of its width.</summary>
    private const float Outlook = 0.1f;

    private static readonly Brush Brush = new();
    private static readonly List<Sighting> InSight = [];

    /// <summary>Whether the last frame showed anything but plain colour.</summary>
    public static bool HasPicture => InSight.Count > 0;

    /// <summary>Whether a change of scene is hidden from the player, who then doesn't miss a frame.</summary>
    public static bool IsCurtainUp => Entrances.IsCurtainUp;

    /// <summary>The present frame as a PNG file's bytes, at the screen's size times <paramref name="scale"/>.</summary>
    public static byte[] CapturePng(float scale = 1)
    {
        using var surface = MemorySurface.Capture(scale);
        return surface.ToPng();
    }

    public static void SavePng(string path, float scale = 1) => File.WriteAllBytes(path, CapturePng(scale));

    /// <summary>Finds the system's fonts now, rather than for the first text.</summary>
    public static void LoadFonts() => FontFace.Find(' ');

    /// <inheritdoc cref="FontFace.Prefer"/>
    public static bool PreferFont(string family) => FontFace.Prefer(family);

    /// <summary>Decodes art now, rather than in the frame that first shows it.</summary>
    public static void DecodeAhead(IEnumerable<string> art)
    {
        foreach (var name in art)
            PictureCache.Want(Sprite.Named(name));
        PictureCache.DecodeWanted();
    }

    /// <summary>Has what a node will show decoded on other threads by the time it appears in the window.</summary>
    public static void DecodeSoon(Node node)
    {
        if (MarkPainting.Textures == null)
            return;
        foreach (var visual in node.GetAllInChildren<Visual>())
            visual.Art?.DecodeSoon();
    }

    /// <param name="panelsMayWait">Frames follow one another, so a panel may appear in a later one.</param>
    internal static void Draw(SKCanvas canvas, Retoucher retoucher, bool panelsMayWait = false)
    {
        DrawOrder.Refresh();
        var box = new Letterbox(Screen.Size, new Vector2(retoucher.Surface.Width, retoucher.Surface.Height));
        PictureCache.FitTo(box.Area.Width / Screen.Width);
        InSight.Clear();
        var deadline = Entrances.Deadline();
        foreach (var camera in DrawOrder.Cameras)
            FindWhatIsInSight(camera, box, deadline);
        FrameWatch.Current?.Lap(FramePart.Sort);
        if (panelsMayWait)
            Entrances.HoldBack(InSight, Brush, deadline);
        FrameWatch.Current?.Lap(FramePart.Upload);
        foreach (var (visual, _, _) in InSight)
            PictureCache.Want(visual.Art);
        PictureCache.DecodeWanted();
        FrameWatch.Current?.Lap(FramePart.Decode);

        Brush.BeginFrame();
        Brush.Clip = (retoucher.Surface, null);
        Brush.Flood(Letterbox.Bars);
        foreach (var camera in DrawOrder.Cameras)
            DrawView(camera, box);
        FrameWatch.Current?.Lap(FramePart.Record);
        retoucher.Paint(canvas, Brush.Marks);
        Bars.Paint(canvas, ViewOf(box), retoucher.Surface);
        PictureCache.Trim();
        FrameWatch.Current?.Lap(FramePart.Paint);
    }

    private static void LookThrough(Camera camera, Letterbox box) =>
        Brush.WorldToDevice = camera.WorldToScreenMatrix * new Matrix4x4(box.ScreenToSurface);

    private static void FindWhatIsInSight(Camera camera, Letterbox box, long deadline)
    {
        LookThrough(camera, box);
        var area = box.Area;
        var margin = new Vector2(area.Width * Outlook);
        var outlook = new Rect(area.Min - margin, area.Size + 2 * margin);
        foreach (var visual in DrawOrder.Visuals)
        {
            if (
                !visual.Entry.IsSeenBy(camera)
                || visual.Entry.GroupAlpha * visual.Alpha < FaintestAlpha
                || !TryPlace(visual, out var transform, out var covered)
            )
                continue;
            if (covered?.Overlaps(area) != false)
                InSight.Add(new Sighting(visual, camera, transform));
            else if (MarkPainting.Textures != null && covered.Value.Overlaps(outlook))
                visual.Art?.Prepare(deadline);
        }
    }

    private static void DrawView(Camera camera, Letterbox box)
    {
        LookThrough(camera, box);
        var view = Brush.Clip = (ViewOf(box), null);
        if (camera.Background.A > 0 && box.Area is { Width: > 0, Height: > 0 })
            Brush.Flood(camera.Background);

        foreach (var (visual, seenBy, transform) in InSight)
        {
            if (seenBy != camera)
                continue;
            var entry = visual.Entry;
            Brush.Clip = view;
            entry.Scope.Clip?.Apply(Brush);
            Brush.Transform = transform;
            Brush.Begin(entry.GroupAlpha, visual.Greyed || entry.GroupGreyed, visual.Additive);
            Guard.Run(static shown => shown.Draw(Brush), visual);
        }
    }

    private static SKRectI ViewOf(Letterbox box) =>
        new((int)box.Area.Min.X, (int)box.Area.Min.Y, (int)box.Area.Max.X, (int)box.Area.Max.Y);

    /// <summary>Finds where a visual lands on the surface; false when it is turned away or edge-on.</summary>
    /// <param name="covered">Null for what has no bounds.</param>
    private static bool TryPlace(Visual visual, out Matrix3x2 transform, out Rect? covered)
    {
        var toDevice = visual.Node.WorldMatrix * Brush.WorldToDevice;
        transform = Planar.Flatten(toDevice);
        covered = visual.Bounds is { } bounds ? Planar.Bounds(bounds, transform) : null;
        if (visual is Renderer { OneSided: true } && toDevice.M33 < 0)
            return false;
        return covered is null or { Width: > ThinnestPixels, Height: > ThinnestPixels };
    }
}

/// <summary>A visual in front of a camera, and where it lands on the surface.</summary>
internal readonly record struct Sighting(Visual Visual, Camera Camera, Matrix3x2 Transform);
