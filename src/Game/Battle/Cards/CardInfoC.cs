namespace Veltrane.Game.Battle;

/// <summary>Every card that a level file or card pool can name.</summary>
[Form("cardInfo")]
public sealed class CardInfoC : Table<CardInfoC, FCardData>
{
    protected override string MissMessage(int id) => $"卡牌ID查找失败：{id}";
}

/// <summary>One card.</summary>
public sealed class FCardData
{
    public int id;
    public string name = "";

    /// <summary>The card's value; for a skill card, its skill id.</summary>
    public int value;
    public byte cardType;
    public string cardface = "";
    public string cardback = "";
}
