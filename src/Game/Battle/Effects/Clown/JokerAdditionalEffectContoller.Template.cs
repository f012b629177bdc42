/*
 * Builds the node trees and clips of the clown, his bomb and the burst, which the other half of
 * the class plays by clip name. The clown rests in a loop, laughs when one move is left before a
 * trick, swings as he throws, and shakes while he escapes or is cleared. Clip paths are made of
 * node names, so a renamed node needs its path changed too.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class JokerAdditionalEffectContoller
{
    private const string Rest = "default1";
    private const string Toss = "default2";
    private const string Escape = "default3";
    private const string Laugh = "Laugh";
    private const string Head = "XiaoChou/Head";
    private const string Ball = "XiaoChou/Ball";

    /// <summary>
    /// The toss winds head and ball up until WindUpTime, 0.4 s, the same span in which Throw grows
    /// the bomb before it flies. The counter sits in the ball group, so the bomb starts out from
    /// the ball.
    /// </summary>
    [Template("pkClown", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                "XiaoChou",
                0,
                0,
                Piece("Ruff", "ClownRuff", -6, -54, 6),
                Group("Head", -6, -20, Piece("Smile", "ClownHead", 0, 0, 7), Piece("Laugh", "ClownLaughing", 0, 0, 7)),
                Group("Ball", 36, -56, Piece("Ball", "ClownBall", 0, -2, 9), Counter(0, 2, size: 32))
            )
        ).With(
            new ClipPlayer(
                Mood(new Clip(Rest, 2, loop: true), laughs: false).Sway(Head, -5, 5).Pulse(Ball, 1.06f),
                Mood(new Clip(Laugh, 0.7f), laughs: true)
                    .Turn(Head, (0, -5), (0.12f, 12), (0.26f, -12), (0.4f, 12), (0.54f, -10), (0.7f, -5))
                    .Pulse(Ball, 1.3f),
                Mood(new Clip(Toss, 0.7f), laughs: true)
                    .Turn(Head, (0, -5), (WindUpTime, 18), (0.5f, -16), (0.7f, -5))
                    .Scale(Ball, (0, 1), (WindUpTime, 0.8f), (0.5f, 1.25f), (0.7f, 1)),
                Mood(new Clip(Escape, 0.2f, loop: true), laughs: true).Sway(Head, -14, 14)
            )
        );

    /// <summary>
    /// Sets both faces at time 0, so a clip that cuts off another never leaves two faces showing,
    /// or none.
    /// </summary>
    private static Clip Mood(Clip clip, bool laughs) =>
        clip.Active($"{Head}/Smile", (0, !laughs)).Active($"{Head}/Laugh", (0, laughs));

    /// <summary>
    /// Only the inner node spins, because Throw scales and moves the outer one.
    /// </summary>
    [Template("pkClownBomb", PrefabType.Item)]
    private static Node BuildBomb() =>
        new Node("", Piece("Bomb", "ClownBomb", 0, 0, 2)).With(
            BoardEffects.Wake(),
            new ClipPlayer(new Clip("Spin", 0.5f, loop: true).Turn("Bomb", (0, 0), (0.5f, -360, Ease.Linear)))
        );

    [Template("EFF_Card_Clown_Burst", PrefabType.Effect)]
    private static Node BuildBurst() =>
        Scatter("ClownBomb", 5, size: (16, 26))
            .With(
                new ParticleEmitter("Kit/Confetti")
                {
                    Burst = 26,
                    Colors = [Palette.Coral, Palette.Gold, Palette.Blue, Palette.Purple],
                    Speed = (140, 360),
                    Spin = (-400, 400),
                    Tumble = (200, 600),
                    Gravity = 600,
                }
            );
}
