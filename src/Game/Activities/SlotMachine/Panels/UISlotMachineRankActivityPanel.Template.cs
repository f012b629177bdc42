/*
 * Lays out the panel's nodes and fills the fields through which its other methods drive them.
 * Build makes the panel and asks Cabinet, Console, Host and Rules for their parts; Into stores a
 * part in its field as the tree is made. Cabinet calls Reel once for each reel, which also wires
 * the reel's stop to Activity.RollingOver and so to the end of the spin. The BusyGrey tests are
 * lambdas, so they read the lock when asked and not while the tree is being built.
 */
namespace Veltrane.Game.Activities.SlotMachine;

public sealed partial class UISlotMachineRankActivityPanel
{
    private const string Chip = "ItemIcon/iconItem_1031",
        Gem = "ItemIcon/iconItem_1030";
    /// <summary>
    /// Reel places a reel by index - 1, which is centred for three only: x is -178, 0 and 178. The
    /// length of a drawn line follows this count by itself, as SPINClick passes the size of the
    /// reel list.
    /// </summary>
    private const int Reels = 3;
    private const float ReelPitch = 178,
        ReelsY = 16,
        ConsoleY = -232;

    /// <summary>
    /// Reel adds to it in index order, from the left. Roll and Show rely on that order to match
    /// reels with symbols and places.
    /// </summary>
    private readonly List<SlotRankActivityRollingController> SlotMachineRollingControllerList = [];
    private SlotRankActivitySpinBtnLogic spinButton = null!;
    private LeagueStrip strip = null!;
    private pkUIBtnCoin coins = null!;
    private UISlotMachinePaoMaDeng marquee = null!,
        chipLights = null!;
    private ClipPlayer lever = null!,
        host = null!;
    private Label cost = null!,
        betText = null!,
        betTipText = null!,
        choumaText = null!;
    private Node gems = null!,
        chouma = null!,
        rays = null!,
        betButton = null!,
        betTip = null!,
        noGemTip = null!,
        howToPlay = null!;

    [Template(nameof(UISlotMachineRankActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UISlotMachineRankActivityPanel>(
            "Arcade/PierNight",
            panel =>
                [
                    Kit.Box(860, 640, [.. panel.Cabinet(), .. panel.Console()]).At(Edge.Bottom, 0, 446),
                    panel.Host().At(Edge.Bottom, -545, 220),
                    Kit.Plate("Kit/Dock", 1290, 132).At(Edge.Bottom, 0, 68),
                    LeagueStrip.Across(Chip, shown: 7, pitch: 180).At(Edge.Bottom, 0, 68).Into(out panel.strip),
                    pkUIBtnCoin.Build(opensShop: true).At(Edge.TopLeft, 145, -44).Into(out panel.coins),
                    TokenButton.Build<pkUIBtnBaoShi>(190).At(Edge.TopLeft, 125, -110).Into(out panel.gems),
                    Kit.Countdown(190).At(Edge.TopLeft, 119, -172).Into(out panel.TimeLeft),
                    GameScene
                        .SideButton("ARCADE_MORE", Gem, Tone.Green, panel.GameActivityEntranceBtn)
                        .At(Edge.TopRight, -112, -190)
                        .Into(out panel.Shop),
                    Kit.HelpButton(panel.HowToPlayClick).Pin(Edge.TopRight, -104, -20),
                    Kit.CloseButton(panel.Closelick)
                        .With(new BusyGrey(() => panel.IsLocked))
                        .Pin(Edge.TopRight, -20, -16),
                    panel.Rules().Into(out panel.howToPlay),
                ]
        );

    private Node[] Cabinet() =>
        [
            Kit.Rays(1200).Hidden().Into(out rays),
            ReelLever.Build().At(402, -4).Into(out lever),
            Kit.Picture("SlotMachine/Cabinet"),
            Kit.Text("SLOT_TITLE", TextLook.Prize.Sized(42)).Sized(380, 54).At(0, 222),
            Kit.Box(0, 0, Enumerable.Range(0, Reels).Select(Reel)).At(0, ReelsY),
            Kit.Picture("Reels/Glass").At(0, ReelsY),
            UISlotMachinePaoMaDeng
                .Build(UISlotMachinePaoMaDeng.Around(new Vector2(608, 316), across: 10, down: 5))
                .Set<UISlotMachinePaoMaDeng>(ring => (ring.ShanInterval, ring.Shan2Interval) = (0.15f, 0.03f))
                .At(0, ReelsY)
                .Into(out marquee),
        ];

    private Node Reel(int index) =>
        SlotRankActivityRollingController
            .Build<UISlotRankingActivityRollingItem>(new Vector2(168, 256), iconSize: 128, num: 136)
            .Set<SlotRankActivityRollingController>(reel =>
            {
                // Gives 0.3, 0.5 and 0.7 for the three reels, so a reel further right has the
                // longer duration on top of its later start in Roll.
                reel.Duration = 0.3f + index * 0.2f;
                reel.Stopped += (place, id) => Activity.RollingOver(place, id);
                SlotMachineRollingControllerList.Add(reel);
            })
            .At((index - 1) * ReelPitch, 0);

    /// <summary>
    /// The bet button is taken twice: as a node for the guide to point at, and as the label that
    /// shows the bet.
    /// </summary>
    private Node[] Console() =>
        [
            Kit.TextButton("", Tone.Purple, Doublelick, new Vector2(190, 80))
                .Named("ButtonDouble")
                .With(new BusyGrey(() => IsLocked))
                .At(-256, ConsoleY)
                .Into(out betButton)
                .Into(out betText),
            UISlotMachinePaoMaDeng
                .Build(UISlotMachinePaoMaDeng.Around(new Vector2(216, 84), across: 6, down: 2), bulbSize: 17)
                .Set<UISlotMachinePaoMaDeng>(ring => ring.ShanInterval = 0.2f)
                .At(-10, ConsoleY)
                .Into(out chipLights),
            Kit.Picture(Chip, 56).At(-66, ConsoleY).Into(out chouma),
            Kit.Value("0", TextLook.Prize.Sized(42)).Sized(110, 54).At(22, ConsoleY).Into(out choumaText),
            SlotRankActivitySpinBtnLogic
                .Build(
                    Kit.Text("WHEEL_SPIN", TextLook.Title.On(Tone.Green).Sized(38)).Sized(116, 48).At(-40, 22),
                    Kit.Amount(Gem, "", TextLook.Title.On(Tone.Green).Sized(28)).At(62, 22).Into(out cost)
                )
                .At(248, ConsoleY)
                .Into(out spinButton),
            Tip(Kit.Bubble(Edge.Bottom, Kit.Text("", TextLook.Body, 220).Into(out betTipText))).Into(out betTip),
            Tip(Kit.Bubble("SLOT_FEW_GEMS", 220)).Into(out noGemTip),
        ];

    /// <summary>
    /// Both tips are pinned to one spot, at the bet button's x of -256, so whoever shows one has to
    /// hide the other. ShowBriefly needs the GameObjectAutoHide attached here.
    /// </summary>
    private static Node Tip(Node bubble) => bubble.Pin(Edge.Bottom, -256, 156).With(new GameObjectAutoHide()).Hidden();

    private Node Host()
    {
        // The first and last values of each track agree, -2 degrees for the seal and 118 for the
        // chip, so the loop closes without a jump.
        var sway = new Clip("Sway", 3, loop: true)
            .Turn("Seal", (0, -2), (1.5f, 2, Ease.InOutSine), (3, -2, Ease.InOutSine))
            .Y("Chip", (0, 118), (0.75f, 128), (1.5f, 118), (2.25f, 128), (3, 118));
        // The chip ends at 118, where Sway begins, and 720 degrees are two full turns, so Sway
        // takes over with the chip upright.
        var cheer = new Clip("Cheer", 1)
            .Y("Chip", (0, 118), (0.5f, 260, Ease.OutQuad), (1, 118, Ease.InQuad))
            .Turn("Chip", (0, 0), (1, 720, Ease.Linear));
        // The tracks above find their nodes by the names Seal and Chip, so a name changed here has
        // to change in the clips.
        return Kit.Box(
                0,
                0,
                Kit.Picture("SlotMachine/Seal").Named("Seal"),
                Kit.Picture(Chip, 70).At(52, 118).Named("Chip")
            )
            .With(host = new ClipPlayer(sway, cheer));
    }

    /// <summary>
    /// The close action reads howToPlay when it is pressed; the field is still unset while this
    /// method runs, as Build fills it from the result.
    /// </summary>
    private Node Rules() =>
        HowToPlaySheet.Build(
            () => howToPlay.Active = false,
            (Kit.Picture(Gem, 150), "SLOT_RULE_EARN"),
            (Kit.Picture("SlotMachine/Poster", 190), "SLOT_RULE_SPIN"),
            (Kit.Picture(Chip, 150), "SLOT_RULE_CHIPS"),
            (Kit.Picture("Icons/Trophy", 160), "ARCADE_RULE_RANK")
        );
}
