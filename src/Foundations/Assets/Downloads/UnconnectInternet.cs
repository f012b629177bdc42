namespace Veltrane.Game.Assets;

/// <summary>The answer to a message box that a routine waits for: <c>yield return box.Answered</c>.</summary>
public sealed class UnconnectInternet
{
    public bool IsOk { get; set; }

    public bool Visible { get; set; } = true;

    public Wait Answered => Wait.Until(() => !Visible);

    public static UnconnectInternet CreateUnconnectInternet() => new();
}
