/*
 * Gives a card a token that must be merged before its clock runs out. Turning the card face up
 * loads the token, and StartAfterGuide starts the clock once play has begun and the guide is done.
 * ChangeState drives the rest: Start passes at once to Idle, which ends either in Trigger, when
 * time is up, or in Invalidation, when OperationMerge collects the token; both finish in Remove.
 * IsTrigger closes the mark to further flips and merges, and _motion holds the one tween of the
 * current state.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.Achievements;
using static Veltrane.Game.Activities.CardCollectActivityAdditionalEffectState;

namespace Veltrane.Game.Activities;

/// <summary>The timed mark: it counts only when its card is merged within twelve seconds of turning face up.</summary>
public sealed partial class CardCollectActivityAdditionalEffectController : CardCollectActivityControllerBasic
{
    /// <summary>
    /// Serves as both the first number shown and the length of the countdown in seconds.
    /// </summary>
    private const int stepNum = 12;
    private const int Guide = 105;

    private int _consumeId;
    private Node? _countdownBombEff;
    /// <summary>
    /// The countdown, the wait for the end clip or the flight. ChangeState kills the old one first,
    /// so a left state cannot fire its completion later.
    /// </summary>
    private Tween? _motion;
    /// <summary>
    /// Set at the first request and left set, so flipping the card again does not load a second
    /// token.
    /// </summary>
    private bool _isLoading;

    public CardCollectActivityAdditionalEffectState State { get; private set; }

    /// <summary>It has been collected, or its time has run out.</summary>
    public bool IsTrigger { get; private set; }

    /// <summary>The seconds left, as shown.</summary>
    public int nCountDownTime
    {
        get;
        // Stores the number and writes it on the clock, so the token must be loaded before this is
        // set.
        private set => _countdownBombEff!.Child(StepsPath).Require<WorldText>().Text = $"{field = value}";
    }

    private ClipPlayer Clips => _countdownBombEff!.Child("Orgin").Require<ClipPlayer>();

    public override void InitData(int consumeId)
    {
        _consumeId = consumeId;
        DebugEx.Log($"CardCollectActivityController ID:{Context.ID} this:{Node.Name}");
        Context.ROperationCardFlop += ROperationCardFlop;
        this.Listen(EGameEvet.Battleing, (_, _) => StartAfterGuide());
        // A card that is already face up will raise no flip, so it is treated as just turned.
        if (!Context.IsHide)
            ROperationCardFlop(true);
    }

    /// <summary>
    /// Nothing is collected while the token is not loaded, its clock has not started, or the mark
    /// has already been collected or timed out.
    /// </summary>
    public override void OperationMerge()
    {
        if (_countdownBombEff != null && State != Non && !IsTrigger)
            ChangeState(Invalidation);
    }

    /// <summary>
    /// Holds the countdown while the table is covered. In other states _motion is the end delay or
    /// the flight, which run on.
    /// </summary>
    protected override void OnUpdate()
    {
        if (State != Idle)
            return;
        if (BattleCenter.IsTableCovered)
            _motion?.Pause();
        else
            _motion?.Resume();
    }

    protected override void ResetData()
    {
        _motion?.Kill();
        Context.ROperationCardFlop -= ROperationCardFlop;
        PoolManager.Instance.RetrunPrefab(_countdownBombEff);
        _countdownBombEff = null;
    }

    /// <summary>
    /// Turning face down stops the clock and hides the token; turning up again during play starts a
    /// full twelve seconds, not the rest of the old count.
    /// </summary>
    private void ROperationCardFlop(bool isShow)
    {
        if (IsTrigger)
            return;

        if (!isShow)
            ChangeState(Non);
        else if (_countdownBombEff != null && BattleCenter.CurBattling)
            ChangeState(Start);
        else if (!_isLoading)
        {
            _isLoading = true;
            Context.GetPrefab(Template, Node, PrefabType.Item, LoadCallBack);
        }
    }

    /// <summary>
    /// The card may have turned face down while the token loaded, so visibility is taken from the
    /// card now. The clock shows 12 until StartAfterGuide lets it run.
    /// </summary>
    private void LoadCallBack(Node collectible)
    {
        _countdownBombEff = collectible;
        BoardToken.Dress(collectible, _consumeId);
        BoardToken.PutOn(Context, collectible);
        (collectible.Active, collectible.Child(ClockPath).Active) = (!Context.IsHide, true);
        nCountDownTime = stepNum;
        Clips.Play(StartClip);
        StartAfterGuide();
    }

    /// <summary>
    /// Starts the clock at once when PointAt returns false, and otherwise leaves it to the guide's
    /// completion. Requiring Non keeps a running clock from being started again.
    /// </summary>
    private void StartAfterGuide()
    {
        if (CanStart() && !BoardGuide.PointAt(Context, Guide, completed: StartClock))
            StartClock();

        bool CanStart() => _countdownBombEff != null && BattleCenter.CurBattling && State == Non && !Context.IsHide;

        void StartClock()
        {
            // Checked again, since the card may have turned or the clock started while the guide
            // was up.
            if (CanStart())
                ChangeState(Start);
        }
    }

    private void ChangeState(CardCollectActivityAdditionalEffectState state)
    {
        State = state;
        _motion?.Kill();
        switch (state)
        {
            case Non:
                _countdownBombEff?.Active = false;
                break;
            case Start:
                _countdownBombEff!.Active = true;
                Clips.Play(IdleClip);
                ChangeState(Idle);
                break;
            case Idle:
                // Falls by one a second. Rounding up shows 12 at 11.2 seconds left and 1 at 0.4,
                // so 0 appears only when the time is out.
                _motion = Tween
                    .Value(stepNum, 0, stepNum, left => nCountDownTime = (int)MathF.Ceiling(left))
                    .Eased(Ease.Linear)
                    .OnComplete(() => ChangeState(CardCollectActivityAdditionalEffectState.Trigger));
                break;
            case CardCollectActivityAdditionalEffectState.Trigger:
                // Set before the end clip plays, so a merge during its 0.6 seconds no longer
                // counts.
                IsTrigger = true;
                Clips.Play(EndClip);
                _motion = Tween.Delay(EndTime, () => ChangeState(Remove));
                break;
            case Invalidation:
                Collect(_countdownBombEff!);
                break;
            case Remove:
                Destroy();
                break;
        }
    }

    /// <summary>
    /// Counts the token at once but has the counter refreshed after FlightTime. The flight takes
    /// 0.8 to 1 second, so the token arrives before the number changes at 1.2.
    /// </summary>
    private void Collect(Node collectible)
    {
        IsTrigger = true;
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement18, 1);
        AudioManager.PlaySound("viper_eliminate");
        Collection.OperationMerge(CardElementCollectSystem.FlightTime);

        // Taken off the card so that it can fly on its own; keeping the world position avoids a
        // jump at the start.
        collectible.SetParent(BirthManager.OriginalObj, keepWorld: true);
        collectible.SetLayerDeep((int)GameLayerType.UI);
        collectible.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.UIAnimationSortOderIndex);
        collectible.Child(ClockPath).Active = false;
        _motion = collectible
            .MoveTo(Collection.GetFlyPosition().XY(), Rng.Range(0.8f, 1f))
            .Eased(Ease.Linear)
            .OnComplete(() => ChangeState(Remove));
    }
}

/// <summary>The course of a timed mark.</summary>
public enum CardCollectActivityAdditionalEffectState
{
    /// <summary>Its card is face down, or play has not begun.</summary>
    Non = 0,
    Start = 1,

    /// <summary>The clock runs.</summary>
    Idle = 3,

    /// <summary>The time has run out.</summary>
    Trigger = 4,

    /// <summary>It has been collected, and flies to the counter.</summary>
    Invalidation = 5,
    Remove = 7,
}
