using System.Runtime.InteropServices;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Draws frames into the default framebuffer of the OpenGL context that is current on this thread.</summary>
public sealed class GlSurface : IDisposable
{
    public const int StencilBits = 8;
    private const uint GlRgba8 = 0x8058;
    private const uint GlRenderer = 0x1F01;
    private const int StepsBetweenPurges = 30;

    /// <summary>The driver takes up a new size some swaps after the window has, and drops the last frame when it does.</summary>
    private const int WholeFramesAfterResize = 20;

    private readonly GRGlInterface functions;
    private readonly GRContext context;
    private readonly bool keepsLastFrame;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;
    private SKCanvas? canvas;
    private Retoucher? retoucher;
    private Rehearsal? rehearsal = new();
    private long nextPurge;
    private int wholeFramesDue;

    private GlSurface(GRGlInterface functions, GRContext context, bool keepsLastFrame) =>
        (this.functions, this.context, this.keepsLastFrame) = (functions, context, keepsLastFrame);

    private delegate nint GetString(uint name);

    /// <summary>Null when the context cannot do what drawing needs.</summary>
    public static GlSurface? TryCreate(Func<string, nint> findFunction)
    {
        // GLX hands out an address for any name at all, and Skia would crash calling the EGL ones.
        var functions = GRGlInterface.Create(name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : findFunction(name)
        );
        if (functions != null && GRContext.CreateGl(functions) is { } context)
            return new GlSurface(functions, context, KeepsLastFrame(findFunction));
        functions?.Dispose();
        return null;
    }

    public void DrawFrame(int width, int height)
    {
        if (target == null || target.Width != width || target.Height != height)
            Resize(width, height);
        if (canvas == null || retoucher == null)
            return;
        if (!keepsLastFrame || wholeFramesDue > 0)
            retoucher.Forget();
        wholeFramesDue = Math.Max(wholeFramesDue - 1, 0);
        MarkPainting.Textures = context;
        Rehearse(canvas, retoucher);
        Painter.Draw(canvas, retoucher, panelsMayWait: true);
        context.Flush();
        FrameWatch.Current?.Lap(FramePart.Flush);
        // Skia would keep the textures of freed pictures, hundreds of megabytes of them, in the hope of reusing them.
        if (Clock.Frame < nextPurge)
            return;
        context.PurgeUnlockedResources(scratchResourcesOnly: true);
        nextPurge = Clock.Frame + StepsBetweenPurges;
    }

    public void Dispose()
    {
        rehearsal?.Dispose();
        PictureCache.FreeAll();
        MarkPainting.Textures = null;
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        functions.Dispose();
    }

    /// <summary>A swap leaves a graphics card's back buffer undefined. Mesa's software renderer copies it out and keeps it.</summary>
    private static bool KeepsLastFrame(Func<string, nint> findFunction)
    {
        var getString = Marshal.GetDelegateForFunctionPointer<GetString>(findFunction("glGetString"));
        return OperatingSystem.IsLinux()
            && Marshal.PtrToStringUTF8(getString(GlRenderer))?.StartsWith("llvmpipe", StringComparison.Ordinal) == true;
    }

    private void Rehearse(SKCanvas canvas, Retoucher retoucher)
    {
        // The first picture must not wait for it.
        if (rehearsal == null || !Painter.HasPicture)
            return;
        var isGoingOn = rehearsal.Continue(context, canvas);
        retoucher.Forget();
        if (isGoingOn)
            return;
        rehearsal.Dispose();
        rehearsal = null;
    }

    private void Resize(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, GlRgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        canvas = surface?.Canvas;
        retoucher = new Retoucher(width, height);
        wholeFramesDue = WholeFramesAfterResize;
    }
}
