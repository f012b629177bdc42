namespace Veltrane.Game.Battle;

/// <summary>A reward that the HUD pays for a streak: coins, or cards for the deal pile.</summary>
public sealed class ComboReward : EventArgs
{
    public const int CoinType = 1;
    public const int CardType = 2;

    /// <summary>The card id of a plain reward card.</summary>
    public const int PlainCard = 2015;

    public ComboReward() { }

    public ComboReward(Vector3 originPos, int cardID, int count) =>
        (OriginPos, CardID, Count) = (originPos, cardID, count);

    public int SolitaireTaskRewardID { get; set; }

    /// <summary>The move of the level's history at which it was paid.</summary>
    public int ComboIndex { get; set; }
    public int ComboCount { get; set; }
    public int ComboRewardType { get; set; }
    public int Coin { get; set; }
    public int starScore { get; set; }
    public int CardID { get; }
    public int Count { get; }

    /// <summary>Where the cards appear.</summary>
    public Vector3 OriginPos { get; }

    /// <summary>The cards that were made for it, so that an undo can take them back.</summary>
    public List<CardTemplate> AddCards { get; } = [];
}
