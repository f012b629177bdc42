/*
 * Carries an advert request from ShowAds to its answer. ShowAds turns away what may not run,
 * stores the request in the fields and starts a state through the animator parameter. The outcome
 * comes in by Finish or by a callback from Finisher, which records it and switches to Over.
 * AdsOver then works from the same fields: it counts the view, answers the caller and reports
 * through Dotting. Without a network, ShowAds calls AdsOver itself and no state is entered.
 */
namespace Veltrane.Game.Platform;

/// <summary>
/// The one way to show an advert. It serves one request at a time, through the states in <c>Requests</c>, with the
/// spinner up and the music off, and answers every caller exactly once.
/// </summary>
public sealed class AdsLogic : Singleton<AdsLogic>
{
    public const string TemplateName = "pkAdsLogic";

    private const string StateParameter = "State";

    private Animator mAni = null!;
    private bool mPlayAdsSucceed;
    private GameAdType mGameAdType;
    private Action<bool>? mShowAdsCall;
    /// <summary>
    /// Goes up with each Finish, which makes the callbacks handed out before it stale.
    /// </summary>
    private int requestNumber;

    /// <summary>
    /// The numbers are the values of the animator parameter: ChangeState writes them and the
    /// transitions in Build compare against them.
    /// </summary>
    public enum EAdsState
    {
        Idel = 0,
        RvPlaying = 1,
        LoadingRv = 2,
        Over = 3,
        InterPlaying = 4,
    }

    public enum EAdsType
    {
        None = 0,
        RV = 1,
        Inter = 2,
        NoAds = 3,
        NoNet = 4,
    }

    /// <summary>A request is in flight.</summary>
    public static bool IsBusy { get; internal set; }

    public EAdsState CurAdsState { get; set; }

    public EAdsType CurRequestAdsType { get; private set; }

    /// <summary>
    /// None at the start of a request. NoNet makes AdsOver open the no-connection panel after a
    /// failure.
    /// </summary>
    public EAdsType CurPlayAdsType { get; set; }

    /// <param name="showAdsCall">Told whether the advert was watched; for a rewarded video, to its end.</param>
    public void ShowAds(GameAdType adID, EAdsType adsReuestType, Action<bool>? showAdsCall)
    {
        // The talent spares the player interstitials only; rewarded videos still run.
        var isExempt =
            adsReuestType == EAdsType.Inter && TalentController.Instance.CheckTalentContains(ETalentType.ETalent11);
        // This must come before the fields are assigned, since a running request still needs them.
        // The refused caller hears false at once, and nothing is counted or reported.
        if (IsBusy || isExempt || !AdsManager.IsNeedShow(adID))
        {
            showAdsCall?.Invoke(false);
            return;
        }

        (mGameAdType, mShowAdsCall, CurRequestAdsType) = (adID, showAdsCall, adsReuestType);
        (CurPlayAdsType, mPlayAdsSucceed) = (EAdsType.None, false);
        DebugEx.Log($"{AdsManager.GetAdUserType()} AdsShow {adID} {adsReuestType} {GameDotting.GetSystemInfo()}");
        if (NetworkHelper.checkNetwork())
        {
            // Set before the state changes, so that a further ShowAds is refused from then on.
            IsBusy = true;
            ChangeState(adsReuestType == EAdsType.Inter ? EAdsState.InterPlaying : EAdsState.RvPlaying);
            return;
        }

        // The success flag is still false, so AdsOver answers false and opens the panel. IsBusy is
        // not raised on this path.
        CurPlayAdsType = EAdsType.NoNet;
        AdsOver();
        GameDotting.SetAfDotting(EAfDottingType.ad_rv_show_buttonnone);
    }

    public void ChangeState(EAdsState state) => mAni.Set(StateParameter, (int)state);

    /// <summary>Counts the view, answers the caller and reports.</summary>
    public void AdsOver()
    {
        // Counted before the caller is answered, so a callback that asks for the day's views finds
        // this one included.
        if (mPlayAdsSucceed)
            AdDataEntity.Current.AddViewNum(mGameAdType, 1);
        // A caller that throws must not leave the spinner up.
        Guard.Run(() => mShowAdsCall?.Invoke(mPlayAdsSucceed));
        if (mPlayAdsSucceed)
            EventListenerManager.Trigger(EGameEvet.ShowAdSuccess);
        else if (CurPlayAdsType == EAdsType.NoNet)
            OpenPanelMangr.OpenUnConnectTipPanel(retryAction: null);
        Dotting();
    }

    /// <summary>
    /// Reports by the kind that was requested, not the kind that was played. A failed interstitial
    /// leaves only the log line.
    /// </summary>
    public void Dotting()
    {
        DebugEx.Log($"AdsResult {mGameAdType} {CurRequestAdsType} {CurPlayAdsType} succeeded:{mPlayAdsSucceed}");
        switch (CurRequestAdsType, mPlayAdsSucceed)
        {
            case (EAdsType.RV, true):
                SetAdsCount(EAdsType.RV);
                TGATrackManager.TGATrackADSState(ETGAEvent.ad_rv_show, mGameAdType);
                GameDotting.SetAfDotting(EAfDottingType.ad_rv_show);
                NoviceDotManager.Instance.FirstDayPlayRV();
                break;
            case (EAdsType.Inter, true):
                TGATrackManager.TGATrackADSState(ETGAEvent.ad_inter_show, mGameAdType);
                SetAdsCount(EAdsType.Inter);
                break;
            case (EAdsType.RV, false):
                GameDotting.SetAfDotting(EAfDottingType.ad_rv_show_buttonnone);
                break;
        }
    }

    public static void SetAdsCount(EAdsType eAdsType)
    {
        if (eAdsType == EAdsType.Inter)
            AFPlayerDataEntity.Current.AddInterCount();
        else if (eAdsType == EAdsType.RV)
            AFPlayerDataEntity.Current.AddRVCount();
    }

    /// <summary>Gives the running request its outcome.</summary>
    internal void Finish(bool succeeded)
    {
        (mPlayAdsSucceed, requestNumber) = (succeeded, requestNumber + 1);
        ChangeState(EAdsState.Over);
    }

    /// <summary>A callback that finishes the running request, and does nothing if that has ended meanwhile.</summary>
    internal Action<bool> Finisher()
    {
        // The number is copied now and compared later. A callback made at 3 finishes the request
        // and raises the number to 4; called again, it compares 3 with 4 and does nothing.
        var request = requestNumber;
        return succeeded =>
        {
            if (request == requestNumber)
                Finish(succeeded);
        };
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Needs the animator on the same node, where Build puts it; ChangeState cannot work before
        // this has run.
        mAni = Node.Require<Animator>();
    }

    [Template(TemplateName, PrefabType.Logic)]
    private static Node Build()
    {
        var machine = new StateMachine();
        AdsFsmState[] states =
        [
            new AdsFsmIdle(),
            new AdsFsmRvPlaying(),
            new AdsFsmRvLoading(),
            new AdsFsmOver(),
            new AdsFsmInterPlaying(),
        ];
        foreach (var state in states)
        {
            machine.Add($"{state.Id}", state);
            // Reachable from any state, so Finish can switch to Over wherever the request stands.
            machine.FromAny($"{state.Id}", When.Is(StateParameter, (int)state.Id));
        }
        return new Node(TemplateName).With(new Animator(machine), new AdsLogic());
    }
}
