namespace Veltrane.Game.Net;

/// <summary>What a login identifies the player by.</summary>
public enum LoginPlatformType
{
    Visitors,
    FaceBook,
    Google,
    iOS,
}
