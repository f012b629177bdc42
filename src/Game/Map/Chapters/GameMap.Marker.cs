using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Game.Map;

// The marker: where it rests, how it walks on, and what it enters on arrival.
public sealed partial class GameMap
{
    private const float JumpHeight = 100;
    private const float JumpSeconds = 0.5f;

    private Tween? nextSequence;
    private bool isJumping;

    /// <summary>The player has asked for the next level, and no guide may take its place on the way.</summary>
    private bool isAskedFor;

    /// <summary>The marker stands on a level just won or a stop just opened, and will walk on when the pop-ups are through.</summary>
    public bool IsAboutToWalk { get; private set; }

    /// <summary>The marker neither walks nor is about to.</summary>
    public bool IsAtRest => !IsAboutToWalk && !isJumping && nextSequence == null;

    /// <summary>A pop-up or the tutorial has the player's attention.</summary>
    private static bool IsCovered =>
        UIManager.Instance.CurTopUICount > 0 || pkUIUserGuide.Instance != null || NoviceGuideManager.Instance.IsRun;

    /// <summary>Levels up to here start without the panel that offers boosters.</summary>
    private static int LastLevelWithoutBoosters =>
        GameSetting.Instance.IsEnableGmMode ? 0 : Config.Instance.openStartItemLevel;

    private static bool IsStarBoxGuideDue =>
        FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.StageStarBox)
        && !NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.StageStarBox);

    /// <summary>Where <see cref="Play"/> leads.</summary>
    public MapPositionInfo? PositionToPlay => Model.PositionToPlay(IsAboutToWalk);

    /// <summary>Leads to the next level, or to the stop before it, as every Play button of the home screen does.</summary>
    public void Play()
    {
        if (PositionToPlay is not { } next)
            return;
        isAskedFor = next != Model.showInfo;
        // The marker is on its way already.
        if (nextSequence != null)
            return;

        GameDataCenter.GameMode = EGameMode.Normal;
        if (next.chapter != Model.showInfo!.chapter)
            mapPanel.PlayNextChapter();
        else if (next != Model.showInfo)
        {
            // What comes before the level sends the marker off when it is through.
            var isHeldUp =
                IsAboutToWalk
                && (
                    WindowsTaskManager.Instance.OpenBeforeLevel()
                    || pkUIHomePanel.Instance.masterCollectionBtn.CheckGuide()
                );
            if (!isHeldUp)
                SetOff();
        }
        else if (next.IsLevel() && next.levelId <= LastLevelWithoutBoosters)
        {
            GameDataCenter.GameStageLevelID = next.levelId;
            GameDataCenter.ActiveMode.EnterBattle();
        }
        else
            OpenPanelMangr.OpenEnterBattleTip(EGameMode.Normal, IsOpenBox: false);
    }

    /// <summary>Has the marker leave the level just won, whether or not all pop-ups are through.</summary>
    public void SetOff()
    {
        EventListenerManager.Remove(EGameEvet.OnAutoNextLevel, OnAutoNextLevel);
        StartNextLevel(0.1f);
        mapPanel.SetMaskShow(true);
    }

    /// <summary>Walks on to the next position after a wait.</summary>
    public void StartNextLevel(float time) => WalkAfter(time, WalkOn);

    /// <summary>Enters the position on which the marker stands.</summary>
    /// <param name="checkStarBoxGuide">The star-box guide may take its turn first.</param>
    public void OpenEnterBattleTip(bool checkStarBoxGuide)
    {
        if (checkStarBoxGuide && IsStarBoxGuideDue && StarBox is { } box)
            IntroduceStarBox(box);
        else if (!levelIndexTip.OpenProfileGuide())
            OpenPanelMangr.OpenEnterBattleTip(EGameMode.Normal, IsOpenBox: true);
    }

    private void IntroduceStarBox(MapStarBoxItem box)
    {
        DebugEx.Log("启动阶段宝箱新手");
        UIManager.Instance.ShowScreenMask();
        MoveMap(AnchorOf(box.GetMapPositionInfo())!.LocalPosition.X, 0.5f, isInit: false);

        // Not the scroll's own completion: another scroll may cut that short, and the mask must still go.
        Tween.Delay(0.5f, StartGuide);

        void StartGuide()
        {
            UIManager.Instance.HideScreenMask();
            var guide = NoviceGuideManager.Instance.OpenNoviceGuideView(EGuideID.StageStarBox);
            if (guide == null)
                OpenEnterBattleTip(checkStarBoxGuide: false);
            guide
                ?.OnBeforeStepStart(_ => new() { GaoLiangGameObject = box.Node, IsTargetFree = true })
                .OnComplete(() => MoveMapToLevel(isInit: true));
        }
    }

    private void ShowLevelIndexTip()
    {
        levelIndexTip.Init();
        isAskedFor = false;
        IsAboutToWalk =
            MapLevelController.IsAutoNextLevel && Model.showInfo is { } won && won.IsLevel() && Model.IsFinished(won);
        Rest(bounce: !MapLevelController.IsAutoNextLevel);
        MoveMapToLevel(isInit: true);
        CallEvery(1, 1, CheckLevelIndex);
    }

    /// <summary>Stands the marker on the shown position.</summary>
    private void Rest(bool bounce = true)
    {
        isJumping = false;
        PosIndexTip.KillTweens();
        if (AnchorOf(Model.showInfo) is not { } anchor)
            return;

        PosIndexTip.LocalPosition = anchor.LocalPosition;
        if (bounce)
            PosIndexTip.JumpLocalTo(anchor.LocalPosition, 20, 1, 2).Eased(Ease.Linear).Loop();
    }

    private void JumpTo(MapPositionInfo position, Action enter)
    {
        IsAboutToWalk = false;
        var isThere = position == Model.showInfo;
        (Model.showInfo, GameDataCenter.GameStageLevelID) = (position, position.levelId);
        MapLevelController.OpenTouchEvent = true;
        if (AnchorOf(position) is not { } anchor)
            return;

        isJumping = true;
        PosIndexTip.KillTweens();
        PosIndexTip
            .JumpLocalTo(anchor.LocalPosition, isThere ? 0 : JumpHeight, 1, isThere ? 0.1f : JumpSeconds)
            .OnComplete(() =>
            {
                Rest();
                enter();
            });
    }

    private void WalkAfter(float seconds, Action step)
    {
        CancelWalk();
        nextSequence = Tween.Delay(
            seconds,
            () =>
            {
                nextSequence = null;
                step();
            }
        );
    }

    /// <summary>The map may have been made deaf for the walk, and must not stay so without it.</summary>
    private void CancelWalk()
    {
        if (nextSequence == null)
            return;
        nextSequence.Kill();
        nextSequence = null;
        mapPanel.SetMaskShow(false);
    }

    private void WalkOn()
    {
        mapPanel.SetMaskShow(false);
        IsAboutToWalk = false;
        if (Model.showInfo is { } shown && Model.IsFinished(shown) && Model.OpenNextPosition() is { } next)
        {
            JumpTo(next, () => Arrive(next));
            return;
        }
        UIManager.Instance.HideScreenMask();
        MapLevelController.OpenTouchEvent = true;
        Rest();
    }

    private void Arrive(MapPositionInfo position)
    {
        if (Model.GetLevelStarCount(position.levelId) == 0)
            AudioManager.PlaySound("levelUnlock");
        var isAsked = isAskedFor;
        isAskedFor = false;
        if (IsCovered)
            return;
        if (isAsked)
            OpenPanelMangr.OpenEnterBattleTip(EGameMode.Normal, IsOpenBox: true);
        else if (!position.IsLevel() || !pkUIHomePanel.Instance.CheckGuid())
            OpenEnterBattleTip(checkStarBoxGuide: true);
    }

    private void OnAutoNextLevel(object? sender, EventArgs? args) => SetOff();

    private void RemoveAutoNextLevel(object? sender, EventArgs? args)
    {
        EventListenerManager.Remove(EGameEvet.OnAutoNextLevel, OnAutoNextLevel);
        IsAboutToWalk = false;
        if (Model.showInfo is { } shown)
            GameDataCenter.GameStageLevelID = shown.levelId;
        Rest();
    }

    private void OpenNextMapIndex(object? sender, EventArgs? args)
    {
        // Perk panels raise this too, which must not carry the player over a level that is still to be won.
        if (Model.showInfo is not { } shown || !Model.IsFinished(shown))
            return;

        EventListenerManager.Remove(EGameEvet.OpenNextMapIndex, OpenNextMapIndex);
        if (Model.OpenNextPosition() is not { } next)
            return;
        IsAboutToWalk = true;
        WalkAfter(0.2f, () => JumpTo(next, () => Arrive(next)));
    }

    private void OnLevelItemClock(object? sender, EventArgs? args)
    {
        if (sender is not MapPositionInfo tapped)
            return;

        // The player has chosen where to go, so the marker must not stroll on from there later.
        EventListenerManager.Remove(EGameEvet.OnAutoNextLevel, OnAutoNextLevel);
        CancelWalk();
        GameDataCenter.GameMode = EGameMode.Normal;
        if (args is EventBool && AnchorOf(tapped) is { } anchor)
            MoveMap(anchor.LocalPosition.X, JumpSeconds, isInit: false);
        DebugEx.Log($"Player Start Game Level ID: {tapped.levelId}");
        JumpTo(
            tapped,
            () =>
            {
                if (UIManager.Instance.CurTopUICount == 0)
                    OpenEnterBattleTip(checkStarBoxGuide: false);
            }
        );
    }
}
