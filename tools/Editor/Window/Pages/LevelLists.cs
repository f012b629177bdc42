/*
 * Builds the three lists on the left, each from a header function and a function for its lines.
 * They read the desk and the manager at every call and keep no state, so the lists follow the
 * level when the window is rebuilt. Clicks go back through the desk, which selects, resizes or
 * edits. Layers and pile are resized by one call that takes both counts, so each button passes the
 * other count on unchanged.
 */
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

/// <summary>Marks a line of the list of layers, so that cards can be dropped on it.</summary>
public sealed class LayerRow(StagePukeContent layer) : Component
{
    public StagePukeContent Layer => layer;
}

/// <summary>The lists on the left: the layers, the deal pile and the combo list.</summary>
public sealed class LevelLists(Desk desk)
{
    public const float Width = 232;

    /// <summary>
    /// What one glyph button and its gap take from a line. A header with two glyphs shortens its
    /// heading by twice this.
    /// </summary>
    private const float GlyphRoom = Height - 2 + Gap;

    private StageEditorManager Manager => desk.Manager;

    /// <summary>
    /// Fetched at each use. The combo buttons add to and remove from the list returned here, so it
    /// has to be the manager's own list and not a copy.
    /// </summary>
    private List<CombleCardGiveInfo> Combo => Manager.PukeContentManager.SaveToGetCombleSaveData();

    public IEnumerable<Node> LayersHeader() =>
        [
            Heading($"Layers ({desk.Layers.Count})", Width - 2 * GlyphRoom),
            Glyph("Remove layer", "Minus", () => desk.Resize(desk.Layers.Count - 1, desk.Pile.mIdelPukeCount)),
            Glyph(
                "Add layer",
                "Plus",
                () =>
                {
                    // The count is read again after the resize and so names the new layer: with 3
                    // layers, Resize gets 4 and then ChooseLayer gets 4.
                    desk.Resize(desk.Layers.Count + 1, desk.Pile.mIdelPukeCount);
                    desk.ChooseLayer(desk.Layers.Count);
                }
            ),
        ];

    /// <summary>From the top. The chosen one takes the new cards, and a second click selects all that it has.</summary>
    public IEnumerable<Node> Layers() =>
        from layer in Enumerable.Reverse(desk.Layers)
        let number = layer.LayerNumber
        let isChosen = number == Manager.newPukeLayer
        select Kit.Row(
                Gap,
                Tick(
                    $"Show layer {number}",
                    !desk.HiddenLayers.Contains(number),
                    _ => desk.Set(() => desk.HiddenLayers.SymmetricExceptWith([number]))
                ),
                ListLine(
                    $"Layer {number}",
                    $"Layer {number}  ({layer.Cards.Count})",
                    Width - GlyphRoom,
                    isChosen,
                    () =>
                    {
                        // isChosen holds the state when the list was built. The first click finds
                        // it false and only chooses; the rebuilt line finds it true, so the next
                        // click also selects the layer's cards.
                        if (isChosen)
                            desk.Select(layer.Cards.Select(card => card.Node));
                        desk.ChooseLayer(number);
                    }
                )
            )
            .With(new LayerRow(layer));

    /// <summary>
    /// The heading gives up room for two glyphs, the number entry of 56 and one more gap. All three
    /// controls go through ResizePile, so none can ask for fewer than zero cards.
    /// </summary>
    public IEnumerable<Node> PileHeader() =>
        [
            Heading("Deal pile", Width - 2 * GlyphRoom - 56 - Gap),
            NumberEntry("Deal cards", 56, desk.Pile.mIdelPukeCount, count => ResizePile((int)count)),
            Glyph("Remove deal card", "Minus", () => ResizePile(desk.Pile.mIdelPukeCount - 1)),
            Glyph("Add deal card", "Plus", () => ResizePile(desk.Pile.mIdelPukeCount + 1)),
        ];

    /// <summary>In the order in which the cards are drawn.</summary>
    public IEnumerable<Node> Pile() =>
        desk.Pile.stageIdelPukes.Select(
            (card, index) =>
                ListLine(
                    $"Deal card {index + 1}",
                    $"{index + 1}.  {Choices.NameOf(card)}",
                    Width,
                    desk.Selection.Contains(card.Node),
                    () => desk.Pick(card.Node)
                )
        );

    /// <summary>
    /// On an empty list LastOrDefault gives null, and Remove then finds nothing to take away. A new
    /// entry starts as a faceless card with a chance of 1.
    /// </summary>
    public IEnumerable<Node> ComboHeader() =>
        [
            Heading($"Combo list ({Combo.Count})", Width - 2 * GlyphRoom),
            Glyph("Remove combo entry", "Minus", () => desk.Do(() => Combo.Remove(Combo.LastOrDefault()!))),
            Glyph(
                "Add combo entry",
                "Plus",
                () => desk.Do(() => Combo.Add(new() { Cardtype = ECardType.Empty, mProbability = 1 }))
            ),
        ];

    /// <summary>
    /// Each entry becomes two nodes, a dropdown and a row of numbers, whose callbacks write
    /// straight to that entry. The note at the end is added even when the list is empty.
    /// </summary>
    public IEnumerable<Node> ComboEntries() =>
        Combo
            .SelectMany<CombleCardGiveInfo, Node>(entry =>
                [
                    Dropdown(
                        "Combo card",
                        Width,
                        entry.Cardtype,
                        Choices.Kinds,
                        kind => desk.Do(() => entry.Cardtype = kind)
                    ),
                    Kit.Row(
                        Gap,
                        Line("Chance", 58),
                        NumberEntry(
                            "Combo chance",
                            56,
                            entry.mProbability,
                            chance => desk.Do(() => entry.mProbability = chance),
                            0,
                            100
                        ),
                        Line("Skill", 36),
                        NumberEntry(
                            "Combo skill",
                            64,
                            entry.skillCardID,
                            id => desk.Do(() => entry.skillCardID = (int)id),
                            0,
                            9999
                        )
                    ),
                ]
            )
            .Append(
                Note(
                    "Kept in the editor's file. The game takes its combo rewards from the level's stageInfo row.",
                    Width,
                    Palette.FadedInk
                )
            );

    /// <summary>
    /// The selection is taken before the resize and set again after it, without the nodes that the
    /// resize destroyed. A count below zero becomes zero, so the minus button on an empty pile asks
    /// for -1 and gets 0.
    /// </summary>
    private void ResizePile(int count)
    {
        var selection = desk.Selection;
        desk.Resize(desk.Layers.Count, Math.Max(0, count));
        desk.Select(selection.Where(thing => thing.IsAlive()));
    }
}
