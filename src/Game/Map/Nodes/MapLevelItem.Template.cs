/*
 * Builds the level node's tree, its newest-level effect and the state machine that animates it.
 * Build hands the inner nodes to the item's fields, which Init fills later. The clips reach the
 * body and stars by path instead, so the node names and those paths must agree. Each gain clip
 * runs once and passes to the resting state of the cap it has reached.
 */
namespace Veltrane.Game.Map;

public sealed partial class MapLevelItem
{
    /// <summary>
    /// Must match the names Face and Body given in Build, because ShowCap and the clips both look
    /// the body up by this path.
    /// </summary>
    private const string BodyPath = "Face/Body";
    private const float GainSeconds = 1.5f;
    /// <summary>
    /// Seconds into a gain at which the cap's picture is swapped, which is when the body is
    /// squeezed to 0.7.
    /// </summary>
    private const float CapTurns = 0.3f;

    [Template(nameof(MapLevelItem), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var item = new MapLevelItem();
        // Kept apart from the hit area so that ButtonLook gets only the face, without the prop
        // sign, the slider's place or the newest-level mark.
        var face = Kit.Box(
                92,
                80,
                Kit.Picture("Map/ic_level_normal").At(0, -10).Into(out item.levelBj),
                Kit.Picture("Map/CapLocked")
                    .Named("Body")
                    .AddChildren(
                        Kit.Value("", TextLook.Outlined.Sized(29)).Sized(62, 40).At(0, 6).Into(out item.LevelText)
                    ),
                Star(0, -29, 39, 18),
                Star(1, 0, 47, 0),
                Star(2, 29, 39, -18)
            )
            .Named("Face");

        return Kit.HitArea(92, 80)
            .AddChildren(
                Kit.Box(0, 0).At(0, -20).Into(out item.newLevelTip),
                face,
                Kit.Picture("Map/bright")
                    .At(0, 76)
                    .AddChildren(Kit.Picture("Icons/Gift", 48).At(0, 6).Into(out item.unlockShowItem))
                    .Into(out item.unlockShowItemBg),
                Kit.Box(0, 0).At(0, 90).Into(out item.MapStarSliderNode)
            )
            .With(new Button(item.OnLevelItemClock), new ButtonLook(face), new Animator(States()), item);

        // The index serves twice: as the slot in Stars that Init switches on or off, and in the
        // name by which the clips scale the star.
        Node Star(int index, float x, float y, float turn) =>
            Kit.Picture("Icons/Star", 32).Named($"Star{index}").At(x, y).Turned(turn).Into(out item.Stars[index]);
    }

    [Template(NewLevelEffect, PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildNewLevelEffect()
    {
        var ripple = new Clip("Ripple", 1.6f, loop: true)
            .Scale("Ring", (0, 0.6f), (1.6f, 1.3f, Ease.OutQuad))
            .Fade("Ring", (0, 0), (0.2f, 1), (1.6f, 0));
        return Kit.Box(0, 0, Kit.Glow(190), Kit.Picture("Map/Ripple").Named("Ring"), Kit.Twinkles(150, 110))
            .With(new ClipPlayer(ripple) { AutoPlay = true });
    }

    private static StateMachine States()
    {
        var machine = new StateMachine();
        machine.Add(Locked, Resting(Locked, "Locked"));
        machine.Add(Silver, Resting(Silver, "Silver"));
        machine.Add(Gold, Resting(Gold, "Gold"));
        machine.Add(Current, Resting(Current, "Current"));
        machine.Add(ToSilver, Gain(ToSilver, "Silver")).Then(Silver);
        machine.Add(ToGold, Gain(ToGold, "Gold")).Then(Gold);
        machine.Add(SilverToGold, Gain(SilverToGold, "Gold")).Then(Gold);
        return machine;
    }

    /// <summary>
    /// Puts the body and stars back to full size, since a gain that was cut short may have left
    /// them shrunk. How many stars are seen is not decided here but by Init, through Active.
    /// </summary>
    private static Clip Resting(string name, string cap)
    {
        var clip = new Clip(name, 0.1f).Event(0, node => ShowCap(node, cap)).Scale(BodyPath, (0, 1));
        for (var i = 0; i < MostStars; i++)
            clip.Scale($"Face/Star{i}", (0, 1));
        return clip;
    }

    /// <summary>
    /// The body shrinks until 0.3 s, swells to 1.35 at 0.5 s and settles at 0.8 s, so the new cap
    /// comes out of the squeeze.
    /// </summary>
    private static Clip Gain(string name, string cap)
    {
        var clip = new Clip(name, GainSeconds)
            .Scale(BodyPath, (0, 1), (CapTurns, 0.7f), (0.5f, 1.35f, Ease.OutQuad), (0.8f, 1, Ease.OutBack))
            .Event(CapTurns, node => ShowCap(node, cap))
            .Event(CapTurns, Sparkle);
        for (var i = 0; i < MostStars; i++)
        {
            // Stars follow one another by 0.22 s: the first starts at 0.5 and rests at 0.95, the
            // third starts at 0.94 and rests at 1.39, still inside the 1.5 s clip. A larger step
            // or more stars would need a longer GainSeconds.
            var start = 0.5f + 0.22f * i;
            clip.Scale($"Face/Star{i}", (0, 0), (start, 0), (start + 0.2f, 1.9f), (start + 0.45f, 1, Ease.OutBack));
        }
        return clip;
    }

    private static void ShowCap(Node node, string cap) => node.Child(BodyPath).Require<Image>().Show($"Map/Cap{cap}");

    /// <summary>Made on demand: one node in a chapter needs it, once.</summary>
    private static void Sparkle(Node node)
    {
        var burst = Kit.SparkleBurst();
        node.AddChildren(burst);
        burst.Require<ParticleEmitter>().Play();
        // The burst may have been destroyed along with the map node before the delay ends, hence
        // the check that it is still alive.
        Tween.Delay(GainSeconds, () => burst.Alive()?.Destroy());
    }
}
