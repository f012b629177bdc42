namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The progress at the gift-card grab.</summary>
public class GiftCardGrabActivityData : BaseActivityData
{
    private static readonly Dictionary<EGiftCardGuidState, EGuideID> Guides = new()
    {
        [EGiftCardGuidState.EnterFree] = EGuideID.GIFT_CARD_16,
        [EGiftCardGuidState.OpenCard] = EGuideID.GIFT_CARD_2,
        [EGiftCardGuidState.Exit] = EGuideID.GIFT_CARD_17,
        [EGiftCardGuidState.Super] = EGuideID.GIFT_CARD_4,
        [EGiftCardGuidState.Fail] = EGuideID.GIFT_CARD_3,
        [EGiftCardGuidState.EnterPay] = EGuideID.GIFT_CARD_18,
    };

    public GiftCardGrabData data = new();

    /// <summary>When the next free game is due, by the device's clock.</summary>
    public DateTime lastEndTimeForFree = Clock.LocalNow;

    /// <summary>The hours between two free games.</summary>
    public float FreeTime;
    public bool fristEnter = true;
    public int freeTime;
    public int payTime;
    public int grab_rv_click_time;

    /// <summary>The <see cref="EGiftCardGuidState"/> steps that have been guided.</summary>
    public int GuidState;

    /// <summary>Paid climbs of which no card has been tapped. They outlast the run in which they were bought.</summary>
    public int ClimbsBought;

    protected override bool KeepsEntryClick => true;

    public bool GetGuidState(EGiftCardGuidState state) => ((EGiftCardGuidState)GuidState).HasFlag(state);

    /// <returns>The id of the step's guide; 0 when it has none.</returns>
    public int SetGuidState(EGiftCardGuidState state, bool isOpen)
    {
        GuidState = isOpen ? GuidState | (int)state : GuidState & ~(int)state;
        SetChange();
        return (int)Guides.GetValueOrDefault(state);
    }

    public void ResetFreeTime() => lastEndTimeForFree = Clock.LocalNow.AddHours(FreeTime);

    public void SaveData() => SetChange();

    public override void RestData()
    {
        base.RestData();
        if (data is { curState: (int)GiftCardGrabStateType.Pay, curLevel: 1, losePos: GiftLadder.NoCard })
            ClimbsBought++;
        (data, lastEndTimeForFree, fristEnter) = (new(), Clock.LocalNow, true);
        freeTime = payTime = grab_rv_click_time = GuidState = 0;
        ClearGuides([.. Guides.Values.Select(guide => (int)guide)]);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.GiftCardGrabActivityData = this;
}

/// <summary>The moments of the game that have a guide.</summary>
[Flags]
public enum EGiftCardGuidState
{
    EnterFree = 1,
    OpenCard = 2,
    Exit = 4,
    Super = 8,
    Fail = 16,
    EnterPay = 32,
}
