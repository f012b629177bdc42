namespace Veltrane.Game.Core;

/// <summary>The node layers that the game uses. They decide which camera draws a node and what can be hit.</summary>
public enum GameLayerType
{
    UI = 5,
    TopUI = 8,
    Balloon = 19,
    GuideCard = 25,
    CardTemplate = 26,
    HideLayer = 27,
    DropCard = 29,
    GroundLayer = 30,
    CardLayer = 31,
}
