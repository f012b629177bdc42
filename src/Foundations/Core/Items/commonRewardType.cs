namespace Veltrane.Game.Core;

/// <summary>The item ids that the code names. Any other id with a row in the item table is an item too.</summary>
public enum commonRewardType
{
    /// <summary>Cash, in cents.</summary>
    dollar = 0,

    /// <summary>The King card booster.</summary>
    bigBossCard = 1001,
    goBackItem = 1002,
    Hurricane = 1003,
    ObstacleEraser = 1004,
    cardAdd1 = 1005,
    cardAdd3 = 1006,
    dice = 1007,
    coin = 1008,
    life = 1009,
    addCardItem = 1013,

    /// <summary>Unlimited-life time.</summary>
    liftTime = 1016,
    masterCard = 1018,
    star = 1019,
    shears = 1021,
    defuser = 1022,
    icePick = 1023,
    masterKey = 1024,
    gingerbreadMan = 1026,

    /// <summary>Starfish.</summary>
    haixing = 1027,

    /// <summary>Shells.</summary>
    beike = 1028,

    /// <summary>Octopuses.</summary>
    zhangyu = 1029,

    /// <summary>Gems.</summary>
    baoshi = 1030,

    /// <summary>Slot machine chips.</summary>
    chouma = 1031,
    boardDice = 1032,
    energy = 1034,
    vipValue = 1035,

    /// <summary>The coin-recovery perk, counted in half hours.</summary>
    coinRecover = 1036,
    freeTicket = 1037,
    freeBooster = 1038,
    diceCoupons = 1039,
    removeObstacles = 1040,

    /// <summary>Seabed-treasure tokens.</summary>
    haidibaozang = 1041,
    juice = 1042,
    rankGem = 1043,
    freeTicket2 = 1044,
    freeTicket1 = 1045,
    battleResultAddCoin1 = 1046,
    battleResultAddCoin2 = 1047,
    battleResultAddCoin3 = 1048,
    TurntableSpin = 1049,
    openCardCount = 1051,
    openCardGem = 1052,
    HurricaneTime15 = 1053,
    HurricaneTime30 = 1054,
    diceTime15 = 1055,
    diceTime30 = 1056,
    bigBossCardTime15 = 1057,
    bigBossCardTime30 = 1058,
    pushCoin = 1059,
    bingoball = 1061,
    linlinkCoupons = 1063,
    rouletteBall = 1064,
    linlinkSeekItem = 1065,
    linlinkRearrangeItem = 1066,
    WishingWheel = 1067,
    blindBoxCollect1 = 1068,
    blindBoxCollect2 = 1069,
    blindBoxCollect3 = 1070,
    blindBoxCollect4 = 1071,
    blindBoxCollect5 = 1072,
    BalloonItem = 1073,
    blindBox = 1074,
    BalloonScore = 1075,
    StorageTank = 1077,
    CollectCard = 1108,
    socialDiceCoupons = 1109,
    socialDiceFragment = 1110,

    /// <summary>The blind-box draw token.</summary>
    blindBoxBear = 1141,
    newJigsawpuzzleFragment = 1142,
    musket = 1215,
    addThreeCardItem = 3000,
    OceanPower = 3003,
}
