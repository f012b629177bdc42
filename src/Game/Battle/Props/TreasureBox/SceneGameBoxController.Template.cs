/*
 * Builds the visual of the treasure box: a shut and an open chest under one node, with the
 * ClipPlayer that switches between them. Idle shows the shut chest, Filling pulses the box, Open
 * swaps the chests and lifts the item out, and Close pops the whole box out. Clip paths start
 * below the player's node, so renaming a group means changing its paths too.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class SceneGameBoxController
{
    public static readonly Vector2 Size = new(1.6f, 1.4f);

    private const string Idle = "Idle";
    private const string Filling = "JiHuo";
    private const string Open = "Open";
    private const string Close = "Close";
    /// <summary>
    /// The moment in Open when the chests are swapped. The rocking ends here at angle 0, the scale
    /// is down to 0.9 before it jumps to 1.2 at 0.55 s, and the item starts to grow from 0.
    /// </summary>
    private const float LidTime = 0.4f;

    [Template("pkGameBox", PrefabType.Item)]
    private static Node Build()
    {
        const string Shut = "All/Box_Close";
        const string Opened = "All/Box_Open";
        // ShuZi and HuaSe sit under the shut chest and so disappear with it, while Item sits under
        // the open one and cannot show before the swap.
        var box = Group(
            "All",
            0,
            0,
            Group(
                "Box_Close",
                0,
                0,
                Piece("Chest", "Props/ChestShut", 0, 0, 2),
                Piece("ShuZi", "PaiJuBaoXiang/shuzi1", -29, 24, 3),
                Piece("HuaSe", "PaiJuBaoXiang/huase1", 29, 24, 3)
            ),
            Group(
                "Box_Open",
                0,
                0,
                Piece("Chest", "Props/ChestOpen", 0, 14, 2),
                Piece("Glow", "Kit/Glow", 0, 30, 3),
                Piece("Item", "ItemIcon/iconItem_1008", 0, 40, 4)
            )
        );
        // Filling and Open first turn the box to 0, because they may cut Idle off while it rocks,
        // between 2.5 and 2.9 s.
        return new Node(
            "",
            Group("Orgin", 0, 0, box)
                .With(
                    new ClipPlayer(
                        new Clip(Idle, 3, loop: true)
                            .Active(Shut, (0, true))
                            .Active(Opened, (0, false))
                            .Pulse("All", 1.025f)
                            .Turn("All", (0, 0), (2.5f, 0), (2.6f, 2.5f), (2.75f, -2.5f), (2.9f, 0)),
                        new Clip(Filling, 0.4f).Pulse("All", 1.18f).Turn("All", (0, 0)),
                        new Clip(Open, OpenTime)
                            .Active(Shut, (0, true), (LidTime, false))
                            .Active(Opened, (0, false), (LidTime, true))
                            .Turn("All", (0, 0), (0.1f, 7), (0.2f, -7), (0.3f, 7), (LidTime, 0))
                            .Scale("All", (0, 1), (LidTime, 0.9f), (0.55f, 1.2f), (0.75f, 1.08f))
                            .Scale($"{Opened}/Item", (LidTime, 0), (0.85f, 0.8f, Ease.OutBack))
                            .Y($"{Opened}/Item", (LidTime, 0.2f), (0.85f, 0.7f), (OpenTime, 0.78f)),
                        new Clip(Close, LegTime).PopOut("All")
                    )
                )
        ).With(BoxOf(Size));
    }
}
