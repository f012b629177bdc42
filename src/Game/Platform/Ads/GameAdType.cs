namespace Veltrane.Game.Platform;

/// <summary>The advert placements. The numbers are saved, and key the advert tables.</summary>
public enum GameAdType
{
    non = 0,
    match_props = 1,
    endgame_ad = 2,
    motivationa_Video = 3,
    game_start = 4,
    game_win = 5,
    star_box = 6,
    stage_reward = 7,
    story_collect = 8,
    free_spin = 9,
    game_pass = 10,
    openCard = 11,
    pushCoin = 12,
    roulette = 13,
    InstallOverLevel = 14,
    InstallTurntable = 15,
    giftcardgrab = 16,
    MainAdReward = 17,
    AddCardAdReward = 18,
    MainAdDoubleReward = 19,
    FreeCoins = 20,
}
