namespace Veltrane.Game.Platform;

/// <summary>What the game asks of the phone that it was designed for.</summary>
public interface IDevice
{
    /// <summary>Identifies the device for good. A visitor logs in with it.</summary>
    string UniqueId { get; }

    /// <summary>The region's code, such as "DE".</summary>
    string Region { get; }

    string RegionEnglishName { get; }

    /// <summary>Answers in a later frame with the id, whether tracking is allowed, and an error or an empty text.</summary>
    void RequestAdvertisingId(Action<string, bool, string> done);

    void Share(string text);
}
