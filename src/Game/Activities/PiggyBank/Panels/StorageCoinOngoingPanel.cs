/*
 * Reminds the player of the bank in one of three moods, with the pig, the coins and the time left.
 * The three templates share this class and the private Build, and differ in title, text and the
 * discount seal. OpenWindow fills whichever was built, and the button opens the bank if it is
 * still running.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The reminder at a day's first login: that the bank is filling, is full, or is about to go.</summary>
public sealed class StorageCoinOngoingPanel : UiWindow
{
    private const float TextWidth = 380;

    private Piggy pigAnim = null!;
    private Label coins = null!;
    private CountdownLabel DownTime = null!;

    /// <summary>
    /// Looked up afresh at each use and taken to exist, so this window must not be opened without a
    /// registered bank.
    /// </summary>
    private static StorageCoinSystem Bank =>
        GameActivitySystemManager.GetSystem<StorageCoinSystem>(EGameActivityId.StorageCoin)!;

    public override void OpenWindow(object?[] param)
    {
        pigAnim.Show(Bank);
        coins.Text = Kit.Grouped(StorageCoinSystem.Coins);
        // The format is set before the countdown runs, so that its first text already has it.
        DownTime.Format = CountdownLabel.ToTheSecond;
        DownTime.Run(Bank.GetCountDownTime);
        // Just the full bank's template has a part named "Discount1"; for the other two the lookup
        // fails and the price data is not read.
        if (UI.TryGetValue("Discount1", out var discount))
            discount.Require<Label>().Text = GameActivityItemInfoC
                .GetItemBuyInfo(GameActivityItemInfoC.GetDataByID(Bank.BuyID)!)
                .itemdiscount;
    }

    public void OpenStorageCoinPanel()
    {
        // The bank can run out while the reminder is open; the tap then does no more than close
        // it.
        if (Bank.CheckOpen())
            Bank.OpenHomeEntranceByQueueWindow();
        // Gone at once, so that a second tap cannot queue the bank again.
        CloseUIWindow(isAnimator: false);
    }

    [Template(nameof(StorageCoinOngoingPanel), PrefabType.UI)]
    private static Node BuildOngoing() => Build("PIGGY_NAME", "PIGGY_FILL_TEXT");

    /// <summary>
    /// The name is a literal because no class bears it: this is the same window under a second
    /// template name.
    /// </summary>
    [Template("StorageCoinMaxedOutPanel", PrefabType.UI)]
    private static Node BuildMaxedOut() => Build("PIGGY_FULL_TITLE", "PIGGY_FULL_TEXT", Discount());

    [Template("StorageCoinLastChancePanel", PrefabType.UI)]
    private static Node BuildLastChance() => Build("PIGGY_LAST_TITLE", "PIGGY_LAST_TEXT");

    /// <summary>What a full bank saves on the shop's price.</summary>
    private static Node Discount() =>
        Kit.Picture("PiggyBank/seal", 120)
            .At(140, 110)
            .AddChildren(Kit.Value("", TextLook.Title.Sized(32)).Sized(84, 44).Turned(12).Part("Discount1"))
            .Pulsing();

    /// <summary>
    /// Stickers share the pig's box and are placed relative to it. Callers that pass none get an
    /// empty array, and the box then holds just the glow and the pig.
    /// </summary>
    private static Node Build(string title, string text, params Node[] stickers) =>
        Kit.Dialog<StorageCoinOngoingPanel>(
            title,
            new Vector2(900, 500),
            panel =>
                [
                    Kit.Row(
                        Kit.Box(380, 320, [Kit.Glow(420), Piggy.Build(0.68f).Into(out panel.pigAnim), .. stickers]),
                        Kit.Column(
                            Kit.Amount("Icons/Coin", "0", TextLook.Prize.Sized(50)).Into(out panel.coins),
                            Kit.Body(text, TextWidth),
                            Kit.Countdown(220).Into(out panel.DownTime)
                        )
                    ),
                    Kit.Footer(Kit.Primary("ACTIVITY_GO", panel.OpenStorageCoinPanel, Kit.BigButton)),
                ],
            ribbon: Tone.Purple
        );
}
