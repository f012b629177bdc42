/*
 * Builds the leaf of one day and paints it from the saved sign-in count. Build makes the nodes
 * once and leaves the texts empty; Init fills them and can run again whenever the count or the day
 * changes. OnSinInClick changes only the look, as the panel saves the claim itself.
 */
namespace Veltrane.Game.Progression.SignIn;

/// <summary>One day of the sign-in week as a leaf of a calendar. The last is twice as tall, and holds a chest.</summary>
public sealed class DailySiginInItem(int DailyCount) : Component
{
    public const int LastDay = 7;

    private Label DayTip = null!,
        VipValue = null!;
    private Node eff = null!,
        signinTip = null!,
        vipLine = null!,
        rewardRow = null!;

    public static Node Build(int day)
    {
        var (item, isLast) = (new DailySiginInItem(day), day == LastDay);
        var leaf = Kit.Picture(isLast ? "SignIn/lastLeaf" : "SignIn/leaf").Named($"Day{day}");
        var light = Kit.Layer("Today", Kit.Plate("SignIn/today").Stretch(-8, -2, -8, -8), Kit.Rays(230).At(0, -20));
        return leaf.With(item)
            .AddChildren(light.Into(out item.eff))
            .AddChildren(isLast ? [Kit.Showpiece("Chests/box3opened", 220).At(0, 36)] : (Node[])[])
            .AddChildren(
                Kit.Value("", TextLook.Title.On(isLast ? Tone.Purple : Tone.Coral).Sized(28))
                    .Sized(130, 40)
                    .At(Edge.Top, 0, -36)
                    .Into(out item.DayTip),
                Kit.Row(6).At(Edge.Bottom, 0, 78).Into(out item.rewardRow),
                Kit.Amount("ItemIcon/iconItem_1035", "", TextLook.Outlined.Sized(20))
                    .Pin(Edge.TopRight, -12, -66)
                    .Into(out item.vipLine)
                    .Into(out item.VipValue),
                Kit.Layer(
                        "Claimed",
                        Kit.Plate("SignIn/cover").Stretch(0, 8, 0, 0),
                        Kit.Picture("Kit/Tick", 104).At(0, -22)
                    )
                    .Into(out item.signinTip)
            );
    }

    /// <summary>
    /// Compares the day with the number of days claimed: with a count of 2, days 1 and 2 are
    /// ticked, day 3 is lit, and days 4 to 7 show neither.
    /// </summary>
    public void Init()
    {
        var claimed = DailySignInMangr.signInData.SignInCount;
        (eff.Active, signinTip.Active) = (DailyCount == claimed + 1, DailyCount <= claimed);
        DayTip.SetKey("DAILY_DAY", DailyCount);

        var rewards = DailySignInPanel.RewardsOf(DailyCount);
        var points = rewards.Find(reward => reward.Id == (int)commonRewardType.vipValue);
        // VIP points are left out of the row because they have their own line. Without such a
        // reward, points is null and the row keeps the whole list.
        ItemIcon.ShowAll(rewardRow, rewards.Where(reward => reward != points));
        vipLine.Active = points != null && !ConstConfig.IsHideVipReward(points.Id);
        VipValue.Text = Kit.Grouped(points?.Num ?? 0);
    }

    public void OnSinInClick() => (eff.Active, signinTip.Active) = (false, true);
}
