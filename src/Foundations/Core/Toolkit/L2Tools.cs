namespace Veltrane.Game.Core;

/// <summary>Moves whole node trees between layers, and names cards for the log.</summary>
public static class L2Tools
{
    public static void ChangeGameObjectLayer(Node? root, int layer) => root.Alive()?.SetLayerDeep(layer);

    public static void ChangeGameObjectLayer(Node? root, GameLayerType layer) =>
        ChangeGameObjectLayer(root, (int)layer);

    /// <summary>A card's rank and suit sign, such as "7♥".</summary>
    public static string GetPokerInfo(Enum suit, int value) =>
        Convert.ToInt32(suit) switch
        {
            1 => $"{value}♦",
            2 => $"{value}♠",
            3 => $"{value}♥",
            4 => $"{value}♣",
            _ => $"花色{suit}, 面值{value}",
        };
}
