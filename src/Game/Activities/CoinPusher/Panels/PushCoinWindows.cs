/*
 * Defines the pusher's windows and how they affect the board. The rules and the offer freeze it
 * over the bus when they open and release it when they close, so their closing methods must run.
 * The video panel pays tokens through the award window, and the spin panel only sets the look of
 * its base.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The pusher's rules. The board stands still under them.</summary>
public sealed class UIPushCoinTip : BaseUiWindow
{
    public override void OpenWindow(object?[] param) => EventListenerManager.Trigger(EGameEvet.PushCoinPauseGame, true);

    public void OnClose()
    {
        // CloseUI alone would not send this, and the board would stay frozen.
        EventListenerManager.Trigger(EGameEvet.PushCoinPauseGame, false);
        CloseUI();
    }

    /// <summary>
    /// The sheet closes through OnClose, so that the board is released. The bucket's picture is
    /// layered from its back and its front, as on the board.
    /// </summary>
    [Template(nameof(UIPushCoinTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<UIPushCoinTip>(
            "PUSHER_TITLE",
            [
                (Kit.Picture("PCItemIcon/pusherShower", 150), "PUSHER_RULE_EARN"),
                (Kit.Picture("CoinPusher/Emblem", 170), "PUSHER_RULE_DROP"),
                (
                    Kit.Box(170, 144, Kit.Picture("CoinPusher/BucketBack", 170), Kit.Picture("CoinPusher/Bucket", 170)),
                    "PUSHER_RULE_BUCKET"
                ),
                (Kit.Picture("Icons/Trophy", 160), "ARCADE_RULE_RANK"),
            ],
            sheet => sheet.OnClose()
        );
}

/// <summary>The pusher's offer, which lasts as long as the activity does.</summary>
public sealed class UILuckyPusherPanel : BaseActivityPanel
{
    public override void OpenWindow(object?[] param)
    {
        EventListenerManager.Trigger(EGameEvet.PushCoinPauseGame, true);
        base.OpenWindow(param);
    }

    /// <summary>
    /// Shows zero when no activity is running.
    /// </summary>
    public override void updateEndTime() =>
        endTime.Text = CountdownLabel.Precise(PushCoinActivitySystem.Current?.GetCountDownTime() ?? TimeSpan.Zero);

    public override void ClosePanel()
    {
        EventListenerManager.Trigger(EGameEvet.PushCoinPauseGame, false);
        base.ClosePanel();
    }

    [Template(nameof(UILuckyPusherPanel), PrefabType.UI)]
    private static Node Build() => Build<UILuckyPusherPanel>();
}

/// <summary>Tokens for a video.</summary>
public sealed class UIPushCoinADPanel : DropGameAdvertPanel
{
    /// <summary>
    /// Used for both the payment and the label, so the panel promises "+30" and pays 30.
    /// </summary>
    private const int Gift = 30;

    protected override void OnClickAd()
    {
        RewardedVideo.Watch(GameAdType.pushCoin, panel: null, Reward);
        // The panel closes as soon as the video is requested. Reward is static and so does not
        // depend on it.
        CloseUIWindow(isAnimator: false);
    }

    private static void Reward()
    {
        var tokens = new GeneralItemData(commonRewardType.pushCoin, Gift);
        TGATrackManager.AddKeyEvent("coin_rv");
        TGATrackManager.ItemChangeDot(tokens.Id, tokens.Num, Item_position.PushCoinActivityAD);
        // The tokens are recorded through OwedRewards before the award window gets them. Its
        // callback then refreshes the shown count and asks for a save.
        OpenPanelMangr.OpenUIGeneralAward(
            OwedRewards.Owe(tokens),
            () =>
            {
                EventListenerManager.Trigger(EGameEvet.CoinCountReflash);
                EventListenerManager.Trigger(EGameEvet.PushCoinSaveData);
            }
        );
    }

    [Template(nameof(UIPushCoinADPanel), PrefabType.UI)]
    private static Node Build() => Build<UIPushCoinADPanel>("PUSHER_FREE_TOKENS", "ItemIcon/iconItem_1059", $"+{Gift}");
}

/// <summary>The spin that a coin in the bucket wins.</summary>
public sealed class UIPushCoinSlotMachinePanel : RewardSlotPanel<FPushCoinActivity_RewardCData>
{
    /// <summary>
    /// Only the cabinet picture and the tone are chosen here; the spin itself is left to
    /// RewardSlotPanel.
    /// </summary>
    [Template(nameof(UIPushCoinSlotMachinePanel), PrefabType.UI)]
    private static Node Build() => Build<UIPushCoinSlotMachinePanel>("Reels/CabinetViolet", Tone.Purple);
}
