using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>
/// What the automatic player knows about one effect, prop or panel. Every subclass is found by itself. A habit may only
/// go by what is on screen: never by a face that is down, or by the order of the deal pile.
/// </summary>
public abstract class PlayHabit
{
    public static IReadOnlyList<PlayHabit> All { get; } =
    [
        .. typeof(PlayHabit)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(PlayHabit)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (PlayHabit)Activator.CreateInstance(type)!),
    ];

    /// <summary>Cards and props that are worth a tap before any merge.</summary>
    public virtual IEnumerable<CardGameElementBase> FirstTaps() => [];

    /// <summary>Cards and props that are worth a tap when nothing merges, before a draw.</summary>
    public virtual IEnumerable<CardGameElementBase> LastTaps() => [];

    /// <summary>How much more a run that takes this card is worth. A plain card counts 10, and each that it uncovers 4.</summary>
    public virtual int Urgency(PokerTemplate card) => 0;

    /// <summary>Whether a card that fits is to be left on the field for now.</summary>
    public virtual bool Spares(PokerTemplate card) => false;

    /// <summary>Answers a panel or a guide that is in the way; false when it is none of this habit's.</summary>
    public virtual bool Answer(Player player) => false;
}

/// <summary>A panel that only offers to end the level is obeyed.</summary>
public sealed class DeadEndHabit : PlayHabit
{
    public override bool Answer(Player player)
    {
        if (!player.CanTap("EndButton"))
            return false;
        player.Tap("EndButton");
        player.WaitUntil(() => !BattleCenter.CurBattling, what: "the end button to end the level");
        return true;
    }
}
