namespace Veltrane.Game.Battle;

/// <summary>How a merged card counts in a run. The values number the strip's icons.</summary>
public enum ComboColour
{
    Wild = 0,
    Black = 1,
    Red = 2,
}

/// <summary>The colours of a run, and the rule that a run of one colour pays double.</summary>
public static class ComboColours
{
    /// <summary>Null for anything but a playing card.</summary>
    public static ComboColour? Of(CardTemplate? card) =>
        card switch
        {
            PokerTemplate { cardType: ECardType_new.mergeCard } => ComboColour.Wild,
            PokerTemplate { mergeCardData: { } face } => (int)face.CardSuit % 2 == 1
                ? ComboColour.Red
                : ComboColour.Black,
            _ => null,
        };

    public static IEnumerable<ComboColour> OfLatestSteps(int count) =>
        Enumerable.Range(1, count).Select(back => Of(BattleComboReward.GetComboInfo(back)?.card)).OfType<ComboColour>();

    /// <summary>Wild cards go with either colour.</summary>
    public static bool IsOneColour(IEnumerable<ComboColour> run)
    {
        var colours = run.ToHashSet();
        return colours.Count > 0 && !(colours.Contains(ComboColour.Red) && colours.Contains(ComboColour.Black));
    }
}
