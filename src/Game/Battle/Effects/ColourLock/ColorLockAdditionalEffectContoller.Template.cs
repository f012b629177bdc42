/*
 * Builds the padlock with a red and a black case, of which RestSuitState leaves just one active.
 * The lock's own player closes and opens the shackle, while each slot has a separate player, so a
 * suit can be filled or emptied without disturbing the lock.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class ColorLockAdditionalEffectContoller
{
    private const string Body = "Padlock";
    private const string Shackle = $"{Body}/Shackle";
    private const string Locked = "Idle";
    private const string Opened = "End";
    /// <summary>
    /// Filling a slot pops its token out and so bares the tick; emptying it pops the token back in.
    /// </summary>
    private const string SlotFilled = "XiaoShi";
    private const string SlotEmpty = "ChuXian";

    [Template("pkColourLock", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Piece("Chain", "ColourLockChain", 0, 6, 6),
            Group(
                Body,
                0,
                -38,
                Piece("Shackle", "ColourLockShackle", 0, 34, 7),
                Case("Red", RedSuits),
                Case("Black", BlackSuits)
            )
        ).With(
            new ClipPlayer(
                new Clip(Locked, 0.25f).PopIn(Body).PopIn("Chain").Y(Shackle, (0, 0.5f), (0.25f, 0.34f)),
                new Clip(Opened, OpenTime)
                    .Y(Shackle, (0, 0.34f), (0.15f, 0.52f, Ease.OutBack))
                    .Scale(Body, (0, 1), (0.3f, 1.15f), (OpenTime, 0))
                    .Scale("Chain", (0, 1), (0.2f, 0))
            )
        );

    /// <summary>
    /// Slots are named after their suit because PlaySlot finds them by that name.
    /// </summary>
    private static Node Case(string colour, EPokerSuit[] suits) =>
        Group(colour, 0, 0, Piece("Case", $"ColourLock{colour}", 0, 0, 8), Slot(suits[0], -21), Slot(suits[1], 21));

    /// <summary>The suit's token lies over a tick in the case.</summary>
    private static Node Slot(EPokerSuit suit, float x) =>
        Piece($"{suit}", $"ColourLock{suit}", x, -1, 9)
            .With(new ClipPlayer(new Clip(SlotEmpty, 0.25f).PopIn(""), new Clip(SlotFilled, 0.25f).PopOut("")));
}
