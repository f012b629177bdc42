namespace Veltrane.Game.Platform;

/// <summary>How a user property is written.</summary>
public enum ETGAUserSetType
{
    set,
    add,
    setOnce,
}

/// <summary>How a level ended.</summary>
public enum EEnd_type
{
    settingExit = 1,
    noCardExit = 2,
    winExit = 3,
    stepBombExit = 4,
}

/// <summary>What led the player to the free coins.</summary>
public enum EOpen_source_coins
{
    homePanel = 1,
    bigBossCard = 2001,
    goBackItem = 2002,
    addCardItem = 2003,
    ObstacleEraser = 3001,
    Hurricane = 3002,
    OceanPower = 3003,
}

/// <summary>What the free coins cost.</summary>
public enum EAdd_coins_cost_type
{
    free = 1,
    rv = 2,
}

/// <summary>The screen from which a level's start panel was opened.</summary>
public enum EPageType
{
    homePanel = 1,
    lifeFullPanel = 2,
    withDrawPanel = 3,
    taskPanel = 4,
    starBoxPanel = 5,
    gameEnd = 6,
}
