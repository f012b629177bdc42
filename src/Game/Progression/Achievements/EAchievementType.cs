namespace Veltrane.Game.Progression.Achievements;

/// <summary>The achievements: each is the id of its table row and the key of its saved record.</summary>
public enum EAchievementType
{
    EAchievement1 = 1,
    EAchievement2 = 2,
    EAchievement3 = 3,
    EAchievement4 = 4,
    EAchievement5 = 5,
    EAchievement6 = 6,
    EAchievement7 = 7,
    EAchievement8 = 8,
    EAchievement9 = 9,
    EAchievement10 = 10,
    EAchievement11 = 11,
    EAchievement12 = 12,
    EAchievement13 = 13,
    EAchievement14 = 14,
    EAchievement15 = 15,
    EAchievement16 = 16,
    EAchievement17 = 17,
    EAchievement18 = 18,
    EAchievement19 = 19,
    EAchievement20 = 20,
}
