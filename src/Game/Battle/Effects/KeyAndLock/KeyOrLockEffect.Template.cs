/*
 * Builds the visuals of key and lock cards, the key that flies between them and the shards of the
 * opening. Both cards come from one Build with different art and tilt, so the effect can play
 * Appear, Beckon and Open on either of them.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public abstract partial class KeyOrLockEffect
{
    private const string Appear = "Appear";
    private const string Beckon = "Beckon";
    private const string Open = "Open";
    private const string OpeningBurst = "anti_debuff_pirate_02";
    private const string Emblem = "Orgin/Emblem";

    [Template("pkKeyCard", PrefabType.Item)]
    private static Node BuildKey() => Build("KeyPlate", "GoldenKey", tilt: -14);

    [Template("pkLockCard", PrefabType.Item)]
    private static Node BuildLock() => Build("LockPlate", "GoldenLock", tilt: 0);

    /// <summary>
    /// Open leaves the plate faded out and the emblem at scale 0. Appear brings both back, so it
    /// has to play before Beckon when an opening is undone.
    /// </summary>
    private static Node Build(string plate, string emblem, float tilt) =>
        new Node("", Group("Orgin", 0, 0, Piece("Plate", plate, 0, 0, 6), Piece("Emblem", emblem, 0, 0, 7))).With(
            new SetRenderAlpha(),
            new ClipPlayer(
                new Clip(Beckon, 2.2f, loop: true).Sway(Emblem, tilt - 4, tilt + 4).Pulse(Emblem, 1.05f),
                new Clip(Appear, 0.25f).Fade("Orgin/Plate", (0, 0), (0.15f, 1)).PopIn(Emblem),
                new Clip(Open, 0.25f).Fade("Orgin/Plate", (0, 1), (0.25f, 0)).Scale(Emblem, (0, 1), (0.1f, 0))
            )
        );

    /// <summary>
    /// Lasts 0.5 + 0.16 seconds, as long as the move and wait in Fly. The spin reaches -360 on
    /// arrival, and the last quarter turn to -450 is the key turning in the lock.
    /// </summary>
    [Template("pkFlyingKey", PrefabType.Item)]
    private static Node BuildFlyingKey() =>
        new Node("", Piece("Key", "GoldenKey", 0, 0, 2)).With(
            BoardEffects.Wake(),
            new ClipPlayer(
                new Clip("EFF_UI_pkCard_Key_02", FlightTime + TurnTime)
                    .Turn("Key", (0, -14), (FlightTime, -360), (FlightTime + TurnTime, -450))
                    .Scale("Key", (0, 1), (FlightTime / 2, 1.3f), (FlightTime, 0.75f))
            )
        );

    [Template(OpeningBurst, PrefabType.Effect)]
    private static Node BuildOpeningBurst() => Scatter("LockShard", 12, size: (16, 30));
}
