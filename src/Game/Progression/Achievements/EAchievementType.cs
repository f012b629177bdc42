namespace Veltrane.Game.Progression.Achievements;

/// <summary>The achievements: each is the id of its table row and the key of its saved record.</summary>
public enum EAchievementType
{
    /// <summary>Cards merged.</summary>
    EAchievement1 = 1,

    /// <summary>Spades merged.</summary>
    EAchievement2 = 2,

    /// <summary>Hearts merged.</summary>
    EAchievement3 = 3,

    /// <summary>Jacks merged.</summary>
    EAchievement4 = 4,

    /// <summary>Kings merged.</summary>
    EAchievement5 = 5,

    /// <summary>Levels won for the first time.</summary>
    EAchievement6 = 6,

    /// <summary>Streak rewards earned.</summary>
    EAchievement7 = 7,

    /// <summary>Start boosters used.</summary>
    EAchievement8 = 8,

    /// <summary>Undos paid for.</summary>
    EAchievement9 = 9,

    /// <summary>Coins spent.</summary>
    EAchievement10 = 10,

    /// <summary>Lives spent.</summary>
    EAchievement11 = 11,

    /// <summary>Extra cards taken.</summary>
    EAchievement12 = 12,

    /// <summary>Jokers taken.</summary>
    EAchievement13 = 13,

    /// <summary>New stars won.</summary>
    EAchievement14 = 14,

    /// <summary>Purchases made.</summary>
    EAchievement15 = 15,

    /// <summary>Days played.</summary>
    EAchievement16 = 16,

    /// <summary>Sign-ins with the social account.</summary>
    EAchievement17 = 17,

    /// <summary>Bombs defused, and timed collectibles caught.</summary>
    EAchievement18 = 18,

    /// <summary>Seaweed cleared.</summary>
    EAchievement19 = 19,

    /// <summary>Pirates driven off.</summary>
    EAchievement20 = 20,
}
