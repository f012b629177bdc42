using Newtonsoft.Json;

namespace Veltrane.Game.Data;

// The saved members. They are written in the order in which they stand here, so new ones go at the end.
public partial class PlayerDataEntity
{
    public int _isRateNowNew;

    /// <summary>Until when the home screen shows the subscription button.</summary>
    public DateTime ShowSubscriptionBtnTime { get; set; }

    /// <summary>How often the subscription panel was opened.</summary>
    public int OpenSubscription
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The piggy bank has yet to pop up on this login day.</summary>
    public bool LoginCheckStorage
    {
        get;
        set => Assign(ref field, value);
    }

    public List<int> LostRfmLv
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public RfmConfig RfmConfig
    {
        get;
        set => Replace(ref field, value);
    } = new();

    public int RfmLevel
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Levels finished since the in-level wheel was last offered.</summary>
    public int InstallTurntableStageLevel
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Levels finished since the campaign advert button was last taken.</summary>
    public int InstallStageLevel
    {
        get;
        set => Assign(ref field, value);
    }

    public int IsOpenPass
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>1 selects the second pass table for every later season.</summary>
    public int IsNewPassTabel
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Seconds left of the free ticket when the game last quit.</summary>
    public int ExitGameLifeTalentTimeSeconds
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The map level at the last login.</summary>
    public int LoginLevelId
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Login days in a row.</summary>
    public int LoginFinishCount
    {
        get;
        set => Assign(ref field, value);
    }

    public int OpenFreeTicketTip
    {
        get;
        set => Assign(ref field, value);
    }

    public List<int> OpenLittleStageReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The piggy-bank level bought, plus 1.</summary>
    public int StorageCoinBuyCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Purchases that wait for the server to verify them.</summary>
    public List<BuyVerificationInfo> VerificationInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<BuyVerificationInfo> VerificationSuccessInfo
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<BuyVerificationInfo> VerificationFailureInfo
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int OpenUserInfoCount
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>When the start-booster advert is offered again, in local time.</summary>
    public DateTime StartGameAvEndTime
    {
        get;
        set => Assign(ref field, value);
    } = Clock.LocalNow;

    public string? PlayerName
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>1 once the rating panel was shown.</summary>
    public int IsRateNowNew
    {
        get => _isRateNowNew;
        set => Update(ref _isRateNowNew, value);
    }

    /// <summary>All verified purchases, in US dollars.</summary>
    public float PayNum
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The dollar total that the payment milestones are taken against.</summary>
    public float PayrealNum
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Days with a login.</summary>
    public int LoginCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Runs in which the saved data became ready.</summary>
    public int LocalLoginCount
    {
        get;
        set => Update(ref field, value);
    }

    public bool UiConnectFbWeb
    {
        get;
        set => Update(ref field, value);
    }

    public bool UiCollectionEmail
    {
        get;
        set => Update(ref field, value);
    }

    public bool FBRewardPanel
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsPlayJackPotCard
    {
        get;
        set => Update(ref field, value);
    }

    public int payCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The level mark of the payers' deal compensation; -1 for a player who never paid.</summary>
    public int PayMaxStageId
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsLifeExchange
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The server's millisecond stamp of the previous login.</summary>
    public string? LastLoginTime
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>UTC millisecond stamp of the last run.</summary>
    public long LocalLoginTime
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>UTC millisecond stamp of the last change of the UTC day.</summary>
    public long CrossDayTime
    {
        get;
        set => Update(ref field, value);
    }

    public string? WithdrawalEmail
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Logins today.</summary>
    public int ToDayLiginCount
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsGetNoviceReward
    {
        get;
        set => Assign(ref field, value);
    }

    public DateTime NextGetTimingCoinTime
    {
        get;
        set => Assign(ref field, value);
    }

    public int StageRewardCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The wait for the timed coins was halved.</summary>
    public bool IsTriggerTimingCoinTime
    {
        get;
        set => Assign(ref field, value);
    }

    [JsonProperty(nameof(BattleDouble))]
    private int ChosenStake
    {
        get => Math.Max(field, 1);
        set => Update(ref field, value);
    } = 1;

    public int showWreckItemsCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Extra coins added to each collection.</summary>
    public int GetCoinDouble
    {
        get;
        set => Update(ref field, value);
    }

    public bool BoxGuideIsShow
    {
        get;
        set => Update(ref field, value);
    }

    public int BoxColloctCount
    {
        get;
        set => Update(ref field, value);
    }

    public bool CollectLastReward
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Chapters whose collection reward is pending.</summary>
    public List<int> CollectReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>Levels finished since the result panel's advert was last taken.</summary>
    public int StageLevel
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>UTC millisecond stamp of the last change of the local day.</summary>
    public long CrossDayLocalUtcTime
    {
        get;
        set => Update(ref field, value);
    }

    public List<int> StarRankBoxs
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The version that the offer check last saw.</summary>
    public string? LastVersion1
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The gift for an update stays due, over restarts, until its pop-up has opened.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public bool IsUpdateGiftDue
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The days away that have not been welcomed with a gift yet.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int UnwelcomedDays
    {
        get;
        set => Update(ref field, value);
    }

    public int PlaySlotCount
    {
        get;
        set => Assign(ref field, value);
    }

    public int PlaySlotCountGuide
    {
        get;
        set => Assign(ref field, value);
    }

    public List<int> IsGetFeedBackReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> GemRankBoxs
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int CombTaskCount
    {
        get;
        set => Assign(ref field, value);
    }

    public int TurntableActivityPlayCount
    {
        get;
        set => Update(ref field, value);
    }

    public int TurntableActivityPlayCountTemp
    {
        get;
        set => Update(ref field, value);
    }

    public int PayTurntable599AutoOpen2
    {
        get;
        set => Update(ref field, value);
    }

    public int RankTurntableturnCountRealTime
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The paid wheel is due to pop up.</summary>
    public bool IsLoginOpen
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsFeedLoginOpen
    {
        get;
        set => Update(ref field, value);
    }

    public List<GeneralItemData> FeedLoginRewards
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int FeedLoginRewardUserId
    {
        get;
        set => Update(ref field, value);
    }

    public int BingoPlayCount
    {
        get;
        set => Update(ref field, value);
    }

    public int BingoGetBallCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Dollar milestones already reported. The other "Dot" members do the same for their measure.</summary>
    public List<int> PayValueDot
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int WishingWheelReCall
    {
        get;
        set => Update(ref field, value);
    }

    public int WishingWheelTurntablePlayCount
    {
        get;
        set => Update(ref field, value);
    }

    public bool FansPageRewardIsGet
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsFBClick
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Start of the social activity, in milliseconds.</summary>
    public long FBOpenTiem
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>End of the social activity, in milliseconds.</summary>
    public long FBCloseTTiem
    {
        get;
        set => Update(ref field, value);
    }

    public string? FBActivityInfo
    {
        get;
        set => Update(ref field, value);
    }

    public bool FBActivityIsOpen
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Three-star wins on the first day.</summary>
    public int GetStarCount
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Coins spent on the first day.</summary>
    public int ConsumeGoldCoins
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>Streaks on the first day.</summary>
    public int GetStreak
    {
        get;
        set => Update(ref field, value);
    }

    public List<int> ConsumeGoldCoinsDot
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> TimeDot
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> StreakDot
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>"1" while the feedback activity is open.</summary>
    public string? IsFeedLoginOpenActivity
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>UTC millisecond stamp of the very first login.</summary>
    public long FirstLoginTime
    {
        get;
        set => Update(ref field, value);
    }

    public int WishingWheelDiscount
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<GameBehaviorType, int> GameBehaviorData
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> Add5Dot
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool Add5Dot5
    {
        get;
        set => Update(ref field, value);
    }

    public bool Add5Dot11
    {
        get;
        set => Update(ref field, value);
    }

    public bool JokerDot3
    {
        get;
        set => Update(ref field, value);
    }

    public bool JokerDot5
    {
        get;
        set => Update(ref field, value);
    }

    public bool JokerDot5AndECPM
    {
        get;
        set => Update(ref field, value);
    }

    public bool JokerDot5AndSatge50
    {
        get;
        set => Update(ref field, value);
    }

    public bool ShowBlindBoxGet
    {
        get;
        set => Update(ref field, value);
    }

    public List<MailBoxRewardInfo> MailBoxRewardInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<MailBoxNewInfo> MailBoxNewInfos
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The league level last shown.</summary>
    public int LeagueRanking
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The league level in the latest ranking reply.</summary>
    public int LeagueRankingNew
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<int, bool> ActivityAutoOpenEveryDay
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool ActivityAutoOpen
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<int, bool> ActivityAutoOpenEveryLogin
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool ActivityAutoOpenByCondition
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<int, bool> ActivityAutoOpenEveryLoginByCondition
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool ActivityAutoOpenByCondition1
    {
        get;
        set => Update(ref field, value);
    }

    public Dictionary<string, bool> ActivityAutoOpenEveryLoginByCondition1
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The wild-card booster's scripted first use is over.</summary>
    public bool IsUseKingReplaceCard
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The hurricane booster was used once.</summary>
    public bool IsUseChuiFengCard
    {
        get;
        set => Update(ref field, value);
    }

    public bool IsUseSkillDice
    {
        get;
        set => Update(ref field, value);
    }

    public List<int> TimeCoinCollectProps
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool OutOfResources
    {
        get;
        set => Update(ref field, value);
    }

    public long OpenBlindBoxBuyTime
    {
        get;
        set => Assign(ref field, value);
    }

    public bool MpaStarBoxIsShow
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>Activities whose introduction has popped up.</summary>
    public Dictionary<int, bool> IsEjectIntrodiction
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>By activity, when its opening reminder showed.</summary>
    public Dictionary<int, DateTime> OpenTime1
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>By activity, when its 24-hour reminder showed.</summary>
    public Dictionary<int, DateTime> OpenTime2
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>By activity, when its triple-stake reminder showed.</summary>
    public Dictionary<int, DateTime> OpenTime3
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool UiTimeCoinOpen
    {
        get;
        set => Assign(ref field, value);
    }

    public int ReceiveCanGetReason
    {
        get;
        set => Assign(ref field, value);
    }

    public Dictionary<int, List<int>> ActivityDailyReward
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> GetItem
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The final dice rank by the period's start time.</summary>
    public Dictionary<long, int> HistoricalRanking
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public Dictionary<long, int> TurnablehistoricalRanking
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public Dictionary<long, int> SlothistoricalRanking
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The coins for connecting a first social account have been paid.</summary>
    public bool IsConnectionRewarded
    {
        get;
        set => Assign(ref field, value);
    }
}
