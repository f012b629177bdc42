namespace Veltrane.Game.Platform;

/// <summary>The service that supplies and shows adverts, one at a time for each ad unit. It answers in a later frame.</summary>
public interface IAdverts
{
    string CountryCode { get; }

    void Initialise(string sdkKey, Action initialised);

    /// <summary>Has the listener told of all that happens to a unit's adverts.</summary>
    void Subscribe(string unitId, bool isRewarded, IAdvertListener listener);

    void Load(string unitId);

    bool IsReady(string unitId);

    void Show(string unitId);
}

/// <summary>What the advert service reports of one ad unit.</summary>
public interface IAdvertListener
{
    void OnLoaded();

    void OnLoadFailed(string error);

    void OnDisplayed();

    void OnDisplayFailed(string error);

    /// <summary>A rewarded video has run to its end. It comes before <see cref="OnHidden"/>.</summary>
    void OnRewardReceived();

    void OnHidden();

    void OnRevenuePaid(AdInfo info);
}

/// <summary>One paid impression.</summary>
public sealed record AdInfo(string? AdUnitIdentifier, double Revenue)
{
    public string? NetworkName { get; init; }

    public string? NetworkPlacement { get; init; }

    public string? Placement { get; init; }

    public string? CreativeIdentifier { get; init; }
}
