using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The gift-card grab. It needs no tokens: a climb of its ladder is free every few hours, or bought.</summary>
[Activity(EGameActivitType.GiftCardGrab)]
public sealed class GiftCardGrabActivitySystem : BaseGameActivitySystem<GiftCardGrabActivityData, GiftCardGrabInfo>
{
    public override ActivityTheme Theme { get; } =
        new("GIFT_CARD_TITLE", "GiftCards/Emblem", Tone.Purple)
        {
            Poster = "GiftCards/Poster",
            PitchKey = "GIFT_CARD_PITCH",
            Music = "bgm_gift_cards",
        };

    public override QueueID? PanelWindow => QueueID.UIGiftCardGrabPanel;

    public GiftLadder Ladder => new(Record!, Param);

    public override bool IsHaveRed() => false;

    public override bool AutoEjectWindow() => true;

    protected override bool Fits(GiftCardGrabActivityData record) =>
        record.data.curLevel >= 1
        && (
            record.data.curResult is 0 or GiftLadder.Loss
            || GiftCardGrabActivity_RewardC.Infos.ContainsKey(record.data.curResult)
        );

    protected override bool IsUsable(GiftCardGrabInfo param) =>
        param
            is {
                LoseCoin: [_, _, ..],
                CanGiveUp: [_, _, ..],
                WinUp: [_, _, ..],
                FirstFunc: [not 0, not 0, _],
                NormalFunc: [not 0, not 0, _],
            };

    /// <summary>The gifts of a climb that was broken off are the player's, unless a loss had already put them at stake.</summary>
    protected override IEnumerable<OwedRewards> ClaimReached() =>
        Ladder is { State: not GiftCardGrabStateType.Main, IsHalted: false, Run.curGifts.Count: > 0 }
            ? [Ladder.CashOut()]
            : [];

    protected override void StartRun(GiftCardGrabActivityData record) => record.FreeTime = Param.FreeTime;
}

/// <summary>The grab's settings in the calendar. A list of two holds the value of a free climb, then that of a paid one.</summary>
public sealed class GiftCardGrabInfo
{
    /// <summary>The hours from the end of a free climb to the next.</summary>
    public float FreeTime;

    /// <summary>The hours that a video takes off that wait.</summary>
    public float AdTime;

    /// <summary>The price of a climb's first continue.</summary>
    public List<int> LoseCoin = [];

    /// <summary>The level from which the gifts may be taken.</summary>
    public List<int> CanGiveUp = [];

    /// <summary>The prize id of the grand prize.</summary>
    public List<int> WinUp = [];

    /// <summary>The offer whose packages buy a climb.</summary>
    public int BuyId;

    /// <summary>The three terms of <see cref="GiftLadder.LoseChance"/> in a run's first climb.</summary>
    public List<float> FirstFunc = [];
    public List<float> NormalFunc = [];
}

/// <summary>Keeps a bought climb in the save, where the panel finds it whenever the store has delivered.</summary>
[PurchaseRule(PurchaseType.GiftCardClimb)]
public sealed class GiftCardClimbPurchase : PurchaseRule
{
    public override void OnDelivered(BuyVerificationInfo purchase)
    {
        if (ActivityEntity.Current.GiftCardGrabActivityData is not { } record)
            return;
        record.ClimbsBought++;
        record.SaveData();
    }
}
