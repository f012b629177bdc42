namespace Veltrane.Game.Platform;

/// <summary>Keeps one advert of an ad unit loaded, shows it, and reports the outcome of each show once.</summary>
public abstract class AdUnitManager<T>(string unitId, AdUnitKind kind) : Singleton<T>, IAdvertListener
    where T : AdUnitManager<T>
{
    /// <summary>The seconds after which a load that has not answered is given up.</summary>
    private const float loadMaxTimes = 360;
    private const int retryMaxNum = 2;

    private Action<bool>? outcome;

    /// <summary>When the running load began; null while none runs.</summary>
    private float? loadTimes;
    private int retryNum;

    private static IAdverts Service => PlatformServices.Adverts;

    public bool IsReady() => Service.IsReady(unitId);

    /// <summary>Starts a load, unless an advert is ready or on its way.</summary>
    public void Load()
    {
        if (IsReady() || Clock.RealTime - loadTimes < loadMaxTimes)
            return;
        loadTimes = Clock.RealTime;
        Service.Load(unitId);
        GameDotting.SetAfDotting(kind.Requested);
    }

    public virtual void Show(Action<bool>? action)
    {
        outcome = action;
        if (IsReady())
            Service.Show(unitId);
        else
            Answer(false);
    }

    public void OnLoaded()
    {
        if (!IsReady())
        {
            Retry();
            return;
        }
        (retryNum, loadTimes) = (0, null);
        GameDotting.SetAfDotting(kind.Filled);
        OnFilled();
    }

    public void OnLoadFailed(string error)
    {
        GameDotting.SetAfDotting(kind.Failed);
        OnDisplayFailed(error);
    }

    public virtual void OnDisplayed() { }

    public void OnDisplayFailed(string error)
    {
        DebugEx.Log($"{kind.Format} failed: {error}");
        Answer(false);
        Retry();
    }

    public virtual void OnRewardReceived() { }

    public void OnHidden()
    {
        Answer(WasWatched);
        Load();
    }

    public void OnRevenuePaid(AdInfo info) => GameAdsManager.ADSynEvent(unitId, info, kind.Format);

    /// <summary>Whether the advert on show counts as watched if it is closed now.</summary>
    protected abstract bool WasWatched { get; }

    protected virtual void OnFilled() { }

    protected void Answer(bool watched)
    {
        var waiting = outcome;
        outcome = null;
        waiting?.Invoke(watched);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Service.Subscribe(unitId, kind.IsRewarded, this);
    }

    protected override void OnStart() => Load();

    private void Retry()
    {
        loadTimes = null;
        if (retryNum >= retryMaxNum)
            return;
        retryNum++;
        Load();
    }
}

/// <summary>A kind of advert, with its name in revenue reports and the attribution events of its loads.</summary>
public sealed record AdUnitKind(
    string Format,
    bool IsRewarded,
    EAfDottingType Requested,
    EAfDottingType Filled,
    EAfDottingType Failed
);
