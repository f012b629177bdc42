/*
 * Pictures card art, layouts and backgrounds without playing a level. Prepare loads a save and
 * spawns a camera of its own far from the origin; it has to run once before the first Snap. Snap
 * then builds a stage at the same place, fills it with cards and a background, takes the picture
 * and hides the stage. Card makes the node for one piece of art, and Laid does so for a card of a
 * layout.
 */
using Veltrane.Dev.Campaign;
using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The cards, the backgrounds and the campaign's layouts, on a stage of their own.</summary>
internal static class BoardArtShots
{
    /// <summary>
    /// The camera and the stages both stand here, 1000 units from the origin, so the two must keep
    /// using the same value.
    /// </summary>
    private static readonly Vector3 Aside = new(1000, 0, 0);

    [Shot]
    private static void Cards(Player player)
    {
        Prepare(player);
        Sheet("cards-faces", CardArt.Faces);
        Sheet(
            "cards-special",
            [
                .. CardArt.BigFaces.Select(face => $"Big{face}"),
                .. CardArt.Suits.Select(suit => $"Suit{suit}"),
                "Joker",
                .. CardArt.Backs.Select(back => $"Back{back}"),
            ]
        );

        // Lays 13 cards to a row, 1.17 apart, with rows 1.8 apart going down. Card 14, for
        // example, is column 1 of row 1, at x -5.83 and y 0.9.
        void Sheet(string name, string[] cards) =>
            Snap(
                player,
                name,
                1,
                cards.Select((art, i) => Card(art, new(i % 13 * 1.17f - 7, 2.7f - i / 13 * 1.8f, 0)))
            );
    }

    [Shot]
    private static void Layouts(Player player)
    {
        Prepare(player);
        // The backgrounds are numbered from 1 and there may be fewer of them than layouts, so the
        // remainder starts them over: with 5, index 5 takes background 1 again.
        foreach (var (index, layout) in FieldLayout.All.Index())
        {
            var cards = Field.Lay(layout.Shape).OpreationCardDatas;
            Snap(
                player,
                $"layout-{layout.Name}",
                index % LevelBackground.Count + 1,
                cards.Select(card => Laid(card, cards))
            );
        }
    }

    [Shot]
    private static void Backdrops(Player player)
    {
        Prepare(player);
        // One layout serves for all the backgrounds, so that they can be compared; Laid still
        // makes new nodes for each picture.
        var cards = Field.Lay(FieldLayout.All[0].Shape).OpreationCardDatas;
        for (var number = 1; number <= LevelBackground.Count; number++)
            Snap(player, $"backdrop-{number:00}", number, cards.Select(card => Laid(card, cards)));
    }

    private static Node Laid(OCardData card, List<OCardData> all)
    {
        var at = card.CurTransform._position;
        // A card shows its back when at least one other card covers it, so the list has to hold
        // the whole layout. Open cards get a random face, which says nothing about the layout.
        var covered = all.Exists(other => other.Covers(card));
        var node = Card(covered ? "BackShell" : Rng.Pick(CardArt.Faces), at);
        node.LocalAngles = card.CurTransform._eulerAngle;
        return node;
    }

    private static Node Card(string art, Vector3 at) =>
        new Node(art) { LocalPosition = at }.With(new SpriteRenderer($"Cards/{art}"));

    private static void Prepare(Player player)
    {
        player.LoadSave();
        var camera = new Camera
        {
            Depth = int.MaxValue,
            Size = CameraManager.Instance.BattleCamera.Size,
            Background = Palette.Turquoise,
        };
        // Set back to z -10 while the cards and background hang from a stage at z 0. It copies the
        // battle camera's size, so the cards appear at the scale they have in a level.
        new Node("ArtCamera").With(camera).Spawn().Position = Aside with { Z = -10 };
    }

    private static void Snap(Player player, string name, int background, IEnumerable<Node> cards)
    {
        var stage = new Node("ArtStage") { LocalPosition = Aside }.Spawn();
        // The cards come as a lazy sequence; the nodes are made here, when it is spread into the
        // list.
        stage.AddChildren([.. cards]);
        // Nothing is done when the background arrives; the wait that follows is the time it has to
        // appear.
        PoolManager.Instance.GetPrefab($"LevelBG{background}", stage, PrefabType.Item, _ => { });
        player.Wait(4);
        player.Snap(name);
        // The next stage stands in the same place, so this one has to be hidden or its cards would
        // show in the next picture.
        stage.Active = false;
    }
}
