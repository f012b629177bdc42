using SkiaSharp;

namespace Veltrane.Engine.Drawing.Frames;

/// <summary>Draws the world as it stands, camera by camera. Drawing changes nothing that the game can observe.</summary>
public static class Painter
{
    private const float FaintestAlpha = 1f / 512;
    private const float ThinnestPixels = 0.01f;

    private static readonly Brush Brush = new();

    /// <summary>The present frame as a PNG file's bytes, at the screen's size times <paramref name="scale"/>.</summary>
    public static byte[] CapturePng(float scale = 1)
    {
        using var surface = MemorySurface.Capture(scale);
        return surface.ToPng();
    }

    public static void SavePng(string path, float scale = 1) => File.WriteAllBytes(path, CapturePng(scale));

    internal static void Draw(SKCanvas canvas, Vector2 surfaceSize)
    {
        DrawOrder.Refresh();
        var box = new Letterbox(Screen.Size, surfaceSize);
        Brush.Canvas = canvas;
        canvas.Clear(SKColors.Black);
        var saved = canvas.Save();
        canvas.ClipRect(SKRect.Create(box.Area.Min.X, box.Area.Min.Y, box.Area.Width, box.Area.Height));
        foreach (var camera in DrawOrder.Cameras)
            DrawView(camera, box);
        canvas.RestoreToCount(saved);
    }

    private static void DrawView(Camera camera, Letterbox box)
    {
        var canvas = Brush.Canvas;
        if (camera.Background.A > 0)
            canvas.DrawColor(camera.Background.ToSkia(), SKBlendMode.SrcOver);
        Brush.WorldToDevice = camera.WorldToScreenMatrix * new Matrix4x4(box.ScreenToSurface);

        ClipMask? clip = null;
        var unclipped = canvas.Save();
        foreach (var visual in DrawOrder.Visuals)
        {
            var entry = visual.Entry;
            if (!entry.IsSeenBy(camera))
                continue;
            var alpha = entry.GroupAlpha;
            if (alpha * visual.Alpha < FaintestAlpha || !TryPlace(visual, box.Area, out var transform))
                continue;
            if (entry.Scope.Clip != clip)
            {
                canvas.RestoreToCount(unclipped);
                canvas.Save();
                clip = entry.Scope.Clip;
                clip?.Apply(Brush);
            }
            Brush.Transform = transform;
            Brush.Begin(alpha, visual.Greyed || entry.GroupGreyed, visual.Additive);
            Guard.Run(static shown => shown.Draw(Brush), visual);
        }
        canvas.RestoreToCount(unclipped);
    }

    /// <summary>Finds where a visual lands on the surface; false when it is turned away, edge-on or out of sight.</summary>
    private static bool TryPlace(Visual visual, Rect visibleArea, out Matrix3x2 transform)
    {
        var toDevice = visual.Node.WorldMatrix * Brush.WorldToDevice;
        transform = Planar.Flatten(toDevice);
        if (visual is Renderer { OneSided: true } && toDevice.M33 < 0)
            return false;
        if (visual.Bounds is not { } bounds)
            return true;
        var covered = Planar.Bounds(bounds, transform);
        return covered is { Width: > ThinnestPixels, Height: > ThinnestPixels } && covered.Overlaps(visibleArea);
    }
}
