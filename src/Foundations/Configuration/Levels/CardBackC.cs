namespace Veltrane.Game.Configuration;

/// <summary>The card backs.</summary>
[Form("CardBack")]
public sealed class CardBackC : Table<CardBackC, FCardBackData>
{
    public static Dictionary<int, FCardBackData> GetCardItems() => Infos;

    /// <summary>The back's template for the player's current bet level.</summary>
    public static string CardBackFileName(FCardBackData info) =>
        CurrentPlayer.BetLevel switch
        {
            3 => info.cardback3,
            2 => info.cardback2,
            _ => info.cardback,
        };

    protected override string MissMessage(int id) => $"卡背ID查找失败：{id}";
}

/// <summary>One back, with a template for each bet level.</summary>
public sealed class FCardBackData
{
    public int id;
    public string name = "";
    public string cardback = "";
    public string cardback2 = "";
    public string cardback3 = "";
    public string turnEffect = "";
    public string turnSound = "";
    public int guidId;
}
