namespace Veltrane.Game.Core;

/// <summary>The platform that the rules see. The desktop answers as the phone that the game was designed for.</summary>
public static class PlatformUtils
{
    public static bool IsInEditor => false;

    public static bool IsInAndroid => true;

    public static bool IsIniOS => false;
}
