/*
 * Passes event names to the attribution service. The enum overload sends the member's own name, so
 * renaming a member changes the event that is reported.
 */
using System.Runtime.InteropServices;

namespace Veltrane.Game.Platform;

/// <summary>Sends named events, without values, to the attribution service.</summary>
public sealed class GameDotting : Singleton<GameDotting>
{
    private const int LargestTexture = 4096;

    public static void SetAfDotting(EAfDottingType type) => SetAfDottingIn(type.ToString());

    /// <summary>
    /// A null or empty name is logged as an error and nothing is sent.
    /// </summary>
    public static void SetAfDotting(string? keyString)
    {
        if (string.IsNullOrEmpty(keyString))
            DebugEx.LogError("SetAfDotting key is null");
        else
            SetAfDottingIn(keyString);
    }

    /// <summary>
    /// Sends the name unchecked; one that may be empty should go through SetAfDotting.
    /// </summary>
    public static void SetAfDottingIn(string type) => PlatformServices.Attribution.Track(type);

    /// <summary>The device in one line, for the advert log.</summary>
    public static string GetSystemInfo() =>
        $"设备模型：{RuntimeInformation.RuntimeIdentifier}，设备名字{Environment.MachineName}，设备类型Handheld，"
        + $"处理器类型{RuntimeInformation.ProcessArchitecture}，内存大小{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}， "
        + $"操作系统{RuntimeInformation.OSDescription}，显卡类型OpenGL， 最大贴图大小{LargestTexture}";
}
