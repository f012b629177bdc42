/*
 * Lays out the UI kit's pieces in six sample panels and pictures each on a stage with its own
 * camera. Sheet sets up the language rows and the stage, then attaches, snaps and destroys the
 * panels in turn. The other methods build those panels and their repeated rows from fixed sample
 * values, so no game state is read.
 */
namespace Veltrane.Dev.Shots;

/// <summary>Every piece of the UI kit, on a stage of its own. The sample words stand in for text keys.</summary>
internal static class KitShots
{
    [Shot]
    private static void Sheet(Player player)
    {
        // The language rows are set before any panel is built, so that kit pieces that look up
        // text find them.
        LanguageC.SetRows(ReadForm.ReadEditor<LanguageData>("language")!);
        // The highest depth puts this camera after the others, and an empty layer mask keeps world
        // objects out of its view. It also stands 1000 units to the side.
        var camera = new Camera
        {
            Depth = int.MaxValue,
            LayerMask = 0,
            Background = Palette.Turquoise,
        };
        new Node("KitCamera").With(camera).Spawn().Position = new Vector3(1000, 0, 0);
        var stage = new Node("KitStage").With(new Canvas { Camera = camera }, new CanvasScaler()).Spawn();
        stage.AddChildren(Kit.Plate("Kit/Lagoon").Stretch());

        (string Name, Node Panel)[] sheets =
        [
            ("result", Result()),
            ("question", Question()),
            ("controls", Controls()),
            ("settings", Settings()),
            ("page", Page()),
            ("help", Help()),
        ];
        // The six builder methods have already run by now, so six root nodes exist, but one at a
        // time hangs on the stage.
        foreach (var (name, panel) in sheets)
        {
            stage.AddChildren(panel);
            // Gives opening animations 0.9 s to play before the picture.
            player.Wait(0.9f);
            player.Snap($"kit-{name}");
            // Destroyed at once rather than later, because the next pass attaches its panel
            // without waiting and the two would share the stage.
            panel.DestroyNow();
        }
    }

    /// <summary>
    /// The total is typed in, not added up: 800 + 450 + 300 = 1,550. Change an earning and the
    /// prize amount must be changed by hand.
    /// </summary>
    private static Node Result() =>
        Kit.Panel<Sample>(_ =>
            [
                Kit.Backdrop(),
                Kit.Rays(760).At(0, 230),
                Kit.Picture("Icons/Star", 116).Turned(14).At(-128, 262),
                Kit.Picture("Icons/Star", 116).Turned(-14).At(128, 262),
                Kit.Picture("Icons/Star", 150).At(0, 296),
                Kit.Window(
                        "Level 12",
                        Kit.Small,
                        [
                            Kit.Column(
                                8,
                                Earning("Level reward", "800"),
                                Earning("Streaks", "450"),
                                Earning("Cards left", "300")
                            ),
                            Kit.Amount("Icons/Coin", "1,550", TextLook.Prize),
                            Kit.Footer(Kit.Secondary("Retry"), Kit.Primary("Next", size: Kit.BigButton)),
                        ]
                    )
                    .At(0, -62),
                Kit.Row(Balance("Icons/Coin", "14,050", 220), Balance("Icons/Heart", "4", 160))
                    .Pin(Edge.TopLeft, 24, -14),
                Kit.Twinkles(520, 180).At(0, 280),
                Kit.Confetti(),
            ]
        );

    /// <summary>
    /// Shows a dialog with a warning and a primary choice side by side. The buttons are given no
    /// action; closing goes through Close.
    /// </summary>
    private static Node Question() =>
        Kit.Dialog<Sample>(
            "Leaving already?",
            Kit.Small,
            _ =>
                [
                    Kit.Body("The lagoon will be here when you come back. Do you want to quit?"),
                    Kit.Footer(Kit.Warning("Quit"), Kit.Primary("Keep playing")),
                ],
            onClose: Close
        );

    /// <summary>
    /// Gathers the kit's controls in their differing states: enabled and locked, priced in coins
    /// and in money, claimed and locked rewards. The bars cover a part (7 of 10), nearly nothing (1
    /// of 50) and full (5 of 5), and the badges a short and a long number. The countdowns start at
    /// 2 days 5.5 hours and at 5 hours 12 minutes, so both a span over a day and one under it are
    /// seen. The long German label tests a button held to 200 by 76.
    /// </summary>
    private static Node Controls() =>
        Kit.Dialog<Sample>(
            "Buttons and displays",
            Kit.Wide,
            _ =>
                [
                    Kit.Row(
                        Kit.Primary("Play"),
                        Kit.Secondary("Later"),
                        Kit.Advert("Double"),
                        Kit.Primary("Locked").Set<Button>(button => button.Interactable = false)
                    ),
                    Kit.Row(
                        Kit.PriceButton().Set<PriceTag>(price => price.Show(2500)),
                        Kit.PriceButton(tone: Tone.Gold, size: Kit.SmallButton)
                            .Set<PriceTag>(price => price.Show("$4.99")),
                        Kit.Warning("Jetzt wirklich aufgeben").Sized(200, 76),
                        Kit.IconButton("Kit/GlyphGear").AddChildren(Kit.RedDot()),
                        Kit.IconButton("Kit/GlyphUndo", tone: Tone.Purple).AddChildren(Kit.Badge(2)),
                        Kit.RoundButton("Kit/GlyphHome", tone: Tone.Green).AddChildren(Kit.Badge(120)),
                        Kit.HelpButton()
                    ),
                    Kit.Row(
                        Kit.Reward("Icons/CoinsMedium", "x12,000"),
                        Kit.Reward("Icons/Gems", "x30").Set<RewardTile>(tile => tile.Claimed = true),
                        Kit.Reward("Icons/ChestClosed", "x1").Set<RewardTile>(tile => tile.Locked = true),
                        Kit.Column(
                            8,
                            Kit.Progress(300).Set<ProgressBar>(bar => bar.Show(7, 10)),
                            Kit.Progress(300, Tone.Gold).Set<ProgressBar>(bar => bar.Show(1, 50)),
                            Kit.Progress(300, Tone.Blue, 24).Set<ProgressBar>(bar => bar.Show(5, 5))
                        ),
                        Kit.Column(4, Timer(TimeSpan.FromHours(53.5)), Timer(TimeSpan.FromMinutes(312)))
                    ),
                    Kit.Row(
                        30,
                        Kit.Column(0, Kit.Heading("A heading"), Kit.Body("Body text"), Kit.Caption("and a caption")),
                        Kit.Bubble("Tap a card that is one higher or lower.", 280),
                        Kit.Bubble(Edge.Left, Kit.Amount("Icons/Gem", "25")),
                        Kit.Picture("Kit/Hand"),
                        Kit.Pill("Icons/Star", width: 140)
                    ),
                ],
            onClose: Close,
            ribbon: Tone.Purple
        );

    /// <summary>
    /// Puts each kind of input in a row: a switch on and one left as built, a slider at 0.6, a
    /// ticked checkbox, and two text fields, one empty with a hint and one filled.
    /// </summary>
    private static Node Settings() =>
        Kit.Dialog<Sample>(
            "Settings",
            Kit.Medium,
            _ =>
                [
                    Setting("Music", Kit.Switch().Set<Toggle>(toggle => toggle.IsOn = true)),
                    Setting("Vibration", Kit.Switch()),
                    Setting("Volume", Kit.Slider(300).Set<Slider>(slider => slider.Value = 0.6f)),
                    Setting("Remind me", Kit.Checkbox().Set<Toggle>(toggle => toggle.IsOn = true)),
                    Kit.Row(
                        Kit.Field(302, "Your name"),
                        Kit.Field(302)
                            .Set<TextField>(name =>
                            {
                                // The text goes in first, so that SelectAll has something to
                                // select and the picture shows a focused field with its selection.
                                name.Text = "Marina";
                                name.Focus();
                                name.SelectAll();
                            })
                    ),
                ],
            onClose: Close,
            ribbon: Tone.Blue
        );

    /// <summary>
    /// Sets tabs above a sunken well with a scrolling list. Enumerable.Range(1, 6) gives rows 1 to
    /// 6, so TaskRow never receives 0.
    /// </summary>
    private static Node Page() =>
        Kit.Page<Sample>(
            "Tasks",
            _ =>
                [
                    Kit.Tabs(["Daily", "Weekly", "Achievements"]).At(0, 204),
                    Kit.Well(900, 500)
                        .At(0, -74)
                        .AddChildren(Kit.ScrollList(860, 470, Enumerable.Range(1, 6).Select(TaskRow)).At(0, 2)),
                ],
            onClose: Close,
            ribbon: Tone.Gold
        );

    /// <summary>
    /// Takes pairs of picture and sentence. Unlike the dialogs and the page, it is given no close
    /// action here.
    /// </summary>
    private static Node Help() =>
        Kit.HelpSheet<Sample>(
            "How to play",
            [
                (Kit.Picture("Icons/Star", 150), "Win levels to collect stars"),
                (Kit.Picture("Icons/ChestOpen", 170), "Fill the bar to open a chest"),
                (Kit.Picture("Icons/Trophy", 150), "Climb the ranks before time runs out"),
            ]
        );

    /// <summary>
    /// The progress is fixed at 20, so row 1 stands at 20 of 20 and offers Claim, while row 3 reads
    /// 300 coins, "Clear 60 cards", 20 of 60 and Go. Changing the 20 in one place breaks the match
    /// between the text, the bar and the button.
    /// </summary>
    private static Node TaskRow(int number) =>
        Kit.CardRow(
            840,
            Kit.Reward("Icons/CoinsSmall", $"{number * 100}", 82),
            Kit.Body($"Clear {number * 20} cards").Growing(),
            Kit.Progress(220).Set<ProgressBar>(bar => bar.Show(20, number * 20)),
            number == 1 ? Kit.Primary("Claim", size: Kit.SmallButton) : Kit.Secondary("Go", size: Kit.SmallButton)
        );

    /// <summary>
    /// The amount is a ready-made string, commas included, and is shown as given.
    /// </summary>
    private static Node Earning(string what, string coins) =>
        Kit.ListRow(460, Kit.Body(what).Growing(), Kit.Value(coins), Kit.Picture("Icons/Coin", 36));

    /// <summary>
    /// Gives every setting the same width and height, whatever control it holds, so the rows line
    /// up.
    /// </summary>
    private static Node Setting(string what, Node control) =>
        Kit.ListRow(620, Kit.Body(what).Growing(), control).High(64);

    /// <summary>
    /// The click action is empty because the pill is there to be seen. Its label is overwritten
    /// with the sample amount, so no real balance shows.
    /// </summary>
    private static Node Balance(string icon, string amount, float width) =>
        Kit.Pill(icon, () => { }, width).Set<Label>(label => label.Text = amount);

    /// <summary>
    /// The clock really runs, so a picture can show slightly less than the span passed in.
    /// </summary>
    private static Node Timer(TimeSpan left) => Kit.Countdown().Set<CountdownLabel>(timer => timer.Run(left));

    /// <summary>
    /// Destroys the whole panel through the node that the component sits on.
    /// </summary>
    private static void Close(Sample panel) => panel.Node.Destroy();

    /// <summary>
    /// Holds nothing of its own: it is the component type the kit's generic builders ask for, and
    /// it gives Close a way to the panel's node.
    /// </summary>
    private sealed class Sample : Component;
}
