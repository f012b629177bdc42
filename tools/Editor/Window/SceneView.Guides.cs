/*
 * Spawns the scenery around a level and draws the guide shapes under and over its cards. Refresh
 * copies the view's switches to the scene and reads the numbers of faulty cards out of the problem
 * texts. DrawGuides looks those numbers up each time it draws, so the red frames are as fresh as
 * the last Refresh. Selection, knob, line ends and band are read live, from the desk and from the
 * state that the pointer handlers keep.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Editor;

// What is drawn under and over the level.
public sealed partial class SceneView : IDrawsGuides
{
    private const float SlidingWidth = 200;

    private static readonly Color Dimmed = new(0.42f, 0.5f, 0.56f);

    /// <summary>
    /// Card numbers, not nodes: a card that has gone since the last Refresh is simply not found
    /// when drawing.
    /// </summary>
    private HashSet<int> faultyCards = [];

    /// <summary>The backdrop, and the markers of a board that moves.</summary>
    public static void SpawnScenery()
    {
        new Node("Backdrop")
            .With(new SpriteRenderer("LevelBG/Lagoon", -100) { Size = GameScreen.Size, Color = Dimmed })
            .Spawn();
        // The markers sit half a unit inside the top corners of the game's screen, at x -7.3 and
        // 7.3 and y 3.9.
        new Node(
            "MoveBorder",
            Border("LeftBorder", "Left", GameScreen.Min.X + 0.5f),
            Border("RightBorder", "Right", GameScreen.Max.X - 0.5f)
        ).Spawn();

        static Node Border(string name, string glyph, float x) =>
            new Node(name) { LocalPosition = new(x, GameScreen.Max.Y - 0.5f, 0) }.With(
                new SpriteRenderer($"Kit/Glyph{glyph}", SortOrderDefine.UIAnimationSortOderIndex)
                {
                    Color = Palette.Gold,
                }
            );
    }

    public void DrawGuides(Guides guides)
    {
        DrawFreeArea(guides);
        foreach (var prop in desk.Manager.Props.stageScenePropsItems)
            guides.Frame(prop.Outline, Palette.Purple, 2);
        foreach (var zone in desk.Manager.stageAreaLockContent.stageAreaLock)
            guides.Frame(zone.Outline, Palette.Purple, 2);
        // Drops numbers without a card and cards that are hidden, which is what makes the card!
        // below hold.
        foreach (
            var card in faultyCards
                .Select(desk.Manager.PukeContentManager.Find)
                .Where(card => card?.Node.ActiveInTree == true)
        )
            guides.Frame(card!.Outline, Guides.Red, 2);
        // Grown by eight pixels in all, four on each side, so that a ruler that is also selected
        // shows both frames.
        if (desk.Ruler is { } ruler)
            guides.Frame(
                Desk.OutlineOf(ruler) with
                {
                    Size = Desk.OutlineOf(ruler).Size + new Vector2(8 * guides.Pixel),
                },
                Palette.Turquoise,
                3
            );
        foreach (var thing in desk.Selection)
            guides.Frame(Desk.OutlineOf(thing), Palette.Gold, 3);

        // The ghost uses the same Snapped(Cursor) as LayCard, so it shows where a click will lay
        // the card.
        if (IsPlacing && Area.Contains(Pointer.Position))
            guides.Box(new(Snapped(Cursor), 0, CardOutline.CardSize), Color.White.WithAlpha(0.4f));
        else if (!IsPlacing && TurningKnob is { } knob)
            guides.Handle(knob, Palette.Gold);
        foreach (var end in ShowsLineEnds ? Line.pos : [])
            guides.Handle(end, Guides.Red);
        if (band is { } box)
            guides.Box(new(box.Center, 0, box.Size), Palette.Gold.WithAlpha(0.25f));
    }

    /// <summary>Brings the scene into line with the switches of the view, and with the level's problems.</summary>
    public void Refresh()
    {
        (desk.Manager.StageEditorHelpLine.spacingX, desk.Manager.StageEditorHelpLine.spacingY) = (Grid.X, Grid.Y);
        // Builds a new set each time, so cards whose problems are solved lose their frame.
        faultyCards =
        [
            .. desk
                .Problems.SelectMany(problem => CardNumber().Matches(problem))
                .Select(number => int.Parse(number.Value)),
        ];
        foreach (var card in desk.Manager.PukeContentManager.FieldCards)
            (card.Number.Enabled, card.stageEditorPoker.textTr.Active) = (ShowsNumbers, ShowsDetails);
    }

    /// <summary>What the HUD and the piles leave free: on each board of a stack, and without end in a level that moves.</summary>
    private void DrawFreeArea(Guides guides)
    {
        // The text before the first semicolon names the layout. Without such a prop the key is
        // empty rather than null, which a lookup would refuse.
        var layout = desk
            .Manager.ScenePropsData.Find(prop => prop.ScenePropsId == ScenePropsType.MoveUpBoard)
            ?.ScenePropsParams;
        var area = CardOutline.FreeArea;
        var size = desk.Manager.MoveType == LevelMoveType.Fixed ? area.Size : area.Size with { X = SlidingWidth };
        // A layout that the table does not hold counts as one board, so the free area is drawn at
        // least for that.
        for (var board = 0; board < BoardLayouts.All.GetValueOrDefault(layout?.Split(';')[0] ?? "", 1); board++)
        {
            var outline = new CardOutline(area.Center + Vector2.UnitY * BoardLayouts.Spacing * board, 0, size);
            guides.Box(outline, Color.White.WithAlpha(0.16f), behindCards: true);
            guides.Frame(outline, Palette.Cream, 2, behindCards: true);
        }
    }

    /// <summary>
    /// Takes three or four digits right after "card ", "cards " or "and ": "cards 101 and 102"
    /// gives 101 and 102. A longer number gives no match, since the digits must end at a word
    /// boundary.
    /// </summary>
    [GeneratedRegex(@"(?<=([Cc]ards?|and) )\d{3,4}\b")]
    private static partial Regex CardNumber();
}
