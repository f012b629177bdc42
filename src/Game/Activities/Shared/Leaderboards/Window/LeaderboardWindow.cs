namespace Veltrane.Game.Activities;

/// <summary>
/// Every leaderboard's window. It lists the local copy of a board, lets the player's row climb from the rank of the
/// last opening, pins that row to the edge while it is out of view, and shows what a tapped rank pays. Then
/// <see cref="WhileOpen"/> or the <see cref="Ending"/> takes over.
/// </summary>
public abstract partial class LeaderboardWindow(ERankingType ranktype) : UiWindow
{
    private const float itemH = RankingItem.Height;
    private const float ClimbAfter = 1;
    private const float ClimbSpeed = 1000;
    private const float HopSeconds = 0.5f;
    private const float LiftedScale = 1.06f;

    private readonly List<RankingItem> rows = [];
    private RankingItem? NewItem;

    /// <summary>The run was over before the window opened. Only then does it show the final list.</summary>
    private bool isFinal;

    /// <summary>The player's row in the list.</summary>
    public Node? OwnRow => NewItem?.Node;

    /// <summary>The list scrolls, and the window can be closed.</summary>
    public bool IsIdle
    {
        get => view.Vertical;
        protected set => view.Vertical = value;
    }

    protected bool IsEnding { get; private set; }

    protected ERankingType Kind => ranktype;

    protected RankingData Board => RankingController.RankData[ranktype];

    protected int Ranking => Board.self_rankinglist.ranking;

    protected BaseGameActivitySystem? Activity => Leaderboards.SystemOf(ranktype);

    protected bool IsInKeep => Activity?.State == EActivityState.EActivityEndRetain;

    protected virtual float RevealDelay => 0.5f;

    /// <summary>The pause between the climb and what follows it.</summary>
    protected virtual float RewardDelay => 0.5f;

    /// <summary>Whether the row remembered for the next climb is a copy. The list's own row rises with the player.</summary>
    protected virtual bool RemembersCopy => false;

    /// <summary>Whether, in the keep period, the list stays still until the ending starts.</summary>
    protected virtual bool LocksInKeep => false;

    /// <summary>What happens in the keep period, once the final rank has been shown.</summary>
    protected abstract ActivityEnding Ending { get; }

    private float viewH => view.Node.Size.Y;

    /// <summary>How far the list is scrolled.</summary>
    private float Offset
    {
        get => Content.AnchoredPosition.Y;
        set => Content.AnchoredPosition = new Vector2(0, value);
    }

    public override void OpenWindow(object?[] param)
    {
        this.Listen(EGameEvet.RankItemClock, RankItemClock);
        GameDotting.SetAfDotting("rank_show");
        OnOpening();
        isFinal = IsInKeep;

        var (lost, present) = (RankingController.RankData.LastShown(ranktype), Board.RowAtOwnRank());
        if (present != null)
            RankingController.RankData.SetLastShown(ranktype, RemembersCopy ? present.Copy() : present);
        FillList();
        NewItem = RowAt(present?.rankLevel);
        var lostItem = NewItem != null && lost?.rankLevel != Ranking ? RowAt(lost?.rankLevel) : null;
        if (lostItem != null)
        {
            NewItem!.Node.Active = false;
            UserItem.Init(lost!.rankLevel, lost, ranktype);
        }

        InitContentPos(lostItem?.GetRankLevel() ?? Ranking);
        IsIdle = IsEnding = Content.Active = UserItem.Node.Active = landing.Active = false;
        podium.Show(Board);
        TimeText.Follow(Activity);
        StopRoutines();
        StartRoutine(Present(lostItem, present));
    }

    /// <summary>Refused while the window is busy.</summary>
    public virtual void ClosePanel()
    {
        if (IsIdle && !IsEnding)
            Close();
    }

    public void RankItemClock(object? sender, EventArgs? args)
    {
        if (sender is RankingItem row)
            RewardTip.Show(row.Prize, Leaderboards.RewardOf(ranktype, row.GetRankLevel()));
    }

    /// <summary>Runs first at each opening.</summary>
    protected virtual void OnOpening() => TGATrackManager.TGATrackEvent("rank_show");

    /// <summary>The climb is over, in whatever state the activity is.</summary>
    protected virtual void OnRankShown() { }

    /// <summary>What follows the climb while the activity runs.</summary>
    protected abstract IEnumerable<Wait> WhileOpen();

    /// <summary>What the run still owes the player when it is over, ahead of the <see cref="Ending"/>.</summary>
    protected virtual IEnumerable<Wait> BeforeEnding() => [];

    /// <summary>The player has closed the window.</summary>
    protected virtual void Close() => CloseUIWindow(isAnimator: false);

    /// <summary>Closes the window at the end of the activity.</summary>
    protected virtual void CloseForGood() => CloseUIWindow(isAnimator: false);

    protected NoviceGuid? PointAtOwnRow(EGuideID guide) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(guide)
            .OnBeforeStepStart(_ => new() { GaoLiangGameObject = BringOwnRowIntoView() });

    protected Node? BringOwnRowIntoView()
    {
        InitContentPos(Ranking);
        return OwnRow;
    }

    protected override void OnUpdate()
    {
        if (!IsIdle || NewItem == null)
            return;
        var fromMiddle = NewItem.Node.AnchoredPosition.Y + Offset + viewH / 2;
        var reach = (viewH - itemH) / 2;
        UserItem.Node.Active = Math.Abs(fromMiddle) > reach + 0.5f;
        UserItem.Node.AnchoredPosition = new Vector2(0, Math.Clamp(fromMiddle, -reach, reach));
    }

    protected override void OnDisable()
    {
        Content.KillTweens();
        UserItem.Node.KillTweens();
        UserItem.Node.Scaled(1);
    }

    private RankingItem? RowAt(int? rank) => rows.Find(row => row.Node.Active && row.GetRankLevel() == rank);

    /// <summary>Centres a rank as far as the ends of the list allow.</summary>
    private float ScrollTarget(int rank) =>
        Math.Max(0, Math.Min(itemH * rank - (itemH + viewH) / 2, Content.Size.Y - viewH));

    private void InitContentPos(int rank)
    {
        view.StopMovement();
        Offset = ScrollTarget(rank);
    }

    private void FillList()
    {
        var entries = Board.rankinglist_list;
        while (rows.Count < entries.Count)
            Content.AddChildren(RankingItem.Build(scoreIcon).Set<RankingItem>(rows.Add));
        Content.SetLayerDeep(Content.Layer);
        Content.High(itemH * entries.Count);
        foreach (var (index, row) in rows.Index())
        {
            row.Node.Active = index < entries.Count;
            if (entries.ElementAtOrDefault(index) is { } entry)
                LoadRankingItem(row, entry);
        }
    }

    private void LoadRankingItem(RankingItem row, RankUserInfo entry)
    {
        row.Node.At(Edge.Top, 0, itemH / 2 - itemH * entry.rankLevel);
        row.Init(entry.rankLevel, entry, ranktype);
    }

    private IEnumerable<Wait> Present(RankingItem? lostItem, RankUserInfo? present)
    {
        yield return Wait.Seconds(RevealDelay);
        Content.Active = true;
        if (lostItem != null)
            yield return Wait.For(MoveTo(lostItem, NewItem!));
        if (present != null)
            UserItem.Init(present.rankLevel, present, ranktype);
        if (lostItem == null)
        {
            IsIdle = !(LocksInKeep && IsInKeep);
            yield return Wait.Seconds(ClimbAfter);
        }

        yield return Wait.For(OpenRankReward());
    }

    private IEnumerable<Wait> OpenRankReward()
    {
        yield return Wait.Seconds(RewardDelay);
        yield return Wait.Until(() => !IsUnderWindow);
        IsIdle = true;
        OnRankShown();
        if (Activity?.CheckOpen() == true && NewItem != null)
            yield return Wait.For(WhileOpen());
        else if (isFinal && IsInKeep && Ranking > 0)
        {
            IsEnding = true;
            yield return Wait.For(BeforeEnding());
            yield return Wait.For(Ending.Run(ranktype, BringOwnRowIntoView, CloseForGood));
            IsEnding = false;
        }
    }

    /// <summary>The old row lifts off the list, which slides by beneath it, and settles in the gap for it.</summary>
    private IEnumerable<Wait> MoveTo(RankingItem from, RankingItem to)
    {
        var traveller = UserItem.Node;
        (traveller.Position, traveller.Active) = (from.Node.Position, true);
        traveller.ScaleTo(LiftedScale, 0.3f).After(ClimbAfter - 0.3f);
        yield return Wait.Seconds(ClimbAfter);

        var isRise = to.GetRankLevel() < from.GetRankLevel();
        var target = ScrollTarget(to.GetRankLevel());
        var seconds = Math.Max(Math.Abs(Offset - target) / ClimbSpeed, HopSeconds);
        AudioManager.PlaySound(isRise ? "rankClimb" : "rankSlip");
        Content.MoveAnchoredTo(new Vector2(0, target), seconds);
        yield return Wait.Seconds(seconds);

        Content.KillTweens(complete: true);
        traveller.MoveTo(to.Node.Position, HopSeconds);
        traveller.ScaleTo(1, HopSeconds).Eased(Ease.InBack);
        yield return Wait.Seconds(HopSeconds);

        traveller.KillTweens(complete: true);
        traveller.Active = false;
        to.Node.Active = true;
        (landing.Position, landing.Active) = (to.Node.Position, isRise);
        if (isRise)
            AudioManager.PlaySound("rankLand");
    }
}
