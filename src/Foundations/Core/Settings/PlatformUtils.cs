namespace Veltrane.Game.Core;

/// <summary>The platform that the rules see. The desktop answers as the phone that the game was designed for.</summary>
public static class PlatformUtils
{
    public static bool IsInEditor => false;

    public static bool IsInAndroid => !IsIniOS;

    /// <summary>Set only to try the other phone's rules in a test.</summary>
    public static bool IsIniOS { get; internal set; }
}
