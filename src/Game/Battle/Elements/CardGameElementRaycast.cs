/*
 * Sweeps an element's collision boxes towards the viewer and treats the elements they touch as
 * lying on top of it. GetCheckedCards maps each touched box to the element that owns it. Covers
 * gathers these for all the boxes, and CardRelation stores them as links, while IsCheckRay answers
 * from them without storing anything.
 */
namespace Veltrane.Game.Battle;

/// <summary>Finds what covers an element, by sweeping its boxes towards the viewer.</summary>
public sealed class CardGameElementRaycast : ElementBehavior<CardGameElementBase>
{
    /// <summary>The layers whose boxes cover each other and take taps.</summary>
    public static readonly int BoardLayers = Camera.MaskOf(
        (int)GameLayerType.CardTemplate,
        (int)GameLayerType.GuideCard
    );

    public static List<CardGameElementBase> GetCheckedCards(CardGameElementRaycastData box) =>
        [
            .. Queries
                .SweepTowardsViewer(box.Pos, box.Size / 2, box.Orientation, BoardLayers)
                .Select(touched => touched.Node.GetInParents<CardGameElementBase>())
                .OfType<CardGameElementBase>()
                .Where(element => element.IsParticipationRayCast()),
        ];

    public void CardRelation()
    {
        // This only adds links: a cover that has since moved away stays until it is removed
        // elsewhere. Repeating the call doubles no link, but RAddChild is dispatched again.
        foreach (var cover in Covers())
        {
            Context.AddChild(cover);
            cover.AddParent(Context);
        }
    }

    public bool IsCheckRay(CardGameElementBase element) => Covers().Contains(element);

    public void LogRayCastElement() =>
        DebugEx.Log($"射线检测 ID：{Context.ID} child:{string.Concat(Covers().Select(cover => $"{cover.ID}|"))}");

    /// <summary>
    /// Several boxes can touch the same cover, and a sweep may meet the element's own boxes, hence
    /// the filter and Distinct.
    /// </summary>
    private List<CardGameElementBase> Covers() =>
        [.. Context.GetBoxCollierSize().SelectMany(GetCheckedCards).Where(element => element != Context).Distinct()];
}

/// <summary>One collision box of an element, in the world.</summary>
public readonly record struct CardGameElementRaycastData(Vector3 Pos, Vector3 Size, Quaternion Orientation)
{
    public static CardGameElementRaycastData Of(CollisionBox box) =>
        new(box.Node.ToWorld(box.Center), box.Size, box.Node.Rotation);
}
