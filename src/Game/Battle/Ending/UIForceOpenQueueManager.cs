using static Veltrane.Game.Battle.pkUIStartGamePanel;

namespace Veltrane.Game.Battle;

/// <summary>
/// The steps that follow a level, in order. An instant step goes on by itself; a panel or an advert calls
/// <see cref="GoNext"/> when it is done; the result screen is always last and calls nothing.
/// </summary>
public static class UIForceOpenQueueManager
{
    private static readonly Queue<ForceOpenQueueData> mUIForceQueue = [];

    /// <summary>The kinds of step. The first three are also the kinds of result.</summary>
    public enum ForceType
    {
        winEffect = 0,
        GameWinAndChallengeFailed = 1,
        loseEffect = 2,
        commonRewardPanel = 3,
        taskPanel = 4,
        srartGamePanel = 5,
        retryGamePanel = 6,
        showRV = 7,
        showInter = 8,
        action = 9,
        audio = 10,
        ContinuousWin = 11,
    }

    public static void AddUIEnQueue(ForceType forceType, Action? action = null, params object?[] paramValue) =>
        mUIForceQueue.Enqueue(new(forceType, action, paramValue));

    public static ForceOpenQueueData RemoveUIDeQueue() => mUIForceQueue.Dequeue();

    /// <summary>Carries out the next step. One that fails is lost, and the queue waits for the next call.</summary>
    public static void GoNext()
    {
        if (mUIForceQueue.Count == 0)
        {
            DebugEx.Log("全部完成");
            return;
        }

        try
        {
            CarryOut(RemoveUIDeQueue());
        }
        catch (Exception failure)
        {
            DebugEx.LogError("数据出错 {0}", failure);
            Log.Fault(failure);
        }
    }

    private static void CarryOut(ForceOpenQueueData step)
    {
        switch (step.forceType)
        {
            case ForceType.winEffect or ForceType.GameWinAndChallengeFailed or ForceType.loseEffect:
                OpenPanelMangr.OpenStorageCoin(step.forceType);
                break;
            case ForceType.commonRewardPanel:
                CommonRewardManager.OpenRewardPanel((List<CommonRewardData>)step.paramValue[0]!, GoNext);
                break;
            case ForceType.taskPanel:
                GoNext();
                break;
            case ForceType.srartGamePanel:
                GameDataCenter.ActiveMode.OpenStagePanel(PanelShowType.EnterGame, EPageType.gameEnd);
                break;
            case ForceType.retryGamePanel:
                GameDataCenter.ActiveMode.OpenStagePanel(PanelShowType.FailedAndTryAgain, EPageType.gameEnd);
                break;
            case ForceType.showRV:
                AdsLogic.Instance.ShowAds((GameAdType)step.paramValue[0]!, AdsLogic.EAdsType.RV, adsCallBack);
                break;
            case ForceType.showInter:
                AdsLogic.Instance.ShowAds((GameAdType)step.paramValue[0]!, AdsLogic.EAdsType.Inter, adsCallBack);
                break;
            case ForceType.action:
                step.actionValue?.Invoke();
                GoNext();
                break;
            case ForceType.audio:
                AudioManager.PlaySound($"{step.paramValue[0]}");
                GoNext();
                break;
            case ForceType.ContinuousWin:
                BattleActivities.ShowStreakProgress(GoNext);
                break;
        }
    }

    private static void adsCallBack(bool finished) => GoNext();
}

/// <summary>One step after a level.</summary>
public sealed record ForceOpenQueueData(
    UIForceOpenQueueManager.ForceType forceType,
    Action? actionValue,
    object?[] paramValue
);
