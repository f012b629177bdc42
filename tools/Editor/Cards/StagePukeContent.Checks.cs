/*
 * Looks for overlaps in a layer and rounds the transforms of its cards. Overlaps yields its
 * findings one by one, cards first and zones last, and IsRectTransformOverlapLayer joins them into
 * a report that is empty when there are none.
 */
namespace Veltrane.Editor;

// The checks of a layer's layout.
public sealed partial class StagePukeContent
{
    /// <summary>Touching counts.</summary>
    public static bool IsRectTransformOverlapBounds(Rect a, Rect b) =>
        a.Min.X <= b.Max.X && b.Min.X <= a.Max.X && a.Min.Y <= b.Max.Y && b.Min.Y <= a.Max.Y;

    /// <summary>A line for each card on another of this layer, each card on a zone, and each zone on another.</summary>
    public string IsRectTransformOverlapLayer()
    {
        var report = "";
        foreach (var finding in Overlaps())
        {
            // The report grows with each finding and is logged as it stands, so the last log entry
            // holds all of them.
            report += finding + "\n";
            DebugEx.LogError(Messages.OverlapReport.With(report));
        }
        return report;
    }

    public void CorrectionTransform() => Cards.ForEach(card => StageEditorTool.RoundTransform(card.Node));

    private IEnumerable<string> Overlaps()
    {
        var cards = Cards;
        // Starting after the card itself gives each pair once: A-B, A-C, B-C.
        foreach (var (index, card) in cards.Index())
        foreach (var other in cards.Skip(index + 1).Where(other => card.Outline.Overlap(other.Outline) > 0))
            yield return Messages.CardOnCard.With(card.Node.Name, other.Node.Name);

        // Zones are looked up in the whole scene, not in this layer; without their node the zone
        // checks find nothing.
        var boxes = StageEditorTool.FindInScene(StageAreaLockContent.NodeName)?.GetAllInChildren<AreaLockItem>() ?? [];
        foreach (var card in cards)
        foreach (var box in boxes.Where(box => IsRectTransformOverlapBounds(card.Outline.Bounds, box.Bounds)))
            yield return Messages.CardOnLock.With(card.Node.Name, box.Node.Parent!.Name);

        foreach (var (m, one) in boxes.Index())
        foreach (var (k, other) in boxes.Index())
        {
            // Boxes under one parent may overlap, and this test also keeps a box from being
            // compared with itself.
            if (one.Node.Parent != other.Node.Parent && IsRectTransformOverlapBounds(one.Bounds, other.Bounds))
                yield return Messages.LockOnLock.With(m, k, one.Node.Parent!.Name, other.Node.Parent!.Name);
        }
    }
}
