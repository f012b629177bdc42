namespace Veltrane.Game.Activities.OpenCard;

/// <summary>What one turned card has brought. All of it is credited or owed already; the window only shows it.</summary>
/// <param name="Bonus">The round's bonus, when the card was its last.</param>
public sealed record OpenCardTurn(FCardReward Card, OwedRewards Prize, GemGain Found, GemGain? Bonus)
{
    public void Settle()
    {
        Prize.Settle();
        foreach (var (_, prize) in Found.Boxes.Concat(Bonus?.Boxes ?? []))
            prize.Settle();
    }
}

/// <summary>Some gems, the total that they make, and the boxes that this total has reached.</summary>
public sealed record GemGain(int Gems, int Total, List<(int Box, OwedRewards Prize)> Boxes);
