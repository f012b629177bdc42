namespace Veltrane.Game.Battle;

/// <summary>The rope of one pair. Its knots are green, and its cards take taps, only while both cards are free and in view.</summary>
public sealed class ConnectRope : Component
{
    public const string TemplateName = "ConnectPoker";

    private const string Red = "sprite-red";
    private const string Green = "sprite-green";
    private const float RestingSlack = 0.13f;
    private const float PullDelay = 0.1f;
    private const float PullTime = BattleCenter.ConnectMergeTime + 0.8f;
    private const float ReleaseTime = BattleCenter.ConnectUndoTime + 0.6f;

    /// <summary>The rope shares its sort order with a card's face, and wins by being nearer.</summary>
    private const float Nearer = 0.005f;

    /// <summary>A prop or an effect may free a card without turning it, so every card that comes to rest counts too.</summary>
    private static readonly EGameEvet[] Changes =
    [
        EGameEvet.OperatinUndoOver,
        EGameEvet.OperationMergeOver,
        EGameEvet.CardRunFinish,
        EGameEvet.AreaFinishUnlock,
        EGameEvet.Battleing,
    ];

    private Rope ropeObj = null!;
    private Node point1 = null!,
        point2 = null!;
    private CardTemplate[] pair = [];
    private bool pointState;
    private bool arePointsWanted;

    public bool isDoMergeing { get; private set; }

    /// <summary>Both cards lie in the field, and a tap on either would take them.</summary>
    public bool IsReady => pointState && LiesInField;

    private bool LiesInField =>
        pair.Length > 0 && Array.TrueForAll(pair, card => card.CurFieldType == EBattleFieldType.Operation);

    public void Init(CardTemplate p1, CardTemplate p2)
    {
        pair = [p1, p2];
        (ropeObj.Slack, ropeObj.Node.Active, arePointsWanted) = (RestingSlack, !Simulation.IsEnable, true);
        foreach (var change in Changes)
            EventListenerManager.Register(change, CheckPointState);
        foreach (var card in pair)
            card.ROperationCardFlop += ROperationCardFlop;
        CheckPointState();
        FollowCards();
    }

    public void CheckPointState(object? sender = null, EventArgs? args = null)
    {
        if (!LiesInField)
            return;

        pointState = Array.TrueForAll(pair, IsWithinReach);
        foreach (var point in (Node[])[point1, point2])
            (point.Child(Red).Active, point.Child(Green).Active) = (!pointState, pointState);
        foreach (var card in pair)
        {
            card.IsOperation = pointState;
            card.IsVisible(EVisibleState.Connect, card.IsHide || pointState);
            card.SortOrder.ShowVisibility();
        }
        if (pointState)
            BoardGuide.PointAt(pair[0], (int)EGuideID.GuideRope);
    }

    /// <summary>Pulls tight while the pair flies to the pile, and then goes.</summary>
    public void DoMerge(bool needHidePoint)
    {
        isDoMergeing = true;
        UIManager.Instance.ShowScreenMask();
        AudioManager.PlaySound("ropePull");
        SlackenTo(0, PullTime)
            .Eased(Ease.OutCubic)
            .After(PullDelay)
            .OnComplete(() =>
            {
                (ropeObj.Node.Active, arePointsWanted) = (false, !needHidePoint);
                EndMerge();
            });
    }

    public void UndoMerge()
    {
        EndMerge();
        ropeObj.Node.Active = arePointsWanted = true;
        SlackenTo(RestingSlack, ReleaseTime);
    }

    /// <summary>Snaps, leaving two ordinary cards.</summary>
    public void Cut()
    {
        AudioManager.PlaySound("ropeCut");
        BoardEffects.Play(BoardEffects.CollectBurst, point1.Position);
        BoardEffects.Play(BoardEffects.CollectBurst, point2.Position);
        ClearSelf();
    }

    /// <summary>Unties the pair for the rest of the level, and goes back to the pool.</summary>
    public void ClearSelf()
    {
        foreach (var change in Changes)
            EventListenerManager.Remove(change, CheckPointState);
        foreach (var card in pair)
        {
            card.ROperationCardFlop -= ROperationCardFlop;
            card.IsVisible(EVisibleState.Connect, visible: true);
            card.SortOrder.ShowVisibility();
            card.StageCardDataBase?.connectCardIds.Clear();
        }
        pair = [];
        Tween.KillAll(this);
        EndMerge();
        PoolManager.Instance.RetrunPrefab(Node);
    }

    protected override void OnLateUpdate() => FollowCards();

    private static bool IsWithinReach(CardTemplate card) =>
        card is PokerTemplate poker
        && BattleCenter.FieldOperation.GetShowState(poker)
        && card.IsVisible(EVisibleState.Move);

    private static void Pin(Node point, CardTemplate card, bool isWanted)
    {
        point.Active = isWanted && card is { IsLive: true, IsDisplay: true };
        point.Position = card.ConnectPos.Position with { Z = card.Node.Position.Z };
        foreach (var knot in point.Children)
            knot.Require<SpriteRenderer>().SortOrder = card.SortOrder.GetCurSortOrder() + 2;
    }

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build()
    {
        var rope = new ConnectRope { point1 = Point("point1"), point2 = Point("point2") };
        rope.ropeObj = new Rope
        {
            From = rope.point1,
            To = rope.point2,
            Width = 12,
        };
        return new Node("", new Node(nameof(ropeObj)).With(rope.ropeObj), rope.point1, rope.point2).With(rope);

        static Node Point(string name) =>
            new(
                name,
                new Node(Red).With(new SpriteRenderer("Boosters/KnotRed")),
                new Node(Green).With(new SpriteRenderer("Boosters/KnotGreen"))
            );
    }

    private void FollowCards()
    {
        if (pair is not [var poker1, var poker2])
            return;
        Pin(point1, poker1, arePointsWanted);
        Pin(point2, poker2, arePointsWanted);
        ropeObj.Enabled = point1.Active && point2.Active;
        ropeObj.SortOrder = Math.Max(poker1.SortOrder.GetCurSortOrder(), poker2.SortOrder.GetCurSortOrder()) + 1;
        ropeObj.Node.Position = point1.Position with { Z = Math.Min(point1.Position.Z, point2.Position.Z) - Nearer };
    }

    private void ROperationCardFlop(bool isShow) => CheckPointState();

    private Tween SlackenTo(float slack, float seconds)
    {
        Tween.KillAll(this);
        return Tween.Value(ropeObj.Slack, slack, seconds, value => ropeObj.Slack = value).For(this);
    }

    private void EndMerge()
    {
        if (!isDoMergeing)
            return;
        isDoMergeing = false;

        // By now the mask may be that of the next pair, whose second card is still to come.
        if (!ConnectRopeManager.Instance.IsAnyMerging)
            UIManager.Instance.HideScreenMask();
    }
}
