/*
 * Joins the pass record to the two pedestals of one step. Build wires the nodes and both claim
 * buttons, Init then gives the step its number and table row, and SetCollectState redraws it
 * whenever the event of that name comes. OnClaimClick sends a click either to the purchase or to
 * the claim, where the record is marked before the rewards are shown and reported.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>One step of the river: its number, its premium reward on the far bank and its free one on the near bank.</summary>
public sealed class PassCheckItem : Component
{
    public const float Width = 220;

    private int _id;
    private FPassCheckData? data;
    private PassPedestal vip = null!;
    private Label number = null!;
    private Node Lock = null!;

    public PassPedestal Free { get; private set; } = null!;

    private static PassCheckDataEntity Record => PassCheckMangr.passData;

    /// <summary>
    /// Step 1 is reached from the start, since a season begins with OpenRoadCount at 1.
    /// </summary>
    private bool IsFinish => PassCheckMangr.GetOpenLevel() >= _id;

    /// <summary>
    /// Free is a property and can't be an out argument, so Set stores it where the other parts use
    /// Into.
    /// </summary>
    public static Node Build()
    {
        var item = new PassCheckItem();
        return Kit.Box(
                Width,
                560,
                PassPedestal
                    .Build("PassCheck/goldStand", Tone.Gold, () => item.OnClaimClick(isFree: false))
                    .Named("Premium")
                    .At(0, 140)
                    .Into(out item.vip),
                PassPedestal
                    .Build("PassCheck/freeStand", Tone.Green, () => item.OnClaimClick(isFree: true))
                    .Named("Free")
                    .At(0, -176)
                    .Set<PassPedestal>(side => item.Free = side),
                Kit.Picture("PassCheck/buoy")
                    .At(8, 0)
                    .AddChildren(
                        Kit.Value("", TextLook.Number).At(0, 1).Into(out item.number),
                        Kit.Picture("Icons/Lock", 34).At(28, -22).Into(out item.Lock)
                    )
            )
            .With(item);
    }

    public void Init(int id)
    {
        (_id, Node.Name, number.Text) = (id, $"Step{id}", $"{id}");
        // Null when the table has no row for the step: both pedestals then hide and OnClaimClick
        // does nothing.
        data = PassCheckMangr.RowOf(id);
        SetCollectState();
        this.Listen(SetCollectState, EGameEvet.SetCollectState);
    }

    public void SetCollectState()
    {
        Lock.Active = !IsFinish;
        Free.Show(data?.FreeRewards, box: null, IsFinish, Record.NewPassCheckFreeReward.Contains(_id));
        vip.Show(data?.GoldRewards, Box, IsFinish, PassCheckMangr.CheckRewardIdContanis(_id));
        // Follows the purchase alone, while the lock on the buoy follows the step reached.
        vip.IsLocked = !PassCheckMangr.IsFinishPassCheckBuy;
    }

    public void OnClaimClick(bool isFree)
    {
        if (data == null || !IsFinish)
            return;
        if (!isFree && !PassCheckMangr.IsFinishPassCheckBuy)
        {
            PassPurchase.Buy();
            return;
        }
        // Marks the claim and tells whether it was new, so that a second click on the same reward
        // stops here and pays nothing.
        if (!(isFree ? Record.AddCollectFreeId(_id) : Record.AddCollectVipId(_id)))
            return;

        var rewards = PassCheckMangr.Merge(isFree ? data.FreeRewards : data.GoldRewards);
        var show = new RewardShow(OwedRewards.Owe(rewards));
        if (!isFree && Box is { } box)
            OpenPanelMangr.OpenUIWindow(nameof(CommonOpenBoxRewardPanel), show with { EffBoxName = ChestOf(box) });
        else
            OpenPanelMangr.OpenUIGeneralAward(show);
        SetCollectState();
        Report(rewards, isFree);
    }

    /// <summary>The chest that holds the premium reward, if one does.</summary>
    private BoxIcon? Box => data?.rewardsType == (int)PassRewardType.TypePack ? data.Icon : null;

    /// <summary>
    /// Takes the number from the name of the closed sprite: box4closed gives EFF_UI_CommonOpenBox4,
    /// and a name with neither 3 nor 4 gives 2.
    /// </summary>
    private static string ChestOf(BoxIcon box) =>
        $"EFF_UI_CommonOpenBox{(box.close.Contains('3') ? 3 : box.close.Contains('4') ? 4 : 2)}";

    private void Report(List<GeneralItemData> rewards, bool isFree)
    {
        foreach (var reward in rewards)
        {
            TGATrackManager.ItemChangeDot(
                reward.Id,
                reward.Num,
                isFree ? Item_position.pass_free : Item_position.pass_pay
            );
            if (reward is { Id: (int)commonRewardType.coin, Num: > 0 })
                TGATrackManager.AddCoinEvent(isFree ? "free_pass" : "pay_pass", reward.Num);
        }
        // Each id gets a leading colon, so that 3 and 7 become ":3:7".
        var ids = string.Concat(rewards.Select(reward => $":{reward.Id}"));
        TGATrackManager.AddKeyEvent("pass_reward_get", "pass_reward", ids, "pass_id", _id, "pass_type", isFree ? 1 : 2);
    }
}
