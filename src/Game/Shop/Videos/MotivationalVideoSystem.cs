namespace Veltrane.Game.Shop;

/// <summary>
/// The daily ladder of five rewarded videos. It plays and counts them; whichever face of the ladder is on show, the
/// window or the shop's row, hears of the step and has it paid.
/// </summary>
public sealed class MotivationalVideoSystem : DravikSingletion<MotivationalVideoSystem>
{
    public const int Steps = 5;

    private const int Hundred = 100;
    private const float BarSeconds = 1;

    /// <summary>A video has been watched: the count before it and after it.</summary>
    public RAction<int, int>? ViewADOver;

    /// <summary>From the request until the bar has moved on.</summary>
    public bool IsPlaying { get; private set; }

    public static bool IsOffered => AdsManager.IsNeedShow(GameAdType.motivationa_Video);

    /// <summary>What is left of the rest after a run.</summary>
    public static TimeSpan RestLeft =>
        Cooldown.Left(
            MotivationalVideoData.Current.OpenTime,
            NetTimeTool.Instance.GetLocalNetTime(),
            TimeSpan.FromMinutes(ConstConfig.mData.motivationalVideoCD),
            end => MotivationalVideoData.Current.OpenTime = end
        );

    public static float Progress => (float)MotivationalVideoData.Current.ViewNum / Steps;

    /// <summary>Steps past the table's end use its last row.</summary>
    public static FRVRewardData? RowOf(int step) =>
        RVRewardC.GetDataByID(Math.Min(step, RVRewardC.GetDataItemList().Count));

    public static bool PaysByPick(FRVRewardData row) => ItemInfoC.GetDataByID(row.itemId)?.itemType == 3;

    /// <summary>Whole hundreds above the drawn range's least, up to its most.</summary>
    public static int? Draw(FRVRewardData row) =>
        RandomData.DrawByRange(row.RewardPro) is { Id: >= 1 } entry
        && RVCoinC.GetDataByID(entry.Id) is { CoinReward: var range }
            ? Hundred * Rng.Range(range.Min / Hundred + 1, range.Max / Hundred + 1)
            : null;

    public static void ReportReward(int itemId, int count)
    {
        TGATrackManager.ItemChangeDot(itemId, count, Item_position.freecoin_receive);
        TGATrackManager.TGATrackEvent(ETGAEvent.rv_reward_get, new() { ["rv_reward"] = itemId });
    }

    /// <summary>What a watch button does.</summary>
    public void ADClick()
    {
        if (IsPlaying)
            return;
        if (IsOffered)
            PlayAD();
        else
            OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), null, "No ads. Come back tomorrow.");
    }

    public void PlayAD()
    {
        IsPlaying = true;
        AdsLogic.Instance.ShowAds(GameAdType.motivationa_Video, AdsLogic.EAdsType.RV, AdCallBack);
    }

    public void AdCallBack(bool success)
    {
        IsPlaying = false;
        if (!success)
        {
            RewardedVideo.TellFailure(panel: null);
            return;
        }

        var step = ++MotivationalVideoData.Current.ViewNum;
        if (step < Steps)
        {
            IsPlaying = true;
            MainTaskProcessor.DoDelayedAction(BarSeconds, () => IsPlaying = false);
        }
        if (ViewADOver is { IsHeard: true } faces)
            faces.Dispatch(step - 1, step);
        else
            // The shop closes when a purchase is credited, which can be while the video plays.
            PayStep(step);
        EventListenerManager.Trigger(EGameEvet.UpdateMotivationalVideoSlider);
    }

    /// <summary>Pays a step, after the bar has reached it if there is a pick. The last step starts the cooldown.</summary>
    /// <param name="refresh">Draws the caller anew from the saved count.</param>
    public static void PayStep(int step, ProgressBar? bar = null, Action? refresh = null)
    {
        GameDotting.SetAfDotting(EAfDottingType.free_ad_coin_success);
        if (RowOf(step) is not { } row)
            refresh?.Invoke();
        else if (!PaysByPick(row))
            PayItem(row);
        else
            OfferPick(row);
        if (step >= Steps)
            EndRun();

        void OfferPick(FRVRewardData prize)
        {
            // Whichever card is picked shows this draw.
            var owed = OwedRewards.Owe(new GeneralItemData(prize.itemId, Draw(prize) ?? 0));
            if (step >= Steps)
                OpenPick(owed);
            else
            {
                bar?.FillTo((float)step / Steps, BarSeconds);
                MainTaskProcessor.DoDelayedAction(BarSeconds, () => OpenPick(owed));
            }
        }

        void OpenPick(OwedRewards prize)
        {
            refresh?.Invoke();
            OpenPanelMangr.OpenUIViewADRVRewardPanel(prize, step);
        }

        void PayItem(FRVRewardData prize)
        {
            GameDotting.SetAfDotting(EAfDottingType.free_ad_wild);
            OpenPanelMangr.OpenUIGeneralAward([new(prize.itemId, prize.rewardType)]);
            ReportReward(prize.itemId, prize.rewardType);
            refresh?.Invoke();
        }
    }

    private static void EndRun()
    {
        var save = MotivationalVideoData.Current;
        save.OpenTime = NetTimeTool.Instance.GetLocalNetTime().AddMinutes(ConstConfig.mData.motivationalVideoCD);
        save.ViewNum = 0;
        EventListenerManager.Trigger(EGameEvet.HideMotivationalVideo);
    }
}
