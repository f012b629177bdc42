using System.Runtime.InteropServices;
using Veltrane.Engine.Hosting;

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
    private const int StepsBetweenTrims = 15 * Clock.StepsPerSecond;

    private static readonly delegate* unmanaged<int, int, int> SetOption = (delegate* unmanaged<int, int, int>)Find(
        "mallopt"
    );
    private static readonly delegate* unmanaged<nuint, int> Trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
    private static long nextTrim = StepsBetweenTrims;

    public static void KeepFrameMemory()
    {
        if (SetOption == null)
            return;
        SetOption(TrimThreshold, 32 * Megabyte);
        // Pictures still go straight back.
        SetOption(MapThreshold, Megabyte / 4);
    }

    /// <summary>Hands back the holes that freed textures leave, which the allocator never does unasked.</summary>
    public static void TrimNowAndThen()
    {
        if (Trim == null || Clock.Frame < nextTrim)
            return;
        Trim(0);
        nextTrim = Clock.Frame + StepsBetweenTrims;
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address)
            ? address
            : 0;
}
