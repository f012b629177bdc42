namespace Veltrane.Game.Battle;

/// <summary>Why a card was made.</summary>
public enum EPokerCreateType
{
    EConfigInit = 0,
    EAddCard = 1,
    ECombReward = 2,
    EContinuousWin = 3,
    ESkillCard = 4,
    EAddCardPackage = 5,
    KangarooGiftCard = 6,
}
