/*
 * Shows one prize of a wheel and counts its number up when a bonus applies. `Build` makes the
 * node, and `Init` refills it for each new prize, since the wheel reuses its cells. Both refresh
 * methods work from the running total in `rewardNum`, so bonuses stack and `Init` has to run
 * first.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities;

/// <summary>A sector that pays one item: its picture under its count.</summary>
public sealed class UITurntableItem : WheelCell
{
    private const float CountSeconds = 1;

    private Image m_ItemIcon = null!;
    private Label m_ItemNum = null!;
    private SpinRewardProData FSpin_RewardCData = null!;
    private int rewardNum;

    public static Node Build()
    {
        var cell = new UITurntableItem();
        return Kit.Box(
                0,
                0,
                Kit.Picture("Icons/Gift", 76).At(0, -22).Into(out cell.m_ItemIcon),
                Kit.Value("", TextLook.Outlined.Sized(34)).Sized(124, 46).At(0, 40).Into(out cell.m_ItemNum)
            )
            .Named(nameof(UITurntableItem))
            .With(cell);
    }

    /// <summary>What a watched video adds to a prize of an item.</summary>
    public static int VideoBonus(int itemId) =>
        ConstConfig.mData.spin_rv.Split(';', StringSplitOptions.RemoveEmptyEntries) is [var coins, var other]
            ? int.Parse(itemId == (int)commonRewardType.coin ? coins : other)
            : 0;

    public void Init(SpinRewardProData entry)
    {
        // A count still running from the previous prize would write over the new number.
        Tween.KillAll(this);
        FSpin_RewardCData = entry;
        ItemIcon.Show(m_ItemIcon, entry.Id);
        rewardNum = entry.Num;
        Write(rewardNum);
    }

    public void RefershVipNum() => CountTo(GameVipMangr.Instance.GetBenifitReward(rewardNum, EBenifitType.EBenifit6));

    /// <summary>
    /// Adds to the running total on each call: with a bonus of 2, a prize of 3 counts to 5.
    /// </summary>
    public void RefershRvNum() => CountTo(rewardNum + VideoBonus(FSpin_RewardCData.Id));

    private void CountTo(int count)
    {
        Tween.KillAll(this);
        Tween.Count(rewardNum, count, CountSeconds, Write).For(this);
        // Set at once, while the label takes `CountSeconds` to catch up, so a bonus arriving
        // mid-count builds on the full amount.
        rewardNum = count;
    }

    private void Write(int count) =>
        m_ItemNum.Text = FSpin_RewardCData.Id == (int)commonRewardType.coin ? Kit.Grouped(count) : $"{count}";
}
