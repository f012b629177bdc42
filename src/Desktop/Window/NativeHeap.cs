using System.Runtime.InteropServices;

namespace Veltrane.Desktop.Window;

/// <summary>
/// Tunes the GNU C library's allocator. Software OpenGL takes and frees megabytes in every frame; handing them back to
/// the system each time, as the allocator would, can cost more than the drawing.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    public static void KeepFrameMemory()
    {
        if (
            !OperatingSystem.IsLinux()
            || !NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var address)
        )
            return;
        var setOption = (delegate* unmanaged<int, int, int>)address;
        setOption(TrimThreshold, 32 * Megabyte);
        // Pictures still go straight back.
        setOption(MapThreshold, Megabyte / 4);
    }
}
