namespace Veltrane.Game.Battle;

/// <summary>The props that can stand in a level. Level files store these values.</summary>
public enum ScenePropsType
{
    Non = 0,
    GameBox = 1,
    ColorBanner = 2,
    Butterfly = 3,
    Pumpkin = 4,
    Collect1 = 5,
    Collect2 = 6,
    Collect3 = 7,
    Mermaid = 8,
    BlindBox = 9,
    ShuZiSuo = 10,
    PaiHe = 11,
    GoHome = 12,
    AreaLock = 13,
    MoveUpBoard = 14,
}
