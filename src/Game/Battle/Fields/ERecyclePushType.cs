namespace Veltrane.Game.Battle;

/// <summary>How a card came onto the recycle pile.</summary>
public enum ERecyclePushType
{
    Deal = 0,
    Joker = 1,
    Reset = 2,
    Operation = 3,
    Recycle = 4,
    StorageTank = 5,
}
