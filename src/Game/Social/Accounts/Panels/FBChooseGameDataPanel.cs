/*
 * Shows the device's progress beside the account's and reports what the player decided. The caller
 * packs the figures and three actions into the record. A keep button only notes its action and
 * closes the window; the action runs after the window's node has been removed, and GiveUp takes
 * its place when nothing was noted.
 */
namespace Veltrane.Game.Social;

/// <summary>The level and the coins on the device, and those stored for the account.</summary>
public sealed record RemoteFacebookChooseGameData(
    LoginPlatformType ChoosPlatformType,
    int nRemoteCoin,
    int nRemoteLevel,
    int nLocalLevel,
    int nLocalCoin
)
{
    /// <summary>
    /// Runs after the window has gone, not at the click; the same holds for KeepStored.
    /// </summary>
    public required Action KeepLocal { get; init; }

    public required Action KeepStored { get; init; }

    /// <summary>Runs when the panel goes without a choice, or never comes.</summary>
    public required Action GiveUp { get; init; }

    /// <summary>The player may close the window, and decide at another time.</summary>
    public bool CanWait { get; init; }
}

/// <summary>Has the player choose between the device's progress, on the left, and the account's.</summary>
public sealed class FBChooseGameDataPanel : UiWindow<RemoteFacebookChooseGameData>
{
    private const float SideWidth = 380;

    private RemoteFacebookChooseGameData progress = null!;
    /// <summary>
    /// Null until a keep button is pressed, which is how the removal handler tells a decision from
    /// a plain close.
    /// </summary>
    private Action? choice;

    /// <summary>Decides nothing.</summary>
    public void CloseButtonClick() => CloseUIWindow();

    public void LeftLocalKeepButtonClick() => Choose(progress.KeepLocal);

    public void RightCloudKeepButtonClick() => Choose(progress.KeepStored);

    protected override void OpenWindow(RemoteFacebookChooseGameData arguments)
    {
        // These names are put together in Side from its first argument, so a change there has to
        // be made here too.
        Part<Label>("LeftLevelTextNumber").Text = $"{arguments.nLocalLevel}";
        Part<Label>("LeftCoinTextNumber").Text = Kit.Grouped(arguments.nLocalCoin);
        Part<Label>("RightLevelTextNumber").Text = $"{arguments.nRemoteLevel}";
        Part<Label>("RightCoinTextNumber").Text = Kit.Grouped(arguments.nRemoteCoin);
        // The hint about deciding later and the close button come and go together. When CanWait is
        // false, the dialog is left with its two keep buttons.
        Part<Label>("Later").Node.Active = Node.FindDeep("Close")!.Active = arguments.CanWait;
        (progress, choice) = (arguments, null);
        // The handler reads choice when the node is removed, not now, so a later click still
        // counts. The action is posted to World instead of being run in the middle of the removal.
        Node.Require<UiObject>().Removed += () => World.Post(choice ?? arguments.GiveUp);
    }

    private void Choose(Action chosen)
    {
        // The first click wins: pressing left and then right while the window closes still runs
        // KeepLocal.
        choice ??= chosen;
        CloseUIWindow();
    }

    [Template(nameof(FBChooseGameDataPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FBChooseGameDataPanel>(
            "CHOOSE_TITLE",
            Kit.Large,
            panel =>
                [
                    Kit.Body("KEEP_DATA"),
                    Kit.Row(
                        36,
                        Side("Left", "LOCAL_DATA", "Facebook/Device", panel.LeftLocalKeepButtonClick),
                        Side("Right", "CLOUD_DATA", "Facebook/Cloud", panel.RightCloudKeepButtonClick)
                    ),
                    Kit.Text("CHOOSE_LOST", TextLook.Body.Sized(22).Colored(Palette.Coral)),
                    Kit.Text("CHOOSE_LATER", TextLook.Body.Sized(22)).Part("Later"),
                ],
            panel => panel.CloseButtonClick(),
            ribbon: Tone.Blue
        );

    /// <summary>
    /// The side is the prefix of three names: "Left" gives LeftLevelTextNumber, LeftCoinTextNumber
    /// and LeftKeepBtn. Inner widths follow SideWidth, so 380 leaves 340 for the heading and 336
    /// for each row of figures.
    /// </summary>
    private static Node Side(string side, string titleKey, string picture, Action keep) =>
        Kit.Card(SideWidth, 400)
            .AddChildren(
                Kit.Column(
                        8,
                        Kit.Heading(titleKey).Sized(SideWidth - 40, 42),
                        Kit.Picture(picture, 150, 116),
                        Figure("Icons/Star", "LEVEL", $"{side}LevelTextNumber"),
                        Figure("Icons/Coin", "COIN", $"{side}CoinTextNumber"),
                        Kit.Primary("KEEP", keep, new Vector2(210, 70)).Named($"{side}KeepBtn")
                    )
                    .At(0, 4)
            );

    private static Node Figure(string icon, string key, string part) =>
        Kit.ListRow(SideWidth - 44, Kit.Picture(icon, 36), Kit.Body(key).Growing(), Kit.Value().Part(part));
}
