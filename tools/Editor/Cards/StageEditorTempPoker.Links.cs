/*
 * Joins placement cards in pairs. Tie and Untie change connectCards on both cards and then call
 * ConnectRefresh, which updates each card's record, its red point and the rope node that the two
 * share. A relation sets only the line, the partner and the point of the card it is called on, and
 * leaves the record alone. Either kind of link keeps the point visible, so removing one checks for
 * the other first.
 */
namespace Veltrane.Editor;

// The two ways in which a card is joined to another: a rope, which is played, and a relation, which is only recorded.
public sealed partial class StageEditorTempPoker
{
    private const float RopeWidth = 0.2f;

    public readonly List<StageEditorTempPoker> connectCards = [];

    /// <summary>The rope's picture, which both of its cards share.</summary>
    public Node? connectLine { get; private set; }

    public RelationLine? line { get; private set; }

    public StageEditorTempPoker? otherPuke { get; private set; }

    public bool bHaveRelation => line != null;

    public Node? pointSpriteGo { get; private set; }

    public void SetRelation(RelationLine relation, StageEditorTempPoker partner)
    {
        (line, otherPuke) = (relation, partner);
        ShowRelationLinePoint(true);
    }

    public void SetUnRelation()
    {
        (line, otherPuke) = (null, null);
        ShowRelationLinePoint(connectCards.Count > 0);
    }

    public void ShowRelationLinePoint(bool show)
    {
        if (show)
            pointSpriteGo ??= InstantiatePointPrefab();
        else
        {
            pointSpriteGo?.DestroyNow();
            pointSpriteGo = null;
        }
    }

    /// <summary>Ties a rope, in place of any that either card had.</summary>
    /// <param name="init">The records name each other already.</param>
    public void Tie(StageEditorTempPoker partner, bool init = false)
    {
        // While loading, the ids are in the records already, so nothing is untied or rewritten.
        // Otherwise both cards drop their old ropes first, because later steps look only at the
        // first partner.
        if (!init)
        {
            Untie();
            partner.Untie();
        }
        connectCards.Add(partner);
        partner.connectCards.Add(this);
        ConnectRefresh(partner, Add: true, init);
    }

    public void Untie()
    {
        // The loop removes entries from connectCards, so it walks over a copy.
        foreach (var partner in connectCards.ToList())
        {
            connectCards.Remove(partner);
            partner.connectCards.Remove(this);
            // Both lists must have shrunk by now: ConnectRefresh saves the ids from them, and
            // drops the rope only for a card that has no partner left.
            ConnectRefresh(partner, Add: false, init: false);
        }
        // This also clears ids in the record for which no rope was tied.
        dataBase.connectCardIds.Clear();
    }

    /// <summary>Draws or removes the rope to a partner that has been put into, or taken out of, <see cref="connectCards"/>.</summary>
    public void ConnectRefresh(StageEditorTempPoker? partner, bool Add, bool init)
    {
        foreach (var card in new[] { this, partner }.OfType<StageEditorTempPoker>())
        {
            if (!init)
                card.SaveConnectData();
            card.ShowRelationLinePoint(Add || card.bHaveRelation);
            if (Add || card.connectCards.Count > 0)
                continue;
            card.connectLine?.DestroyNow();
            // Both cards refer to the same node, so each has to let go of it.
            card.connectLine = null;
        }
        if (Add && partner != null)
            CreateLine(partner, LineName(partner));
    }

    public void SaveConnectData()
    {
        dataBase.CardIndexID = CardIndexID;
        dataBase.connectCardIds.Clear();
        // Partners that are no longer alive are left out, so the record doesn't name a deleted
        // card.
        dataBase.connectCardIds.AddRange(
            connectCards.Where(partner => partner.IsAlive()).Select(partner => partner.CardIndexID)
        );
    }

    public void CreateLine(StageEditorTempPoker partner, string name)
    {
        // The name is the same from either end, so a second call for the same pair stops here and
        // the rope isn't drawn twice.
        if (partner.connectLine?.Name == name)
            return;
        var rope = new SpriteRenderer
        {
            Size = Vector2.One,
            Color = Palette.Wood,
            SortOrder = StagePukeContent.SortOrderOf(LayerID) + 1,
        };
        partner.connectLine = connectLine = Node.Parent.AddChild(name).With(rope);
        StretchLine(partner);
    }

    /// <summary>Moves the rope to the number that the card's new name gives.</summary>
    public void ChangeConnectData()
    {
        // CardIndexID is read from the node's name, so the card must be renamed before this call.
        dataBase.CardIndexID = CardIndexID;
        if (connectCards is not [var partner, ..])
            return;
        // A single id in the partner's record is taken to be this card's and is overwritten in
        // place. With none or several there is no telling which to replace, so the rope is cut.
        if (partner.IsAlive() && partner.dataBase.connectCardIds.Count == 1)
        {
            partner.dataBase.connectCardIds[0] = CardIndexID;
            connectLine?.Name = LineName(partner);
        }
        else
            Untie();
    }

    private Node InstantiatePointPrefab()
    {
        var point = Node.AddChild("Point")
            .With(
                new SpriteRenderer("Kit/Circle", SortOrderDefine.CardTweenSortOderIndex)
                {
                    Size = new(0.3f),
                    Color = Guides.Red,
                }
            );
        point.LocalPosition = new(0, 0, -0.1f);
        return point;
    }

    private string LineName(StageEditorTempPoker partner) =>
        $"Line {Math.Min(CardIndexID, partner.CardIndexID)} - {Math.Max(CardIndexID, partner.CardIndexID)}";

    /// <summary>
    /// The rope lies midway between the cards, turned along the span. Its sprite is one unit in
    /// size, so the scale is the length: 3 across and 4 up give 5.
    /// </summary>
    private void StretchLine(StageEditorTempPoker partner)
    {
        var span = (partner.Node.Position - Node.Position).XY();
        connectLine?.Position = (Node.Position + partner.Node.Position) / 2;
        connectLine?.Turned(Geometry.AngleOf(span)).LocalScale = new(span.Length(), RopeWidth, RopeWidth);
    }
}
