using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

// The guides that point at the entrances. One at most comes at each arrival, and none before the pop-ups are through and
// the marker has walked. Nobody is shown the way to where they have been.
public sealed partial class pkUIHomePanel
{
    /// <summary>A panel that the player has just asked for may take this long to open.</summary>
    private const float PeaceBeforeGuide = 0.5f;

    private bool hasGuided;
    private float peace;

    private (EGuideID Guide, Node Entrance)[] FeatureGuides =>
        [
            (EGuideID.GuideDailyTaskEntrance, m_BtnDailyTask),
            (EGuideID.GuidePassCheckEntrance, m_BtnPassCheck),
            (EGuideID.TimingCoinEntrance, m_UITimingCoin.Node),
            (EGuideID.VipModel, VipBtn),
            (EGuideID.TaskChallengEntrance, m_UITaskChallengEntrance),
        ];

    private static bool IsPeaceful =>
        MapPanel.IsMapLoadFinish
        && MapPanel.Instance is { IsMasked: false, GameMap.IsAtRest: true }
        && UIManager.Instance is { CurTopUICount: 0, IsScreenMasked: false }
        && !OpenPanelMangr.IsShowingReward
        && !LoadingManager.Instance.IsShown
        && !Pointer.IsDown;

    /// <summary>Starts the first guide that is due, unless a pop-up waits. True when one has started.</summary>
    public bool CheckGuid()
    {
        if (hasGuided || GameDataCenter.CurGameMode?.GetGameModeType() is not (null or EGameMode.Normal))
            return false;
        return hasGuided =
            WindowsTaskManager.Instance.CheckOpenGuide()
            && (
                // The album's cards fly in after the next level, and have to be expected.
                masterCollectionBtn.CheckGuide()
                || !WindowsTaskManager.Instance.IsArrivalFull
                    && (
                        Array.Exists(
                            FeatureGuides,
                            due => Guide(due.Guide, due.Entrance, holdsColumn: due.Entrance == m_UITaskChallengEntrance)
                        ) || activityEntrances.CheckGuide()
                    )
            );
    }

    /// <summary>Starts a guide that points at an entrance, if both are there.</summary>
    /// <param name="holdsColumn">The entrance stands in the activities' column, which scrolls and fades.</param>
    public static bool Guide(EGuideID id, Node entrance, bool holdsColumn = false)
    {
        if (!entrance.ActiveInTree || NoviceGuideManager.Instance.OpenNoviceGuideView(id) is not { } guide)
            return false;
        guide
            .OnBeforeStepStart(_ =>
            {
                HoldColumn(true);
                return new GuideMergeEventData { GaoLiangGameObject = entrance, IsTargetFree = true };
            })
            .SetDelay(0.1f)
            .SetCloseAllView()
            .OnComplete(() => HoldColumn(false));
        return true;

        void HoldColumn(bool held)
        {
            if (holdsColumn)
                EventListenerManager.Trigger(EGameEvet.ActiivtyScrollview, entrance, new EventBool(held));
        }
    }

    protected override void OnStart()
    {
        foreach (var (guide, entrance) in FeatureGuides)
            entrance.GetInChildren<Button>(includeInactive: true)!.Clicked += () =>
                NoviceGuideManager.Instance.CompleteGuid(guide);
    }

    protected override void OnUpdate()
    {
        peace = IsPeaceful ? peace + Clock.Delta : 0;
        if (peace < PeaceBeforeGuide)
            return;
        peace = 0;
        CheckGuid();
    }
}
