namespace Veltrane.Game.Battle;

/// <summary>
/// What a level has taken at its start. It stays in the ledger until play opens, so that a level that is left during the
/// deal gives it back: at once when the player gives it up, and at the next start when the game was closed.
/// </summary>
public static class EntryDeposit
{
    private static OwedRewards? deposit;

    /// <summary>A level has been paid for, and play has yet to open.</summary>
    public static bool IsHeld => deposit != null;

    /// <summary>Runs the payment for a level, and holds whatever it takes.</summary>
    public static void Take(Action pay)
    {
        var balances = PlayerItemDataEntity.Current.ItemDataInfo;
        var before = balances.ToList();
        pay();
        deposit = OwedRewards.Owe(
            from item in before
            let taken = item.Value - balances[item.Key]
            where taken > 0
            select new GeneralItemData(item.Key, taken)
        );
    }

    /// <summary>Holds a booster that goes straight into the level.</summary>
    public static void Add(GeneralItemData booster) => (deposit ??= OwedRewards.Owe()).Add(booster);

    /// <summary>Coins that the start boosters earn during the deal go back with the price, since the boosters return.</summary>
    public static void Offset(int coins) => deposit?.Add(new GeneralItemData(commonRewardType.coin, -coins));

    /// <summary>Play has opened, and the level has its price.</summary>
    public static void Keep()
    {
        deposit?.Forfeit();
        deposit = null;
    }

    /// <summary>The level ends before it could be played.</summary>
    public static void Return()
    {
        deposit?.Settle();
        deposit = null;
    }
}
