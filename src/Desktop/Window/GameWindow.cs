using System.Numerics;
using SDL;
using Veltrane.Engine.Drawing;
using Veltrane.Engine.Hosting;
using static SDL.SDL3;

namespace Veltrane.Desktop.Window;

/// <summary>The resizable window. It draws with OpenGL where that works, and from a memory surface where not.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    private const SDL_WindowFlags CommonFlags =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
        | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
    private const int IconSide = 128;
    private const float SmallestWidth = 640;

    /// <summary>By then the pictures of the last scene have been freed.</summary>
    private const int StepsBeforeTidying = Clock.StepsPerSecond * 2 / 3;

    /// <summary>Room for a window's borders and its title bar.</summary>
    private static readonly Vector2 FrameAllowance = new(4, 36);
    private const string WindowClass = "veltrane-solitaire";

    private SDL_Window* handle;
    private SDL_GLContextState* glContext;
    private GlSurface? gl;
    private MemorySurface? memory;
    private bool isShown;
    private long? tidyingTime;

    private GameWindow() { }

    /// <summary>Opens the window unseen.</summary>
    /// <param name="fitDisplay">Follow the desktop's scaling and stay within the display, rather than keep the exact size.</param>
    public static GameWindow? TryOpen(string title, Vector2 size, bool fitDisplay, out string? problem)
    {
        NativeHeap.KeepFrameMemory();
        var window = new GameWindow();
        problem = window.Open(title, size, fitDisplay);
        if (problem == null)
            return window;
        window.Dispose();
        return null;
    }

    /// <summary>Puts the window on the display. Until then it can be drawn to unseen.</summary>
    public void Show()
    {
        SDL_ShowWindow(handle);
        isShown = true;
    }

    public void SetIcon(Sprite sprite)
    {
        if (sprite.ToIcon(IconSide) is not { } bytes)
            return;
        fixed (byte* pixels = bytes)
        {
            var icon = SDL_CreateSurfaceFrom(IconSide, IconSide, SDL_PIXELFORMAT_BGRA32, (nint)pixels, IconSide * 4);
            SDL_SetWindowIcon(handle, icon);
            SDL_DestroySurface(icon);
        }
    }

    public Vector2 Size
    {
        get
        {
            int width,
                height;
            SDL_GetWindowSize(handle, &width, &height);
            return new Vector2(width, height);
        }
    }

    /// <summary>The point of the game's screen under a point of the window.</summary>
    public Vector2 ToScreen(float x, float y) => new Letterbox(Screen.Size, Size).ToScreen(new Vector2(x, y));

    public void DrawFrame()
    {
        int width,
            height;
        if (!SDL_GetWindowSizeInPixels(handle, &width, &height) || width == 0 || height == 0)
            return;
        if (gl == null)
        {
            DrawFromMemory(width, height);
            return;
        }
        gl.DrawFrame(width, height);
        if (isShown)
            SDL_GL_SwapWindow(handle);
        TidyBehindCurtain();
    }

    public void Dispose()
    {
        Close();
        SDL_Quit();
    }

    private static Vector2 FitToDisplay(Vector2 size)
    {
        var display = SDL_GetPrimaryDisplay();
        size *= MathF.Max(1, SDL_GetDisplayContentScale(display));
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(display, &usable))
            return size;
        // What the frame will take is known only once the window shows. The game follows the shape that is left.
        return Vector2.Min(
            size,
            new Vector2(usable.w, usable.h) - FrameAllowance * SDL_GetDisplayContentScale(display)
        );
    }

    /// <summary>Gives the reason when no window can be had.</summary>
    private string? Open(string title, Vector2 size, bool fitDisplay)
    {
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        SDL_SetHint(SDL_HINT_APP_ID, WindowClass);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // A window manager that takes each click first and then replays it makes XInput2 report the click twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return SDL_GetError() ?? "";
        // Without a display SDL falls back on drivers that show nothing, and the game would run unseen.
        if (SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" or "evdev")
            return "neither X11 nor Wayland answered.";

        size = Vector2.Round(fitDisplay ? FitToDisplay(size) : size);
        if (!OpenWithGl(title, size))
        {
            Close();
            Console.Error.WriteLine("OpenGL is not available, so the game draws without it, which is slower.");
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
            handle = SDL_CreateWindow(title, (int)size.X, (int)size.Y, CommonFlags);
            if (handle == null)
                return SDL_GetError() ?? "";
        }
        var smallest = size * MathF.Min(1, SmallestWidth / size.X);
        SDL_SetWindowMinimumSize(handle, (int)smallest.X, (int)smallest.Y);
        SDL_StartTextInput(handle);
        return null;
    }

    private bool OpenWithGl(string title, Vector2 size)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, GlSurface.StencilBits);
        if (OperatingSystem.IsMacOS())
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        }
        handle = SDL_CreateWindow(title, (int)size.X, (int)size.Y, CommonFlags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        glContext = handle == null ? null : SDL_GL_CreateContext(handle);
        if (glContext == null)
            return false;
        SDL_GL_SetSwapInterval(1);
        gl = GlSurface.TryCreate(name => SDL_GL_GetProcAddress(name));
        return gl != null;
    }

    /// <summary>Frees what the last scene has left while nobody can miss a frame.</summary>
    private void TidyBehindCurtain()
    {
        if (!Painter.IsCurtainUp)
            tidyingTime = null;
        else if (Clock.Frame >= (tidyingTime ??= Clock.Frame + StepsBeforeTidying))
        {
            tidyingTime = long.MaxValue;
            GC.Collect();
            NativeHeap.Trim();
        }
    }

    private void DrawFromMemory(int width, int height)
    {
        if (memory == null || memory.Width != width || memory.Height != height)
        {
            memory?.Dispose();
            memory = new MemorySurface(width, height);
        }
        memory.DrawFrame();
        var frame = SDL_CreateSurfaceFrom(width, height, SDL_PIXELFORMAT_BGRX32, memory.Pixels, memory.BytesPerRow);
        SDL_BlitSurface(frame, null, SDL_GetWindowSurface(handle), null);
        SDL_DestroySurface(frame);
        SDL_UpdateWindowSurface(handle);
    }

    private void Close()
    {
        gl?.Dispose();
        memory?.Dispose();
        if (glContext != null)
            SDL_GL_DestroyContext(glContext);
        if (handle != null)
            SDL_DestroyWindow(handle);
        (gl, memory) = (null, null);
        glContext = null;
        handle = null;
    }
}
