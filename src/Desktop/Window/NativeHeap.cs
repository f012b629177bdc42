using System.Runtime.InteropServices;

namespace Veltrane.Desktop.Window;

/// <summary>
/// Tunes the GNU C library's allocator. Software OpenGL takes and frees megabytes in every frame, and more for each new
/// picture; handing them back to the system each time, as the allocator would, can cost more than the drawing.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    private static readonly delegate* unmanaged<int, int, int> SetOption = (delegate* unmanaged<int, int, int>)Find(
        "mallopt"
    );
    private static readonly delegate* unmanaged<nuint, int> TrimHeap = (delegate* unmanaged<nuint, int>)Find(
        "malloc_trim"
    );

    public static void KeepFrameMemory()
    {
        if (SetOption == null)
            return;
        SetOption(TrimThreshold, 32 * Megabyte);
        SetOption(MapThreshold, 32 * Megabyte);
    }

    /// <summary>Hands back the holes that freed textures leave, which the allocator never does unasked. It takes a frame's time.</summary>
    public static void Trim()
    {
        if (TrimHeap != null)
            TrimHeap(0);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address)
            ? address
            : 0;
}
