namespace Veltrane.Game.Activities;

/// <summary>
/// The last board of every kind as the server sent it, corrected by what the player has scored since. It stays on the
/// device and is stored by the save pass after each change; <see cref="RankingController.RankData"/> is the one in use.
/// </summary>
public sealed partial class LocalRankingListDataEntity() : BaseLocalEntity(GameInterface.LocalRankingListDataEntity)
{
    private readonly Dictionary<ERankingType, RankingData> boards = [];
    private readonly Dictionary<ERankingType, RankUserInfo?> lastShown = [];

    public RankingData this[ERankingType type]
    {
        get => boards.GetValueOrDefault(type) ?? (boards[type] = new RankingData());
        set => boards[type] = value;
    }

    /// <summary>The player's row as the board's window last showed it, from which the next opening climbs.</summary>
    public RankUserInfo? LastShown(ERankingType type) => lastShown.GetValueOrDefault(type);

    public void SetLastShown(ERankingType type, RankUserInfo? row)
    {
        lastShown[type] = row;
        SaveToLocal();
    }

    /// <summary>The score that the device knows of, and the server may have missed.</summary>
    public int HeldScore(ERankingType type) =>
        type == ERankingType.OPEN_CARD
            ? PlayerItemManager.GetItemCount(commonRewardType.openCardGem)
            : this[type].self_rankinglist.num;

    /// <summary>Takes a reply of the server in place of the board of its kind, with the higher of the two scores.</summary>
    /// <param name="scored">What another record says that the player has scored.</param>
    /// <returns>The points that the server lacks.</returns>
    public int SetRankingData(ERankingType type, RankingData data, int scored = 0)
    {
        var known = data.self_rankinglist.num;
        var held = Math.Max(HeldScore(type), scored);
        this[type] = data;
        if (type == ERankingType.GEM)
            DebugEx.Log("服务返回 GemRankData.rankinglist_list.Count === {0}", data.rankinglist_list.Count);

        if (type is ERankingType.STAR or ERankingType.GEM && !data.HasRows())
        {
            Clean(type);
            EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
            return 0;
        }
        if (known < held)
        {
            data.self_rankinglist.num = held;
            data.OwnRow()?.num = held;
        }
        else if (type == ERankingType.OPEN_CARD)
        {
            PlayerItemManager.ResetItemCount(commonRewardType.openCardGem, known);
            TGATrackManager.ItemChangeDot((int)commonRewardType.openCardGem, known, Item_position.open_card_over_write);
        }
        data.RecalculateRankingData();
        if (type == ERankingType.OPEN_CARD)
            DebugEx.Log("排名 完成！");
        SaveToLocal();
        return Math.Max(0, held - known);
    }

    /// <summary>Forgets a board and all that belongs to its run. A board left over would hand its score to the next run.</summary>
    public void Clean(ERankingType type)
    {
        (this[type], lastShown[type]) = (new RankingData(), null);
        if (type == ERankingType.STAR)
        {
            NewStarRankOpenLevelCount = OpenStarCount = StarFirstGift = 0;
            StarRankAddStar = StarInitShow = false;
            PlayerDataEntity.Current.ClearStarRankBoxs();
        }
        else if (type == ERankingType.GEM)
        {
            GemNewStarRankOpenLevelCount = GemOpenStarCount = GemFirstGift = 0;
            GemStarRankAddStar = GemStarInitShow = false;
            PlayerDataEntity.Current.ClearGemRankBoxs();
        }
        SaveToLocal();
    }

    /// <summary>Takes the player's points off every board. They would be reported as points that the server has missed.</summary>
    public void ForgetScores()
    {
        lastShown.Clear();
        Claims.Clear();
        foreach (var board in boards.Values)
        {
            board.OwnRow()?.num = 0;
            board.self_rankinglist.num = 0;
            board.RecalculateRankingData();
        }
        SaveToLocal();
    }

    public void CleanStarData() => Clean(ERankingType.STAR);

    public void CleanGemData() => Clean(ERankingType.GEM);

    /// <summary>Does nothing before <see cref="BaseEntity.Init"/>, so that a record half read never replaces the stored one.</summary>
    public void SaveToLocal()
    {
        if (IsInit)
            SaveDataManager.Instance.SaveWithNextPass(this);
    }

    public void SetIsDraw()
    {
        RankingController.RankingRewardRequest(ERankingType.STAR);
        SaveToLocal();
    }

    public override BaseEntity? DeserializationData(string stored) =>
        TolvikTools.DeserializeBase64JsonToObject<LocalRankingListDataEntity>(stored);

    public override bool IsUpdateToServer() => false;

    protected override void OnInit() => DebugEx.Log("OnInit==");

    private void Store<T>(ref T member, T value)
    {
        member = value;
        SaveToLocal();
    }
}
