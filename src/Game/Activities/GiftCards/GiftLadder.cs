namespace Veltrane.Game.Activities.GiftCards;

public enum GiftCardGrabStateType
{
    /// <summary>Between two climbs.</summary>
    Main = -1,
    Free,
    Pay,
}

/// <summary>A won level, which is saved already and still to be shown.</summary>
/// <param name="Decoys">What the other cards show.</param>
/// <param name="Payout">All the gifts, when this was the last level.</param>
public sealed record GrabWin(GeneralItemData Prize, List<GeneralItemData> Decoys, OwedRewards? Payout);

/// <summary>
/// The rules of a climb. A level's outcome is settled before its cards are dealt, and the tapped card only reveals it.
/// Each operation leaves the record in a state from which the climb can go on after a restart.
/// </summary>
public sealed partial class GiftLadder(GiftCardGrabActivityData record, GiftCardGrabInfo info)
{
    public const int Cards = 4;
    public const int failItemId = 1076;
    public const int Loss = -1;
    public const int NoCard = -1;
    private const int Coin = (int)commonRewardType.coin;

    public GiftCardGrabData Run => record.data;

    public GiftCardGrabStateType State => (GiftCardGrabStateType)Run.curState;

    public int levelCount =>
        State == GiftCardGrabStateType.Free
            ? GiftCardGrabActivity_FreeC.DataDic.Count
            : GiftCardGrabActivity_PayC.DataDic.Count;

    /// <summary>A loss has been shown, and neither continued nor given up.</summary>
    public bool IsHalted => Run is { curResult: Loss, losePos: not NoCard };

    public bool CanCashOut => Run.curLevel >= info.CanGiveUp[Mode] && !IsHalted;

    public bool IsAtStart => Run is { curLevel: 1, losePos: NoCard };

    public TimeSpan FreeWait =>
        Cooldown.Left(
            record.lastEndTimeForFree,
            Clock.LocalNow,
            TimeSpan.FromHours(record.FreeTime),
            end => record.lastEndTimeForFree = end
        );

    /// <summary>It grows with the gifts at stake and the wins in a row, and falls with what continuing has come to cost.</summary>
    public float LoseChance
    {
        get
        {
            var terms = record.fristEnter ? info.FirstFunc : info.NormalFunc;
            return (Run.totalValue - GetNeedCoin()) / terms[0] / terms[1] + terms[2] * Run.WinNum;
        }
    }

    private int Mode => State == GiftCardGrabStateType.Free ? 0 : 1;

    /// <summary>The item of a prize, with a count that is drawn anew each time.</summary>
    public static GeneralItemData GetItemData(int ResultId)
    {
        if (ResultId == failItemId)
            return new(failItemId, 0);
        var row = GiftCardGrabActivity_RewardC.Infos[ResultId];
        return new(row.reward, Rng.Range(row.Num.Min, row.Num.Max));
    }

    public GeneralItemData GrandPrize(GiftCardGrabStateType mode) => GetItemData(info.WinUp[(int)mode]);

    public bool GetIsSuperByLevel(int level) => RowOf(level)?.rewardType == 1;

    /// <summary>The levels to the next super level, or else past the top.</summary>
    public int GetSuperNeedLevel() =>
        Enumerable.Range(Run.curLevel, levelCount - Run.curLevel + 1).TakeWhile(at => !GetIsSuperByLevel(at)).Count();

    /// <summary>The price of continuing, which doubles with each loss of the climb.</summary>
    public int GetNeedCoin() => Run.loseCount < 1 ? 0 : info.LoseCoin[Mode] << (Run.loseCount - 1);

    public bool TryStartFree()
    {
        if (State != GiftCardGrabStateType.Main || FreeWait > TimeSpan.Zero)
            return false;
        changeState(GiftCardGrabStateType.Free);
        return true;
    }

    /// <summary>Starts a climb that has been bought, if there is one.</summary>
    public bool TryStartPaid()
    {
        if (State != GiftCardGrabStateType.Main || record.ClimbsBought < 1)
            return false;
        record.ClimbsBought--;
        changeState(GiftCardGrabStateType.Pay);
        return true;
    }

    /// <summary>For a video that has been watched to its end.</summary>
    public void ShortenWait()
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.grab_rv_click, new() { [""] = record.grab_rv_click_time });
        record.grab_rv_click_time++;
        record.lastEndTimeForFree = record.lastEndTimeForFree.AddHours(-info.AdTime);
        record.SaveData();
    }

    /// <summary>Settles the current level. A super level is never lost.</summary>
    public void ResetCurLevelData()
    {
        (Run.losePos, Run.isSuper) = (NoCard, GetIsSuperByLevel(Run.curLevel));
        Run.curResult = Rng.Value < LoseChance && !Run.isSuper ? Loss : GetRandomResultId();
        record.SaveData();
    }

    /// <summary>Takes the level's prize and moves up. At the top the gifts are owed and the climb ends.</summary>
    public GrabWin Win()
    {
        var (prize, decoys) = (GetItemData(Run.curResult), GetOtherRewardInfo());
        Run.totalValue += GiftCardGrabActivity_RewardC.Infos[Run.curResult].value;
        Run.WinNum++;
        if (Run.curGifts.Find(gift => gift.Id == prize.Id) is { } same)
            same.Num += prize.Num;
        else
            Run.curGifts.Add(new(prize.Id, prize.Num));

        if (Run.curLevel >= levelCount)
        {
            ReportSuccess();
            return new(prize, decoys, PayOut());
        }
        Run.curLevel++;
        ResetCurLevelData();
        return new(prize, decoys, Payout: null);
    }

    /// <returns>False when the level was lost before and not continued, which ends the climb with nothing.</returns>
    public bool Lose(int card)
    {
        Run.WinNum = 0;
        Run.loseCount++;
        record.SaveData();
        if (Run.losePos != NoCard)
        {
            LeaveGame();
            return false;
        }
        Run.losePos = card;
        return true;
    }

    /// <summary>Buys a sure win of the lost level. It takes more coins than the price.</summary>
    public bool TryContinue()
    {
        var price = GetNeedCoin();
        if (PlayerItemManager.GetItemCount(Coin) <= price)
            return false;
        PlayerItemManager.SetChangeItemCount(Coin, -price);
        TGATrackManager.ItemChangeDot(Coin, -price, Item_position.GiftCardGrab);
        Run.curResult = GetRandomResultId();
        record.SaveData();
        return true;
    }

    public void GiveUp()
    {
        ReportGivingUp();
        LeaveGame();
    }

    public OwedRewards CashOut()
    {
        ReportCashOut();
        return PayOut();
    }

    private OwedRewards PayOut()
    {
        var gifts = OwedRewards.Owe(Run.curGifts);
        Run.curGifts.ForEach(gift => TGATrackManager.ItemChangeDot(gift.Id, gift.Num, Item_position.GiftCardGrab));
        LeaveGame();
        return gifts;
    }

    private void LeaveGame()
    {
        record.fristEnter = false;
        changeState(GiftCardGrabStateType.Main);
    }

    private void changeState(GiftCardGrabStateType state)
    {
        if (State == GiftCardGrabStateType.Free)
            record.ResetFreeTime();
        record.data = new GiftCardGrabData { curState = (int)state };
        record.SaveData();
        if (state != GiftCardGrabStateType.Main)
            TGATrackManager.TGATrackEvent($"{ReportPrefix}_times");
    }

    private LadderLevelRow? RowOf(int level) =>
        State switch
        {
            GiftCardGrabStateType.Free => GiftCardGrabActivity_FreeC.GetDataByID(level),
            GiftCardGrabStateType.Pay => GiftCardGrabActivity_PayC.GetDataByID(level),
            _ => null,
        };

    private int GetRandomResultId()
    {
        var id = RandomData.DrawByRange(RowOf(Run.curLevel)?.RewardPro ?? [])?.Id ?? Loss;
        if (id <= 0)
            DebugEx.LogError("随机算法有误 {0}", id);
        return id;
    }

    private List<int> GetOtherResultIds(int useId)
    {
        List<int> ids =
        [
            .. RowOf(Run.curLevel)!.RewardPro.Where(band => band.Pro > 0 && band.Id != useId).Select(band => band.Id),
        ];
        Rng.Shuffle(ids);
        return ids;
    }

    /// <summary>A level with too few other prizes repeats the one that was won.</summary>
    private List<GeneralItemData> GetOtherRewardInfo()
    {
        int[] ids =
        [
            .. GetOtherResultIds(Run.curResult).Concat(Enumerable.Repeat(Run.curResult, Cards)).Take(Cards - 1),
        ];
        if (Run.curLevel == levelCount)
            ids[1] = info.WinUp[Mode];
        if (Run is { losePos: NoCard, isSuper: false })
            ids[2] = failItemId;
        Rng.Shuffle(ids);
        return [.. ids.Select(GetItemData)];
    }
}
