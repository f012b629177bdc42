using Veltrane.Game.Battle;

namespace Veltrane.Dev.Campaign;

/// <summary>What the task of a challenge needs on its field.</summary>
internal static class TaskFeatures
{
    private const int AnyRank = -1;
    private const float RoomBetweenCreatures = 2;

    private static readonly ScenePropsType[] Kinds =
    [
        ScenePropsType.Collect1,
        ScenePropsType.Collect2,
        ScenePropsType.Collect3,
    ];

    /// <summary>From the middle of a card to where a creature peeps out from under it.</summary>
    private static readonly Vector2[] Peeps = [new(0, 0.78f), new(-0.72f, 0.2f), new(0.72f, 0.2f)];

    /// <summary>Creatures under the deepest cards. The level ends with the last of them, which saves some draws.</summary>
    public static Feature Creatures(int count) =>
        new("Creatures", Family.Gift, Cost: -2f, draft => Hide(draft, count) ? 1 : 0);

    /// <summary>Lays the faces that a task names among the open cards. A task of colours only gets spare draws.</summary>
    public static Feature Chain(ChallengeTaskData task) =>
        new("Chain", Family.Obstacle, Cost: 1f + task.Content.Count, draft => LayOut(draft, task) ? 1 : 0);

    private static bool Hide(Draft draft, int count)
    {
        var (cards, props) = (draft.Level.OpreationCardDatas, draft.Level.ScenePropsData);
        var depth = cards.Max(Field.Depth) + 1;
        var firstKind = draft.Dice.Roll(0, Kinds.Length - 1);
        var places = draft
            .Dice.Shuffled(cards.Where(card => card.Depth() > 0))
            .OrderBy(card => cards.Exists(card.Covers))
            .SelectMany(card => Peeps.Select(peep => card.Place() + peep))
            .Where(place => IsInSight(cards, place));
        foreach (var place in places)
        {
            if (
                props.Count < count
                && props.TrueForAll(other => Vector2.Distance(other.Pos.AsVector2(), place) > RoomBetweenCreatures)
            )
            {
                var kind = Kinds[(firstKind + props.Count) % Kinds.Length];
                draft.Add(kind, null, new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2), depth));
            }
        }
        return props.Count == count;
    }

    /// <summary>No card lies on the creature's head, and all of it is on the board.</summary>
    private static bool IsInSight(List<OCardData> cards, Vector2 place)
    {
        var head = new CardOutline(place + new Vector2(0, 0.3f), 0, new(0.3f));
        return new CardOutline(place, 0, CollectElement.Size).Corners.All(CardOutline.FreeArea.Contains)
            && cards.TrueForAll(card => CardOutline.Of(card).Overlap(head) <= 0);
    }

    private static bool LayOut(Draft draft, ChallengeTaskData task)
    {
        const int OpenBesides = 3;
        var faces = task.Content.FindAll(face => face.value != AnyRank);
        var cards = draft.Level.OpreationCardDatas;

        // Those that hold up the fewest others, since they must wait for their turn.
        var open = draft
            .Dice.Shuffled(cards.Where(card => card.Depth() == 0))
            .OrderBy(card => cards.Count(card.Covers))
            .ToList();
        foreach (var (card, face) in open.Zip(faces))
        {
            (card.CardID, card.IsOpen) = (ECardType.Poker, true);
            card.PokerData = new() { Suit = (EPokerSuit)face.suit, Order = face.value };
        }
        return open.Count >= faces.Count + OpenBesides;
    }
}
