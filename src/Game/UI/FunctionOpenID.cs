namespace Veltrane.Game.UI;

/// <summary>The features that unlock with progress: ids of the unlock table, and values kept in the save.</summary>
public enum FunctionOpenID
{
    EveryDayTask = 1,
    StarBox = 2,
    Pass = 3,
    MotivationalVideo = 4,
    Ranking = 5,
    BtnEndGame = 6,
    BtnSkillAddCard = 7,
    BtnBack = 8,
    BtnSkillJoker = 9,
    UICombleArea = 10,
    BtnSettings = 11,
    BtnAchievement = 13,
    H5MiniGame = 14,
    TimingCoin = 15,
    VipMocel = 16,
    StageStarBox = 17,
    TaskChalleng = 18,
    BattleDouble = 19,
    PayTurntable = 20,
    MasterCollection = 21,
    Subscription = 22,
}
