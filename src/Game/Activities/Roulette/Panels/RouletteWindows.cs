/*
 * Defines the windows that go with the roulette: its rules, its offer, its free balls and its slot
 * spin. The first two hold the game by event, true on opening and false on closing, so a new way
 * out of them must send the false as well or the game stays paused. The video reward is a static
 * method, so UIRoulettePanel can run it without the window and decide through the callback how the
 * balls are paid.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette's rules. The wheel stands still under them.</summary>
public sealed class UIRouletteTip : BaseUiWindow
{
    public override void OpenWindow(object?[] param) =>
        EventListenerManager.Trigger(EGameEvet.RoulettePausePanel, true);

    /// <summary>
    /// The sheet's close action must lead here and not straight to CloseUI, for this is where
    /// UIRoulettePanel is told to go on.
    /// </summary>
    public void OnClose()
    {
        EventListenerManager.Trigger(EGameEvet.RoulettePausePanel, false);
        CloseUI();
    }

    [Template(nameof(UIRouletteTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<UIRouletteTip>(
            "ROULETTE_TITLE",
            [
                (Kit.Picture("ItemIcon/iconItem_1064", 150), "ROULETTE_RULE_EARN"),
                (Kit.Picture("Roulette/Emblem", 170), "ROULETTE_RULE_DROP"),
                (Kit.Picture("Roulette/Endless", 160, 100), "ROULETTE_RULE_ENDLESS"),
                (Kit.Picture("Icons/Trophy", 160), "ARCADE_RULE_RANK"),
            ],
            sheet => sheet.OnClose()
        );
}

/// <summary>The roulette's offer. The wheel stands still under it.</summary>
public sealed class UIRoulettePurchasePanel : BaseActivityPanel
{
    public override void OpenWindow(object?[] param)
    {
        // This is the event that UIRoulettePanel names as its PauseEvent, unlike the
        // RoulettePausePanel that the rules send.
        EventListenerManager.Trigger(EGameEvet.RoulettePauseGame, true);
        base.OpenWindow(param);
    }

    public override void ClosePanel()
    {
        EventListenerManager.Trigger(EGameEvet.RoulettePauseGame, false);
        base.ClosePanel();
    }

    [Template(nameof(UIRoulettePurchasePanel), PrefabType.UI)]
    private static Node Build() => Build<UIRoulettePurchasePanel>();
}

/// <summary>Balls for a video, straight into the balance. It stays open for another.</summary>
public sealed class UIRouletteADPanel : DropGameAdvertPanel
{
    private const int FewestBalls = 30;
    private const int MostBalls = 49;

    /// <param name="pay">Gets the balls for a video that was watched to its end.</param>
    public static void ShowVideo(Action<GeneralItemData> pay) =>
        RewardedVideo.Watch(
            GameAdType.roulette,
            panel: null,
            () =>
            {
                var balls = new GeneralItemData(commonRewardType.rouletteBall, Rng.Range(FewestBalls, MostBalls + 1));
                // The gain is tracked here, before pay runs, so a callback must not track it
                // again. UIRoulettePanel.OpenAds accordingly calls OwedRewards.Owe and not
                // RouletteActivitySystem.Owe, which would count the balls twice.
                TGATrackManager.ItemChangeDot(balls.Id, balls.Num, Item_position.RouletteActivity);
                pay(balls);
            }
        );

    protected override void OnClickAd() =>
        ShowVideo(balls => PlayerItemManager.SetChangeItemCount(balls.Id, balls.Num));

    [Template(nameof(UIRouletteADPanel), PrefabType.UI)]
    private static Node Build() =>
        Build<UIRouletteADPanel>("ROULETTE_FREE_BALLS", "ItemIcon/iconItem_1064", $"{FewestBalls}-{MostBalls}");
}

/// <summary>The spin that a ball in the middle wins.</summary>
public sealed class UIRouletteSlotMachinePanel : RewardSlotPanel<FRouletteActivity_RewardCData>
{
    [Template(nameof(UIRouletteSlotMachinePanel), PrefabType.UI)]
    private static Node Build() => Build<UIRouletteSlotMachinePanel>("Reels/CabinetCoral", Tone.Coral);
}
