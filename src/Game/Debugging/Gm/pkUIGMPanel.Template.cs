/*
 * Lays out the GM panel, with a list of items on the left and readings and command buttons on the
 * right. Build stores the nodes that the rest of the class reads or writes. OpenWindow then calls
 * ListItems, which fills the list from the item table, and a tap on a line goes to Choose, which
 * sets the dataType that the balance button uses. The buttons call the panel's methods directly or
 * send a Command to ONBtnClick through Run.
 */
using static Veltrane.Game.Debugging.DevKit;

namespace Veltrane.Game.Debugging;

public sealed partial class pkUIGMPanel
{
    private const float ListWidth = 230;
    private const float Gap = 8;

    private Node dataDropdown = null!;
    private Image chosenIcon = null!;
    /// <summary>
    /// The first box gives the amount for a balance and the id of an offer or guide. The second
    /// gives the level to jump to or play, the RFM and offer levels, and the country, which is
    /// taken as text.
    /// </summary>
    private TextField dataInputField = null!,
        levelInputField = null!;
    private Label userIdText = null!,
        userType = null!,
        VersionTip = null!,
        RfmInfo = null!,
        TimeText = null!,
        lifeText = null!,
        signinText = null!,
        taskText = null!,
        switchesText = null!;

    [Template(nameof(pkUIGMPanel), PrefabType.UI, UiType = UiType.Top)]
    private static Node Build() =>
        Kit.Panel<pkUIGMPanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Window(
                    null,
                    new Vector2(1230, 700),
                    [
                        Kit.Row(
                            Kit.Well(ListWidth + 20, 570)
                                .AddChildren(Kit.Scroll(ListWidth, 550, Kit.Column(0).Into(out panel.dataDropdown))),
                            Kit.Column(Gap, [.. panel.Readings(), .. panel.Commands()]).Aligned(Edge.Left)
                        ),
                    ],
                    panel.CloseButtonClick
                ),
            ]
        );

    private Node[] Readings() =>
        [
            Kit.Row(
                Gap,
                Line(50, "User"),
                Line(142).Into(out userIdText),
                Line(200).Into(out userType),
                Line(408).Into(out VersionTip)
            ),
            Kit.Row(Gap, Line(408).Into(out TimeText), Line(408).Into(out RfmInfo)),
            Kit.Row(
                Gap,
                Line(140, "Notified: lives"),
                Line(30).Into(out lifeText),
                Line(70, "sign-in"),
                Line(30).Into(out signinText),
                Line(58, "tasks"),
                Line(40).Into(out taskText),
                Line(408).Into(out switchesText)
            ),
        ];

    /// <summary>
    /// The advert switch is a component of its own that doesn't call ShowState, so its new state
    /// appears in switchesText at the panel's next one-second tick.
    /// </summary>
    private Node[] Commands() =>
        [
            Kit.Row(
                Gap,
                Kit.Picture("Icons/Coin", 52).Into(out chosenIcon),
                Kit.Field(140).Named("Number").Into(out dataInputField),
                Button("Set balance", AddDataBtnClick, Tone.Green),
                Button("Open offer", () => OpenActivity(true)),
                Button("Close offer", () => OpenActivity(false))
            ),
            Kit.Row(
                Gap,
                Line(52, "Level"),
                Kit.Field(140).Named("LevelNumber").Into(out levelInputField),
                Button("Jump to level", JumpLevelBtnClick, Tone.Green),
                Button("Play level", OnStartGame, Tone.Green),
                Run("Set country", Command.PriceCountry)
            ),
            Kit.Grid(
                4,
                Gap,
                Run("Set RFM level", Command.RfmLevel),
                Run("Set offer level", Command.OfferLevel),
                Button("Replay guides", ClearGuidData),
                Run("Drop all offers", Command.DropOffers),
                Run("Daily sign-in", Command.SignIn),
                Run("Next star box", Command.NextStarBox),
                Run("Pass offer", Command.PassOffer),
                Run("Level wheel", Command.LevelWheel),
                Button("New daily tasks", RestTaskData),
                Run("Pass tasks +100", Command.AdvancePassTasks),
                Button("Reset daily gifts", ClearRewardGet),
                Button("Organic install", changeUserType)
            ),
            Kit.Row(
                Gap,
                Run("Verification", Command.SwitchVerification),
                pkGMChangeButton.BuildAdTestSwitch(),
                Button("Debug options", DebugOptionsPanel.Open, Tone.Purple)
            ),
            Kit.Row(
                Gap,
                Button("Clear data", ClearRemoteDataBtnClick, Tone.Coral),
                Button("Clear and quit", ClearDataBtnClick, Tone.Coral),
                Button("Clear server too", CleanUserData, Tone.Coral)
            ),
        ];

    private Node Run(string caption, Command command) => Button(caption, () => ONBtnClick(command));

    private void ListItems()
    {
        // Once filled, the list and the choice are kept; without this check another OpenWindow
        // would add the lines twice.
        if (dataDropdown.Children.Count > 0)
            return;
        // The index ties a line to its item: Choose uses it for both dataDropdown.Children and
        // ItemInfoS, so the lines must be added in table order with none left out.
        foreach (var (index, item) in ItemInfoC.ItemInfoS.Index())
        {
            // An item without a name key is listed by its id.
            var name = item.nameKey == "" ? $"{item.id}" : StrUtil.GetText(item.nameKey, SystemLanguage.Chinese);
            dataDropdown.AddChildren(Line(ListWidth - 20, name).Named($"Item{item.id}").Tapped(() => Choose(index)));
        }
        dataDropdown.SetLayerDeep(dataDropdown.Layer);
        // Needs a table with at least one item, as Choose looks up the line at that index.
        Choose(0);
    }

    private void Choose(int index)
    {
        // The old line is dimmed before dataType moves on. Choosing the same line again paints it
        // ink and then blue, so it ends up marked.
        dataDropdown.Children[dataType].Require<Label>().Color = Palette.Ink;
        dataDropdown.Children[dataType = index].Require<Label>().Color = Palette.Blue;
        ItemIcon.Show(chosenIcon, ItemInfoC.ItemInfoS[index].id);
    }
}
