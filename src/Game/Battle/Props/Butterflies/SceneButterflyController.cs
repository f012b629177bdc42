using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>What the butterfly is doing.</summary>
public enum ButterflyState
{
    /// <summary>Waiting off the board.</summary>
    ready = 0,

    /// <summary>Sitting on a flower.</summary>
    daiji = 1,

    /// <summary>Flying to a flower.</summary>
    feixing = 2,

    /// <summary>Flying off the board.</summary>
    over = 5,

    /// <summary>Driven away for good by an item.</summary>
    clearBuff = 6,
}

/// <summary>
/// Blocks one flower card at a time, moves on every third move, and leaves when no other flower is left, or none that
/// could ever be freed while it stays.
/// </summary>
[SceneProp(ScenePropsType.Butterfly)]
public sealed class SceneButterflyController : VisibleProp
{
    private const string Resting = "hudie_daiji";
    private const string Flying = "hudie_feixing";
    private const int TopLayer = 50;
    private const int MovesOnAFlower = 3;
    private const int ImportantCardsOfARun = 3;
    private const float MoveSpeed = 5;
    private const float SettleTime = 0.2f;

    /// <summary>The flowers visited in this run, newest last.</summary>
    private readonly List<TargetData> TargetCards = [];

    /// <summary>The card whose move ended the run, and the count at that moment.</summary>
    private CardTemplate? EndCard;
    private int EndCardCount;

    /// <summary>The moves since the present flower was chosen.</summary>
    private int CardCount;
    private Tween? _flight;

    public ButterflyState State { get; private set; }

    /// <summary>An item clears the flowers, and the butterfly leaves with them.</summary>
    public override bool IsObstacle => false;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [
            (EGameEvet.OperationMergeStart, OperatinMergeStart),
            (EGameEvet.DealFlopStart, OperatinMergeStart),
            (EGameEvet.OperatinUndoStart, OperatinUndoStart),
            (EGameEvet.DealUndoStart, OperatinUndoStart),
            (EGameEvet.HideButterflayCard, HideButterflayCard),
            (EGameEvet.BuffClearButterflySuccess, BuffClearButterflySuccess),
        ];

    private bool IsOverdue => State == ButterflyState.daiji && CardCount >= MovesOnAFlower;

    private ButterflyAdditionalEffectContoller? NewestFlower => FlowerOf(TargetCards.Peek()?.card);

    public override void Init(StageScenePropsData record)
    {
        record.SortLayer = TopLayer;
        base.Init(record);
        SortOrder.SetSortOrderInPlayTween();
        Node.Position = AboveTheScreen(side: 1, shift: -3);
        RegisterEvent();
    }

    public override bool IsAnimation() => State == ButterflyState.feixing;

    public override bool IsParticipationRayCast() => false;

    /// <summary>Flies on to a free flower, if it is time to and there is one.</summary>
    public void CheckButterflyMove()
    {
        var isDue = IsOverdue || State is ButterflyState.ready or ButterflyState.over;
        var free = GetButterflyCards(isShow: true);

        // Nothing could drive it off the only flower of the field.
        var isLastFlower = TargetCards.Count == 0 && GetButterflyCards(isShow: false).Count < 2;
        if (!isDue || free.Count == 0 || isLastFlower || EndCard != null)
            return;

        var chosen = Choose(free);
        NewestFlower?.SetFlowerState(FlowerState.Idle);
        TargetCards.Push(new() { card = chosen, combCount = CardCount });
        CardCount = 0;
        MoveToFlower();
    }

    // It usually lands before play opens, when no guide can run yet.
    protected override void OnBattleStart() => Explain();

    private static ButterflyAdditionalEffectContoller? FlowerOf(CardTemplate? card) =>
        card?.CurEffect as ButterflyAdditionalEffectContoller;

    private static Vector3 AboveTheScreen(float side, float shift) =>
        (CameraManager.Instance.BattleCamera.ViewportToWorld(new(side, 1, 0)).XY() + new Vector2(shift, 2)).WithZ();

    /// <summary>The field's flowers without the butterfly; with <paramref name="isShow"/>, only the uncovered ones.</summary>
    private static List<PokerTemplate> GetButterflyCards(bool isShow) =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OfType<PokerTemplate>()
                .Where(card => FlowerOf(card)?.CheckState() == true && (card.IsMerge || !isShow)),
        ];

    /// <summary>The free flowers that the player would take in the next few merges.</summary>
    private static List<PokerTemplate> ImportantFlowers(List<PokerTemplate> free)
    {
        if (BattleFieldRecycle.CurCard is not { } top)
            return [];
        var pool = BattleCenter
            .GetFieldOperationCards()
            .OfType<PokerTemplate>()
            .Where(card => card is { cardType: ECardType_new.normalPoker, mergeCardData: not null })
            .Where(card => card.Node.IsInViewPort())
            .ToList();
        return
        [
            .. free.Where(flower => flower.mergeCardData != null && MergeRule.CheckMerge(top, flower))
                .SelectMany(flower => BattleFieldOperation.GetHighCardList(pool, flower).Take(ImportantCardsOfARun))
                .Intersect(free),
        ];
    }

    /// <summary>The first landing gets in the player's way; later ones keep out of it.</summary>
    private PokerTemplate Choose(List<PokerTemplate> free)
    {
        var important = ImportantFlowers(free);
        var liked = TargetCards.Count == 0 ? important : [.. free.Except(important)];

        var chosen = Rng.Pick(liked.Count > 0 ? liked : free);
        if (important.Contains(chosen))
            Simulation.Current?.SetButterFlyImportanceCount();
        return chosen;
    }

    private void OperatinMergeStart(object? sender, EventArgs? args)
    {
        if (EndCard != null || State == ButterflyState.clearBuff)
            return;

        CardCount++;
        if (sender is CardTemplate card && (FlowerOf(card) != null || IsOverdue) && !CanMoveOn())
            EndRun(card);
        else if (State == ButterflyState.daiji)
            CheckButterflyMove();
        else if (State == ButterflyState.ready)
        {
            CardCount = 0;
            CheckButterflyMove();
        }
    }

    /// <summary>The flowers beneath its own wait for it to leave.</summary>
    private bool CanMoveOn()
    {
        var waiting = TargetCards.Peek()?.card?.GetAllParents() ?? [];
        return GetButterflyCards(isShow: false).Exists(flower => !waiting.Contains(flower));
    }

    private void EndRun(CardTemplate lastMove)
    {
        (EndCard, EndCardCount) = (lastMove, CardCount);
        NewestFlower?.SetFlowerState(FlowerState.Idle);
        NewestFlower?.ChageEffShow(false);
        ButterflyOver();
    }

    private void OperatinUndoStart(object? sender, EventArgs? args)
    {
        if (State == ButterflyState.clearBuff || (EndCard != null && EndCard != sender))
            return;

        if (EndCard != null)
        {
            (EndCard, CardCount) = (null, EndCardCount);
            NewestFlower?.ChageEffShow(true);
            MoveToFlower();
        }
        else if (CardCount == 0 && TargetCards.Count > 1)
            StepBack();
        CardCount = Math.Max(CardCount - 1, 0);
    }

    private void HideButterflayCard(object? sender, EventArgs? args)
    {
        if (TargetCards is [var only] && only.card == sender)
            StepBack();
    }

    private void StepBack()
    {
        NewestFlower?.SetFlowerState(FlowerState.Idle);
        var left = TargetCards.Pop()!;
        CardCount = TargetCards.Count > 0 ? left.combCount : 0;
        if (TargetCards.Count > 0)
            MoveToFlower();
        else
            ButterflyOver();
    }

    private void BuffClearButterflySuccess(object? sender, EventArgs? args)
    {
        if (sender is not AdditionalEffectID.Butterfly || State == ButterflyState.clearBuff)
            return;
        NewestFlower?.SetFlowerState(FlowerState.Idle);
        TargetCards.Clear();
        EndCard = null;
        Fly(ButterflyState.clearBuff, AboveTheScreen(side: 0, shift: 1));
    }

    private void ButterflyOver() =>
        Fly(ButterflyState.over, AboveTheScreen(side: 0, shift: 1))
            .OnComplete(() => SetButterflyStage(ButterflyState.ready));

    private void MoveToFlower()
    {
        if (NewestFlower is not { } flower)
            return;
        flower.SetFlowerState(FlowerState.RardyDou);
        Fly(ButterflyState.feixing, flower.Platform).OnComplete(() => Land(flower));
    }

    private Tween Fly(ButterflyState state, Vector3 target)
    {
        _flight?.Kill();
        SetButterflyStage(state);
        Node.LocalScale = new(target.X > Node.Position.X ? -1 : 1, 1, 1);
        Node.RotateTo(Vector3.Zero, SettleTime).For(this);
        return _flight = Node.MoveTo(target, Vector2.Distance(Node.Position.XY(), target.XY()) / MoveSpeed).For(this);
    }

    private void Land(ButterflyAdditionalEffectContoller flower)
    {
        flower.SetFlowerState(FlowerState.Dou);
        Node.LocalScale = Vector3.One;

        // On a tilted card an upright butterfly would hide the rank.
        Node.RotateTo(flower.Card.CardTemplateData.Transform?._eulerAngle ?? Vector3.Zero, SettleTime).For(this);
        SetButterflyStage(ButterflyState.daiji);
        AudioManager.PlaySound("uifly");
        Explain();
        EndAnimation();
    }

    private void Explain()
    {
        if (
            State == ButterflyState.daiji
            && NewestFlower is { } flower
            && BoardGuide.PointAt(flower.Card, (int)EGuideID.Butterfly, lift: true, completed: RefreshLayer)
        )
            SetLayer(GameLayerType.GuideCard);
    }

    private void SetButterflyStage(ButterflyState state)
    {
        State = state;
        Visual?.Require<ClipPlayer>().Play(state is ButterflyState.ready or ButterflyState.daiji ? Resting : Flying);
    }

    [Template("pkButterfly", PrefabType.Item)]
    private static Node Build()
    {
        var leftSide = Group("Left", 0, 0, Wing());
        leftSide.LocalScale = new(-1, 1, 1);
        return new Node(
            "",
            Group("HuDie", 0, 0, leftSide, Group("Right", 0, 0, Wing()), Piece("Body", "Props/ButterflyBody", 0, 2, 1))
        ).With(
            new ClipPlayer(
                Beating(new Clip(Resting, 1.8f, loop: true), folded: 0.7f).Sway("HuDie", 8, 3),
                Beating(new Clip(Flying, 0.22f, loop: true), folded: 0.25f).Sway("HuDie", 30, 24)
            )
        );

        static Node Wing() => Piece("Wing", "Props/ButterflyWing", 0, -4, 0, new(0, 0.45f));

        static Clip Beating(Clip clip, float folded)
        {
            CurveKey[] beat = [(0, 1), (clip.Length / 2, folded), (clip.Length, 1)];
            return clip.ScaleX("HuDie/Left/Wing", beat).ScaleX("HuDie/Right/Wing", beat);
        }
    }
}
