/*
 * Builds the visual of the number lock and the effect of its flying shards. Build nests two nodes
 * of the same name, each with its own ClipPlayer: the outer one only shakes, the inner one plays
 * the idle, filling, solving and bomb clips, so a refusal can shake the lock without replacing the
 * clip inside. The controller reaches the players through this nesting and finds the dials by name
 * to write their numbers, so names and depth must stay in step with it.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class SceneShuZiSuoController
{
    public static readonly Vector2 Size = new(1.7f, 1.5f);

    private const string Idle = "Idle";
    private const string Shake = "HuangDong";
    private const string LeftFilled = "Num_L";
    private const string RightFilled = "Num_R";
    private const string Solved = "Num_End";
    private const string Bomb = "Bomb";
    private const string Shards = "EFF_ShuZiSuo_Bomb";

    [Template("pkShuZiSuo", PrefabType.Item)]
    private static Node Build()
    {
        // Piece takes pixels while the Y keys of the clips take units, hence the product with
        // PixelsPerUnit below. Sharing one constant keeps the shackle from jumping when Idle
        // starts.
        const float ShackleY = 0.66f;
        var body = Group(
            "Qiang",
            0,
            0,
            Piece("Shackle", "Props/Shackle", 0, ShackleY * Sprite.PixelsPerUnit, 1),
            Piece("Body", "Props/LockBody", 0, -8, 2),
            Dial("JinPan", "Props/GoldDial", 0, 26, 38),
            Dial("YinPan_L", "Props/SilverDial", -45, -38, 30),
            Dial("YinPan_R", "Props/SilverDial", 45, -38, 30),
            Piece("Glow", "Kit/Glow", 0, 0, 18)
        );
        // Idle's keys at 0 also reset what Solved and Bomb leave behind: the raised shackle, the
        // glow, the tilt and the scale of 0. Undo relies on this.
        var clips = new ClipPlayer(
            new Clip(Idle, 2.4f, loop: true)
                .Scale("Qiang", (0, 1))
                .Turn("Qiang", (0, 0))
                .Scale("Qiang/Glow", (0, 0))
                .Y("Qiang/Shackle", (0, ShackleY))
                .Pulse("Qiang/JinPan", 1.06f),
            new Clip(LeftFilled, 0.4f).Pulse("Qiang/YinPan_L", 1.45f),
            new Clip(RightFilled, 0.4f).Pulse("Qiang/YinPan_R", 1.45f),
            new Clip(Solved, ClickTime)
                .Pulse("Qiang/JinPan", 1.4f)
                .Y("Qiang/Shackle", (0, ShackleY), (ClickTime, ShackleY + 0.2f, Ease.OutBack)),
            new Clip(Bomb, BombTime)
                .Track("Qiang", Tremble, (0, 0), (FuseTime, 1, Ease.Linear))
                .Scale("Qiang/Glow", (0, 0), (FuseTime, 1.6f, Ease.InQuad))
                .Scale("Qiang", (0, 1), (FuseTime, 1.2f), (FuseTime + 0.1f, 0))
        );
        return new Node(
            "",
            Group("Orgin", 0, 0, Group("Orgin", 0, 0, body).With(clips))
                .With(
                    new ClipPlayer(
                        new Clip(Shake, 0.4f).Turn("Orgin", (0, 0), (0.08f, 7), (0.18f, -7), (0.28f, 4), (0.4f, 0))
                    )
                    {
                        AutoPlay = false,
                    }
                )
        ).With(BoxOf(Size));

        static Node Dial(string name, string art, float x, float y, int textSize) =>
            Group(name, x, y, Piece("Plate", art, 0, 0, 3), Counter(0, 1, textSize));

        // Heat climbs from 0 to 1 over the fuse, so the swing widens up to 6: at 0.5 the angle is
        // 3 * sin(30), about -3.
        static void Tremble(Node node, float heat) => node.LocalAngles = new(0, 0, 6 * heat * MathF.Sin(heat * 60));
    }

    [Template(Shards, PrefabType.Effect)]
    private static Node BuildShards() => Scatter("Props/LockShard", 20, size: (20, 44)).With(BoardEffects.Flash(340));
}
