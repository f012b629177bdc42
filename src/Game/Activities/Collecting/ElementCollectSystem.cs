using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>
/// One way of earning tokens in a level. It binds the first open activity that accepts the level, counts during play,
/// hands the count over on a win and drops it on a loss. Nothing of it is saved.
/// </summary>
public abstract class ElementCollectSystem<TSelf, TCollector> : DravikSingletion<TSelf>
    where TSelf : ElementCollectSystem<TSelf, TCollector>, new()
    where TCollector : class, IElementCollect
{
    /// <summary>An activity has been bound; the count has risen; the count has fallen.</summary>
    public RAction RRefreshUI = new(),
        RAddNum = new(),
        RMinusNum = new();

    /// <summary>The bound activity. It stays for the result screen, until the next level starts.</summary>
    public TCollector? CurCardElementCollect { get; private set; }

    /// <summary>An activity is bound and the level is running.</summary>
    public bool IsMatching { get; private set; }

    public int MatchingLevelId { get; private set; }

    /// <summary>The token's item id.</summary>
    public int ConsumeId { get; private set; }

    public int CurLevelCollectNum { get; protected set; }

    /// <summary>The player's balance of the token when the level started.</summary>
    public int LastItemCollectNum { get; private set; }

    /// <summary>The HUD's counter, once one has shown this collection.</summary>
    public Node? UiCollectActivityIcon { get; private set; }

    /// <summary>Offers the level to the open activities, and calls <paramref name="done"/> when the board is ready.</summary>
    public void StartLevel(Action done)
    {
        ResetData();
        foreach (var collector in GameActivitySystemManager.Running<TCollector>())
        {
            if (EnterLevel(collector, GameDataCenter.GameStageLevelID, done))
                return;
        }
        done();
    }

    /// <summary>False when the level is refused; otherwise <paramref name="initOver"/> is called, now or later.</summary>
    public bool EnterLevel(TCollector collector, int levelID, Action initOver)
    {
        if (IsMatching || !collector.EnterLevel(levelID) || !Admits(collector))
            return false;

        (CurCardElementCollect, IsMatching, MatchingLevelId) = (collector, true, levelID);
        (ConsumeId, CurLevelCollectNum) = (collector.GetCollectItemId(), 0);
        LastItemCollectNum = PlayerItemManager.GetItemCount(ConsumeId);
        RRefreshUI.Dispatch();
        Begin(collector, initOver);
        return true;
    }

    public void GameWin()
    {
        if (!IsMatching)
            return;
        IsMatching = false;
        HandOver(CurCardElementCollect!);
    }

    public void GameFailed()
    {
        if (!IsMatching)
            return;
        ShowLoss();
        (IsMatching, MatchingLevelId, CurLevelCollectNum) = (false, 0, 0);
        RMinusNum.Dispatch();
        CurCardElementCollect!.GameFailed();
    }

    public void ResetData()
    {
        IsMatching = false;
        MatchingLevelId = 0;
        CurLevelCollectNum = 0;
        CurCardElementCollect = null;
    }

    public void SetUI(Node counter) => UiCollectActivityIcon = counter;

    /// <summary>Where the counter is on the board; zero without one.</summary>
    public Vector3 GetFlyPosition() =>
        UiCollectActivityIcon.IsAlive()
            ? TolvikTools.UICameraWorldPosTo3DCameraWorldPos(UiCollectActivityIcon.Position)
            : Vector3.Zero;

    /// <summary>The collection's own say on an activity that has accepted the level.</summary>
    protected virtual bool Admits(TCollector collector) => true;

    protected virtual void Begin(TCollector collector, Action initOver) => initOver();

    /// <summary>The level is won, and pays for its count.</summary>
    protected virtual void HandOver(TCollector collector) => collector.GameWin(MatchingLevelId, CurLevelCollectNum);

    /// <summary>The level is lost, and its count is about to be dropped.</summary>
    protected virtual void ShowLoss() { }
}
