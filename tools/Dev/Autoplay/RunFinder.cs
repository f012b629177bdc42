/*
 * Scores a possible first move by a depth-first search over the runs that could follow it. The
 * constructor takes one snapshot of the visible cards and their urgencies, so an instance holds
 * only while the table stays as it is. WorthOf sets the budget and Take recurses, with _taken as
 * the cards lifted on the current path. Take undoes its lifts on the way back, which leaves the
 * set ready for the next WorthOf.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Weighs a move by the best run of face-up cards that it starts.</summary>
internal sealed class RunFinder
{
    private const int CardWorth = 10;
    private const int UncoverWorth = 4;

    /// <summary>Nobody sees every order of twenty open cards.</summary>
    private const int RunsConsidered = 3000;

    private readonly List<PokerTemplate> _faceUp;
    private readonly Dictionary<PokerTemplate, int> _urgency;
    private readonly HashSet<CardGameElementBase> _taken = [];
    private int _patience;

    public RunFinder()
    {
        _faceUp =
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OfType<PokerTemplate>()
                .Where(card => card is { IsHide: false, IsDisplay: true, mergeCardData: not null })
                .Where(card =>
                    card.IsVisible() && card.Node.IsInViewPort() && !ScenePropsManager.Instance.CardState(card)
                ),
        ];
        _urgency = _faceUp.ToDictionary(card => card, card => PlayHabit.All.Sum(habit => habit.Urgency(card)));
    }

    public int WorthOf(PokerTemplate first)
    {
        _patience = RunsConsidered;
        return Take(first);
    }

    private int Take(PokerTemplate card)
    {
        // The budget counts calls of Take, not finished runs. Once it is spent, no deeper call
        // starts and the best found so far stands.
        _patience--;

        // A rope's second card lands on top, so the run goes on from that one.
        var partner = card.StageCardDataBase is { connectCardIds: [var id, ..] }
            ? _faceUp.Find(other => other.StageCardDataBase?.CardIndexID == id)
            : null;
        // The card is lifted before its partner, so an element under both scores 1 for the first
        // and 4 for the second.
        var worth = Lift(card) + (partner == null ? 0 : Lift(partner));
        var top = (partner ?? card).mergeCardData;
        var best = 0;
        foreach (var next in _faceUp)
        {
            if (_patience > 0 && !_taken.Contains(next) && IsFree(next) && MergeRule.Matches(top, next.mergeCardData))
                best = Math.Max(best, Take(next));
        }

        _taken.Remove(card);
        _taken.Remove(partner ?? card);
        return worth + best;
    }

    private int Lift(PokerTemplate card)
    {
        // The card has to be in _taken before IsFree looks at what lies below. With no urgency and
        // two elements below, one of them now free, the lift is worth 10 + 4 + 1 = 15.
        _taken.Add(card);
        return CardWorth
            + _urgency.GetValueOrDefault(card)
            + card.CardParents.Sum(below => IsFree(below) ? UncoverWorth : 1);
    }

    private bool IsFree(CardGameElementBase element) => element.CardChilds.TrueForAll(_taken.Contains);
}
