/*
 * Builds the node trees for an area lock: clouds, two caps, padlock and unlock burst. OnLoaded in
 * the class's other half loads them by template name, shows the mask on the lock's side and hangs
 * the column under Root. The names "Root", "MaskLeft" and "MaskRight" and the attached components
 * must therefore match what that half looks up.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class SceneAreaLockController
{
    private const string TopCap = "pkAreaLockUp";
    private const string Item = "pkAreaLockItem";
    private const string BottomCap = "pkAreaLockDown";
    private const string UnlockBurst = "pkEffectAreaUnlock";

    [Template("pkAreaLock", PrefabType.Item)]
    private static Node Build()
    {
        return new Node("", Group("Root", 0, 0, Mask("MaskLeft", -1), Mask("MaskRight", 1))).With(new SetRenderAlpha());

        static Node Mask(string name, int side)
        {
            var mask = Group(name, 0, 0, Piece("Clouds", "AreaLock/Clouds", -70, 0, 0, new(0, 0.5f)));
            // A scale of -1 mirrors the left mask, so one drawing serves both sides: the clouds'
            // offset of -70 acts as +70 there.
            mask.LocalScale = new(side, 1, 1);
            return mask.With(
                new ClipPlayer(new Clip("Drift", 7, loop: true).Y("Clouds", (0, -0.1f), (3.5f, 0.1f), (7, -0.1f)))
            );
        }
    }

    [Template(TopCap, PrefabType.Item)]
    private static Node BuildTopCap() =>
        new Node("", Piece("Cap", "AreaLock/Buoy", 0, 4, 2)).With(new AreaLockItemBase());

    [Template(BottomCap, PrefabType.Item)]
    private static Node BuildBottomCap() =>
        new Node("", Piece("Cap", "AreaLock/Anchor", 0, -6, 2)).With(new AreaLockItemBase());

    [Template(Item, PrefabType.Item)]
    private static Node BuildItem()
    {
        var padlock = Piece("Padlock", "AreaLock/A_lock", 0, 0, 3);
        // The item gets the padlock's renderer, not the chain's, because Init swaps that sprite
        // for its rank or suit.
        return new Node("", Piece("Chain", "AreaLock/Chain", 0, 0, 1), padlock).With(
            new AreaLockItemG(padlock.Require<SpriteRenderer>()),
            new ClipPlayer(new Clip("Swing", 2.8f, loop: true).Sway("Padlock", -3, 3))
        );
    }

    [Template(UnlockBurst, PrefabType.Effect)]
    private static Node BuildUnlockBurst() =>
        new Node().With(BoardEffects.Flash(200), BoardEffects.Sparkles(14, speed: 280));
}
