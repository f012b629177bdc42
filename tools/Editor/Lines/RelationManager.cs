/*
 * Turns relation messages into lines between cards. AddRelation makes a RelationLine, which
 * registers itself with both cards, and Remove undoes both steps. Once a line exists, Guides finds
 * it as an IDrawsGuides and has it drawn in each late update, so it follows its cards without
 * further messages.
 */
using static Veltrane.Editor.NotificationManager;

namespace Veltrane.Editor;

/// <summary>Shows a line for each pair of related cards. The pairs themselves are the <see cref="StageEditorManager"/>'s.</summary>
public sealed class RelationManager : Component
{
    public readonly List<RelationLine> lineList = [];

    /// <summary>
    /// Until this is called, none of the three messages reaches the manager.
    /// </summary>
    public void RegMessage()
    {
        NAddObserver_Editor(this, SetRelation, Identifier.RelationPoker);
        NAddObserver_Editor(this, SetUnRelation, Identifier.UnrelationPoker);
        NAddObserver_Editor(this, RelationPokerLoadLevel, Identifier.RelationPokerLoadLevel);
    }

    public void UnRegMessage()
    {
        NRemoveObserver_Editor(this, Identifier.RelationPoker);
        NRemoveObserver_Editor(this, Identifier.UnrelationPoker);
        NRemoveObserver_Editor(this, Identifier.RelationPokerLoadLevel);
    }

    /// <summary>
    /// Works on a copy, since Remove takes lines out of lineList during the loop.
    /// </summary>
    public void Clear() => lineList.ToList().ForEach(Remove);

    protected override void OnDestroy() => UnRegMessage();

    private void SetRelation(BaseParameter? parameter)
    {
        if (parameter is EditorRelationPukeParameter pair)
            AddRelation(pair.pukeA, pair.pukeB);
    }

    private void SetUnRelation(BaseParameter? parameter)
    {
        // One card is enough to name the pair, as its line knows both ends. A card without a line
        // is ignored.
        if (parameter is EditorUnRelationPukeParameter { puke.line: { } line })
            Remove(line);
    }

    private void RelationPokerLoadLevel(BaseParameter? parameter) =>
        (parameter as EditorRelationPokerLoadLeveleParameter)?.relationPukeDataList.ForEach(pair =>
            AddRelation(pair.pukeA, pair.pukeB)
        );

    private void AddRelation(StageEditorTempPoker a, StageEditorTempPoker b)
    {
        // A pair with a destroyed card gets no line.
        if (!a.IsAlive() || !b.IsAlive())
            return;
        var line = Node.AddChild(nameof(RelationLine)).Add<RelationLine>();
        line.SetRelationPuke(a, b);
        lineList.Add(line);
    }

    private void Remove(RelationLine line)
    {
        lineList.Remove(line);
        // Comes before the node is destroyed, so that the cards let go of the line first.
        line.SetUnRelationPuke();
        line.Node.DestroyNow();
    }
}

/// <summary>The red line between two related cards.</summary>
public sealed class RelationLine : Component, IDrawsGuides
{
    private const float Width = 3;

    public StageEditorTempPoker? PukeA { get; private set; }

    public StageEditorTempPoker? PukeB { get; private set; }

    /// <summary>
    /// Asked afresh at each drawing, so a line stops showing as soon as either card is gone.
    /// </summary>
    public bool bDrawLine => PukeA.IsAlive() && PukeB.IsAlive();

    public void SetRelationPuke(StageEditorTempPoker a, StageEditorTempPoker b)
    {
        (PukeA, PukeB) = (a, b);
        a.SetRelation(this, b);
        b.SetRelation(this, a);
    }

    public void SetUnRelationPuke()
    {
        // Each end is checked by itself, so a surviving card is released even when its partner was
        // destroyed.
        PukeA.Alive()?.SetUnRelation();
        PukeB.Alive()?.SetUnRelation();
        PukeA = PukeB = null;
    }

    public void DrawGuides(Guides guides)
    {
        if (bDrawLine)
            guides.Line(PukeA!.Node.Position.XY(), PukeB!.Node.Position.XY(), Guides.Red, Width);
    }
}
