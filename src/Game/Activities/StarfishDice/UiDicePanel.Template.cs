/*
 * Builds the dice panel's node tree and works out where the track runs. PointOf turns a cell
 * number into a position, and Poss keeps the results for the scenery, the links, the cells and the
 * fish, so that they all agree. Build lays the fixed controls over the scrolling reef and, through
 * the Into calls, fills the fields that the other half of the class uses. Texts that depend on the
 * record or the table start empty and are written when the panel is shown.
 */
namespace Veltrane.Game.Activities.StarfishDice;

// The track winds upwards in rows of seven cells, with an eighth in each bend.
public sealed partial class UiDicePanel
{
    private const string Starfish = "ItemIcon/iconItem_1027";
    /// <summary>
    /// Counts the bend as well, so 96 cells make 12 rows. A LastCell that is not a multiple of 8
    /// would leave the final cells without a row in Rows.
    /// </summary>
    private const int CellsPerRow = 8;
    private const int Rows = StarfishTrack.LastCell / CellsPerRow;
    private const float CellPitch = 122,
        RowHeight = 250;
    private const float TrackX = -130,
        StartY = 150,
        Headroom = 390;
    /// <summary>
    /// The distance of the side controls from the right edge, shared so that they stay in one
    /// column.
    /// </summary>
    private const float SideX = -128;

    /// <summary>The start and the cells, measured from the foot of the reef.</summary>
    private static readonly Vector3[] Poss = [.. Enumerable.Range(0, StarfishTrack.LastCell + 1).Select(PointOf)];

    /// <summary>
    /// Even rows run to the right and odd rows are mirrored, which brings each row's first cell
    /// above the last of the row below. Cell 10 is row 1, place 2: its offset of -1 is flipped to
    /// 1, so X is -130 + 122 = -8, and Y is 150 + 250 + 32, about 432.
    /// </summary>
    private static Vector3 PointOf(int index)
    {
        var (row, place) = Math.DivRem(index, CellsPerRow);
        // The last cell would be place 0 of a thirteenth row, so it is caught first and moved
        // inwards. Place 7 is the bend, pushed out past place 6 and lifted 150, between two rows
        // that are 250 apart. The other places rise 9 each, with a gentle wave on top.
        var (across, up) = place switch
        {
            _ when index == StarfishTrack.LastCell => (-2.1f, 10),
            CellsPerRow - 1 => (3.55f, 150),
            _ => (place - 3f, place * 9 + 16 * MathF.Sin(place * MathF.PI / 3)),
        };
        return new Vector3(TrackX + (row % 2 == 0 ? across : -across) * CellPitch, StartY + row * RowHeight + up, 0);
    }

    /// <summary>
    /// The fields filled by Into are declared with null!, so dropping one of these calls compiles
    /// and fails only when the field is used. The mask stretches over the panel, and its Active
    /// flag is also what IsMasked reads.
    /// </summary>
    [Template("pkUiDicePanel", PrefabType.UI)]
    private static Node Build() =>
        Build<UiDicePanel>(
            DiceActivitySystem.Look,
            "Reef/Shallows",
            panel =>
                [
                    Kit.Scroll(0, 0, panel.Reef()).Stretch().Into(out panel.scrollRect),
                    // The track fades towards the title instead of running on behind it.
                    Kit.Plate("Reef/Surface", 2 * Screen.DesignSize.X, 190).Pin(Edge.Top),
                    ReefArt.Bubbles(),
                    panel.PrizeHint().At(Edge.TopRight, SideX, -200).Into(out panel.maxRewardTips),
                    DiceControls
                        .ShopButton(Starfish, panel.BtGift)
                        .At(Edge.BottomRight, SideX, 370)
                        .Into(out panel.Shop),
                    Kit.Progress(170, Tone.Gold, 36)
                        .At(Edge.BottomRight, SideX + 14, 266)
                        .Into(out panel.starfishSlider),
                    Kit.Picture(Starfish, 60).At(Edge.BottomRight, SideX - 76, 268).Into(out panel.collectionPos),
                    panel.DieButton().At(Edge.BottomRight, SideX, 128).Into(out panel.useDiceGuidRoot),
                ],
            panel =>
                [
                    UiDiceEffect.Build().At(TrackX, 60).Into(out panel.die),
                    Kit.HitArea().Stretch().Named("Mask").Into(out panel.mask),
                    HowToPlaySheet
                        .Build(
                            panel.BtHowClose,
                            (Kit.Picture(Starfish, 170), "DICE_HELP_STARFISH"),
                            (Die.Purple(110), "STARFISH_DICE_HELP_DIE"),
                            (Kit.Picture("StarfishDice/entrance", 190), "STARFISH_DICE_HELP_SWIM"),
                            (Kit.Picture("StarfishDice/prize", 220), "STARFISH_DICE_HELP_PRIZE")
                        )
                        .Into(out panel.objHow),
                ]
        );

    private static IEnumerable<Node> Scenery()
    {
        // Two lengths of seabed, for screens that are wider than one.
        yield return Kit.Picture("Reef/Seabed").At(1 - Screen.DesignSize.X / 2, 60);
        yield return Kit.Picture("Reef/Seabed").At(Screen.DesignSize.X / 2 - 1, 60);
        yield return Kit.Picture("Scenery/Crab").At(-60, 46);
        yield return Kit.Picture("Reef/Ledge", 330).At(Poss[^1].X + 30, Poss[^1].Y - 50);
        yield return ReefArt.Jellyfish(120, Poss[^1].Y + 130);
        yield return Kit.Picture("Scenery/Dolphin", 170).At(-70, Poss[^1].Y + 170);
        // Even rows bend on the right, so their scenery goes to the left, and odd rows the other
        // way round. Row 1 has side 1 and puts its ledge at X 360. The remainders by 3 rotate
        // shoal, jellyfish and turtle up the reef.
        for (var row = 0; row < Rows; row++)
        {
            // The far side of each bend is free for a ledge.
            var (side, y) = (row % 2 == 0 ? -1 : 1, StartY + row * RowHeight + 118);
            var x = TrackX + side * 490;
            yield return ReefArt.Plant(row, x - 34, y + 8);
            yield return ReefArt.Plant(row + 3, x + 44, y + 4, 0.75f);
            yield return Kit.Picture("Reef/Ledge").At(x, y - 24);
            if (row % 3 == 1)
                yield return ReefArt.Jellyfish(TrackX + side * 150, y + 46);
            else
                yield return Kit.Picture(row % 3 == 0 ? "Reef/Shoal" : "Scenery/Turtle").At(TrackX + side * 90, y + 44);
        }
    }

    /// <summary>
    /// Creates the cells in the order of Poss without its first point, which is the start. Cell n
    /// is therefore entry n - 1 of _diceRewards, and both Show and Play count on that.
    /// </summary>
    private Node Reef()
    {
        var summit = Poss[^1];
        // The height follows from the last cell, 3160 + 390 = 3550, so a longer track also
        // lengthens the scroll.
        return Kit.Box(
            Screen.DesignSize.X,
            summit.Y + Headroom,
            new Node(
                "pointRoot",
                [
                    .. Scenery(),
                    .. ReefArt.Links(Poss),
                    Kit.Picture("Dice/PadStart").At(Poss[0].X, Poss[0].Y),
                    Summit().At(summit.X + 30, summit.Y + 80).Into(out maxRewardGuidRoot),
                    .. Poss.Skip(1)
                        .Select(point =>
                            UiDiceRewardItem.Build().At(point.X, point.Y).Set<UiDiceRewardItem>(_diceRewards.Add)
                        ),
                    SwimmingToken.Build(kind: 1).Into(out fish),
                ]
            ).At(Edge.Bottom)
        );
    }

    /// <summary>
    /// The amount is left blank here and in PrizeHint, and Show writes the same figure to both.
    /// </summary>
    private Node Summit() =>
        Kit.Box(
            300,
            250,
            Kit.Rays(420),
            Kit.Picture("StarfishDice/prize", 240),
            Kit.Twinkles(260, 200),
            Kit.Value("", TextLook.Prize.Sized(44)).Sized(200, 56).At(0, -92).Into(out summitText)
        );

    private Node PrizeHint() =>
        Kit.Card(210, 180, golden: true)
            .AddChildren(
                Kit.Text("DICE_BIG_PRIZE", TextLook.Heading.Sized(24)).Sized(180, 32).At(0, 62),
                Kit.Picture("StarfishDice/prize", 112).At(0, -2),
                Kit.Value("", TextLook.Prize.Sized(34)).Sized(180, 44).At(0, -56).Into(out maxRewardText)
            );

    /// <summary>
    /// The two clips are named after EDiceState values because ChangeDiceState plays them by that
    /// name. AutoPlay is off, so neither runs until the state is first set.
    /// </summary>
    private Node DieButton()
    {
        // The die rocks for the first 0.6 seconds of each 1.6 second loop. Hiding the hint at 0
        // clears one left open by the other clip.
        var ready = Shows(new Clip($"{EDiceState.Dice}", 1.6f, loop: true), hasDice: true)
            .Active("Hint", (0, false))
            .Turn("Die", (0, 0), (0.12f, 10), (0.3f, -10), (0.45f, 5), (0.6f, 0));
        // The hint shows from second 5 to second 8 of each 12 second loop.
        var empty = Shows(new Clip($"{EDiceState.Starfish}", 12, loop: true), hasDice: false)
            .Active("Hint", (0, false), (5, true), (8, false));
        // The clips address parts by node name, so "Starfish" and "Hint" must match the names used
        // in them. The bubble inside the hint has its own switch, invitation, which OnUpdate sets,
        // and it is seen only when both are on.
        var face = DiceControls
            .RollFace(Die.Purple(72), Kit.Value("", TextLook.Light.Sized(30)).Sized(150, 40).Into(out txtDiceCount))
            .AddChildren(
                Kit.Picture(Starfish, 96).At(0, 26).Pulsing().Named("Starfish"),
                new Node(
                    "Hint",
                    Kit.Bubble(Edge.Right, Kit.Body("STARFISH_DICE_EMPTY", 230))
                        .Pin(Edge.Right, -212, 0)
                        .Into(out invitation)
                ).Stretch()
            )
            .With(diceAni = new ClipPlayer(ready, empty) { AutoPlay = false });
        return Kit.Tappable(face, BtDice).Named("BtShaiZi");

        // Both clips set both pictures at time 0, so a change of clip cannot leave the die and the
        // starfish showing together.
        static Clip Shows(Clip clip, bool hasDice) =>
            clip.Active("Die", (0, hasDice)).Active("Starfish", (0, !hasDice));
    }
}
