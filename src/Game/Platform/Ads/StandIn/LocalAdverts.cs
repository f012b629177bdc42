namespace Veltrane.Game.Platform;

/// <summary>Stands in for the advert service: every advert is an <see cref="AdvertCard"/>, and the posters take turns.</summary>
public sealed class LocalAdverts : IAdverts
{
    private const float VideoSeconds = 5;
    private const float InterstitialSeconds = 3;

    /// <summary>What an impression is said to have earned, so that the revenue reports have something to carry.</summary>
    private const double NominalRevenue = 0.01;

    private readonly Dictionary<string, (bool IsRewarded, IAdvertListener Listener)> units = [];
    private readonly HashSet<string> loaded = [];
    private int shown;

    public string CountryCode => "US";

    /// <summary>How long a load takes.</summary>
    public float LoadSeconds { get; set; } = 0.2f;

    /// <summary>False makes every load fail.</summary>
    public bool HasFill { get; set; } = true;

    /// <summary>How long an advert takes to appear once it has been asked for.</summary>
    public float StartSeconds { get; set; }

    public void Initialise(string sdkKey, Action initialised) => World.Post(initialised);

    public void Subscribe(string unitId, bool isRewarded, IAdvertListener listener) =>
        units[unitId] = (isRewarded, listener);

    public void Load(string unitId) => Tween.Delay(LoadSeconds, () => FinishLoad(unitId));

    public bool IsReady(string unitId) => loaded.Contains(unitId);

    public void Show(string unitId)
    {
        if (loaded.Remove(unitId))
            Tween.Delay(StartSeconds, () => Display(unitId));
        else
            World.Post(() => units[unitId].Listener.OnDisplayFailed("No advert is loaded."));
    }

    private void FinishLoad(string unitId)
    {
        var listener = units[unitId].Listener;
        if (!HasFill || !World.Host.IsOnline)
        {
            listener.OnLoadFailed("No advert is to be had.");
            return;
        }
        loaded.Add(unitId);
        listener.OnLoaded();
    }

    private void Display(string unitId)
    {
        var (isRewarded, listener) = units[unitId];
        var poster = Poster.All[shown++ % Poster.All.Count];
        AdvertCard.Show(poster, isRewarded, isRewarded ? VideoSeconds : InterstitialSeconds, Ended);
        listener.OnDisplayed();
        listener.OnRevenuePaid(
            new AdInfo(unitId, NominalRevenue) { NetworkName = "local", CreativeIdentifier = poster.TitleKey }
        );

        void Ended(bool ranToEnd)
        {
            if (ranToEnd && isRewarded)
                listener.OnRewardReceived();
            listener.OnHidden();
        }
    }
}
