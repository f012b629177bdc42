/*
 * Checks whether a spin is allowed, picks its sector and charges for it. SetTurntableSate makes
 * the decision and leaves the wishes alone; StartMove takes the price from the decided row, so it
 * needs a decision before it.
 */
namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>Decides the spins of the wishing wheel, whose sectors are percentages of extra coins.</summary>
public sealed class WishingWheelTurntableSystem : WheelSystem<WishingWheelTurntableSystem, FWishingWheelSpinCData>
{
    private const int SpinsBeforeScripted = 3;

    public static int Wishes => PlayerItemManager.GetItemCount(commonRewardType.WishingWheel);

    /// <summary>
    /// A missing row has no price, and comparing with null gives false, so it can't be paid for.
    /// </summary>
    public static bool CanPay(FWishingWheelSpinCData? row) => Wishes >= row?.consume;

    public bool SetTurntableSate(int id)
    {
        if (IsMove || WishingWheelSpinC.GetDataByID(id) is not { } row)
            return false;
        // A scripted sector goes before the weighted draw.
        if (CanPay(row))
            return Decide(row, ScriptedSector(id) ?? WheelDraw.Sector(row.SpinPro));
        EventListenerManager.Trigger(EGameEvet.Wishingwheelnospin);
        return false;
    }

    public override void StartMove()
    {
        const int wishes = (int)commonRewardType.WishingWheel;
        PlayerItemManager.SetChangeItemCount(wishes, -FSpinCoinCData!.consume);
        TGATrackManager.ItemChangeDot(wishes, -FSpinCoinCData.consume, Item_position.wishing_wheel);
        // Counted after the decision, so ScriptedSector sees the spins before this one: at a count
        // of 3 it scripts the fourth.
        PlayerDataEntity.Current.WishingWheelTurntablePlayCount++;
        base.StartMove();
    }

    private static int? ScriptedSector(int id) =>
        (PlayerDataEntity.Current.WishingWheelTurntablePlayCount, id) switch
        {
            (SpinsBeforeScripted, 1) => 1,
            (SpinsBeforeScripted, 2) => Rng.Pick([1, 5]),
            (SpinsBeforeScripted, 3 or 4) => Rng.Pick([3, 5, 7]),
            _ => null,
        };
}
