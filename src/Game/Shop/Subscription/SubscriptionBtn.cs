using Veltrane.Game.Home;

namespace Veltrane.Game.Shop;

/// <summary>The subscription's home button: for a while after it was first offered, and for as long as it runs.</summary>
public sealed class SubscriptionBtn : Component
{
    private static DateTime Now => NetTimeTool.Instance.GetNetTime();

    private static bool IsAdvertised =>
        FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Subscription)
        && PlayerDataEntity.Current.ShowSubscriptionBtnTime > Now;

    public static Node Build() =>
        Wobble
            .Around(HomeEntrance.Button("Offers/Crown", "HOME_SUBSCRIPTION", OpenSubscription, Tone.Purple))
            .With(new SubscriptionBtn(), new TalentTip())
            .Hidden();

    /// <summary>Shows the button for a while, also to a player who has no subscription.</summary>
    public static void Advertise()
    {
        PlayerDataEntity.Current.ShowSubscriptionBtnTime = Now.AddMinutes(ConstConfig.mData.showSubscriptionBtnTime);
        pkUIHomePanel.RefreshSubscription();
    }

    public static void OpenSubscription() => OpenPanelMangr.OpenUIWindow(nameof(GameSubscriptionPanel));

    public void Init() => Node.Active = TalentController.Instance.CheckSubscriptionTalent() || IsAdvertised;

    protected override void OnEnable() => CallEvery(1, 1, Init);

    protected override void OnDisable() => CancelCalls();
}
