using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>The start boxes: while the player has free time, each map level opens with a gift, once in a run.</summary>
[Activity(EGameActivitType.CardGameStartActivity)]
public sealed class CardGameStartActivitySystem : BaseGameActivitySystem<CardGameStartActivityData>, ILevelOpener
{
    private const int CoinsPerStep = 100;

    private Action? GameStarUIOver;

    public override ActivityTheme Theme { get; } =
        new("START_BOXES_NAME", "StartBoxes/entrance", Tone.Green)
        {
            Poster = "StartBoxes/santa",
            PitchKey = "START_BOXES_PITCH",
            Music = "bgm_startBoxes",
        };

    public FActivityCardGameStartData FActivityCardGameStartData { get; private set; } = null!;

    /// <summary>Nobody is sold more time than the run has left.</summary>
    public bool IsTimeOnSale => GetCountDownTime() >= TimeSpan.FromMinutes(FActivityCardGameStartData.Purchase.Num);

    private static DateTime Now => NetTimeTool.Instance.GetNetTime();

    public override void Init(int activityId)
    {
        FActivityCardGameStartData = ActivityCardGameStartC.GetDataByActivityID(activityId)
            is { activityPanelName: not "" } row
            ? row
            : throw new FormatException($"Activity {activityId} has no row of start boxes that names a panel.");
        base.Init(activityId);
    }

    public override bool IsHaveRed() => false;

    /// <summary>Once a day, a player whose free time is over is shown how to get more.</summary>
    public override void HomeEntranceShow()
    {
        if (
            !NoviceGuideManager.Instance.CheckGuideIdFinish((EGuideID)FGameActivityData.guidId)
            || Record is not { EveryAutoViewNum: < 1 } record
            || GetRemainingGameTime() > TimeSpan.Zero
            || !IsTimeOnSale
        )
            return;
        record.EveryAutoViewNum++;
        record.SetChange();
        OpenPanelMangr.OpenActivityPane(FGameActivityData.activityPanelName, ActivityId);
    }

    public override void StageCommonTGA(Dictionary<string, object?> tGaInfo)
    {
        if (CheckOpen())
            tGaInfo[$"santa_status{ActivityId}"] = GetRemainingGameTime() > TimeSpan.Zero ? 1 : 0;
    }

    /// <summary>Negative once the free time is over.</summary>
    public TimeSpan GetRemainingGameTime() => Record?.RemainingGameTime - Now ?? TimeSpan.Zero;

    public bool StartGame(Action done)
    {
        var level = GameDataCenter.GameStageLevelID;
        if (
            GameDataCenter.GameMode != EGameMode.Normal
            || Record is not { } record
            || record.CompleteLevelId.Contains(level)
            || GetRemainingGameTime() < TimeSpan.Zero
        )
            return false;
        GameStarUIOver = done;
        UIManager.Instance.AddUI(
            FActivityCardGameStartData.activityPanelName,
            panel => OpenPanelMangr.LoadUiWindow(panel, [ActivityId]),
            refused: CloseStartGameUI
        );
        return true;
    }

    /// <summary>Lets the waiting level go on.</summary>
    public void CloseStartGameUI()
    {
        var resume = GameStarUIOver;
        GameStarUIOver = null;
        resume?.Invoke();
    }

    /// <summary>Draws a box, the only one that this level gives in this run.</summary>
    public List<GeneralItemData> TakeBox()
    {
        Record!.CompleteLevelId.Add(GameDataCenter.GameStageLevelID);
        Record.SetChange();
        return GetRewardList();
    }

    /// <summary>Draws what a box holds: coins, a helper and a start booster that helps in this level, as far as the row lists any.</summary>
    public List<GeneralItemData> GetRewardList()
    {
        var row = FActivityCardGameStartData;
        List<GeneralItemData> rewards = [];
        if (NumbersIn(row.colin) is [var least, var most, ..])
            rewards.Add(new(commonRewardType.coin, Rng.Range(least, most + 1) * CoinsPerStep));
        if (row.Prop is not [] && Rng.Pick(row.Prop) is var prop)
            rewards.Add(new(prop.Id, prop.Num));
        if (Array.FindAll(NumbersIn(row.startProp), BoosterOffer.Helps) is [_, ..] boosters)
            rewards.Add(new(Rng.Pick(boosters), 1));
        return rewards;
    }

    protected override void StartRun(CardGameStartActivityData record)
    {
        record.RemainingGameTime = Now.AddMinutes(FActivityCardGameStartData.freeTime + record.LateMinutes);
        record.LateMinutes = 0;
    }

    private static int[] NumbersIn(string text) =>
        Array.ConvertAll(text.Split(';', StringSplitOptions.RemoveEmptyEntries), int.Parse);
}
