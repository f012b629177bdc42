using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>What the butterfly has to do with a flower.</summary>
public enum FlowerState
{
    Idle,

    /// <summary>It sits on the flower.</summary>
    Dou,

    /// <summary>It is on its way there.</summary>
    RardyDou,
}

/// <summary>A flower on a card. The card refuses merges while the butterfly sits on the flower or flies to it.</summary>
[CardEffect(AdditionalEffectID.Butterfly)]
public sealed class ButterflyAdditionalEffectContoller : VisibleEffect
{
    private const string Nod = "hua_dou";
    private const string Rest = "hua_wending";
    private const float FarewellDelay = 0.2f;

    private static readonly Vector3 PlatformOffset = new(0, -0.2f, 0);

    public FlowerState Flower { get; private set; }

    /// <summary>False once the butterfly has left this flower at the end of its run.</summary>
    public bool IsShow { get; private set; } = true;

    public override bool IsObstacle => base.IsObstacle && IsShow;

    /// <summary>Where the butterfly lands. It may choose a card that is still turning, so this needs no picture.</summary>
    public Vector3 Platform => Card.StagePoint(PlatformOffset);

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.OperatinUndoStart, FlyBackWithCard)];

    public bool CheckState() => Flower == FlowerState.Idle && !IsGone;

    public void SetFlowerState(FlowerState state)
    {
        Flower = state;
        if (state != FlowerState.RardyDou)
            Play(Nod, then: Rest);
    }

    public void ChageEffShow(bool isShow)
    {
        IsShow = isShow;
        Visual?.Active = isShow;
    }

    public override void ROperationCardFlop(bool isShow)
    {
        base.ROperationCardFlop(isShow);
        if (isShow)
            CheckButterfly();
        else
            EventListenerManager.Trigger(EGameEvet.HideButterflayCard, Card);
    }

    public override bool IsCalculateProbability(ref MergePokerData data) => Flower == FlowerState.Idle;

    public override bool IsClickInStageSimulator() => Flower == FlowerState.Idle;

    protected override bool Fits(PokerTemplate top) => Flower == FlowerState.Idle && base.Fits(top);

    protected override void EnterStart()
    {
        ChageEffShow(IsShow);
        Play(Nod, then: Rest);
    }

    protected override void EnterInvalidation()
    {
        if (IsShow)
            Burst("EFF_Card_Flower_Petals");
        Visual?.Active = false;
    }

    protected override void EnterBuffClear()
    {
        base.EnterBuffClear();
        FadeVisual(delayTime / 2, after: delayTime / 2);
        BattleCenter.Delay(
            delayTime + FarewellDelay,
            () => EventListenerManager.Trigger(EGameEvet.BuffClearButterflySuccess, AdditionalEffectID.Butterfly)
        );
    }

    private void FlyBackWithCard(object? sender, EventArgs? args)
    {
        if (ReferenceEquals(sender, Card))
            ChageEffShow(IsShow);
    }

    private static void CheckButterfly()
    {
        if (
            ScenePropsManager.Instance.GetSceneProps(ScenePropsType.Butterfly)
            is [SceneButterflyController { State: ButterflyState.ready or ButterflyState.over } butterfly, ..]
        )
            butterfly.CheckButterflyMove();
    }

    [Template("pkFlower", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Piece("Leaves", "Props/HibiscusLeaves", 0, -52, 6),
            Piece("Hua", "Props/Hibiscus", 0, -36, 7)
        ).With(
            new SetRenderAlpha(),
            new ClipPlayer(
                new Clip(Rest, 3, loop: true).Sway("Hua", 0, 8),
                new Clip(Nod, 0.5f).Turn("Hua", (0, 0), (0.12f, -14), (0.3f, 10), (0.5f, 0)).Pulse("Hua", 1.15f)
            )
        );

    [Template("EFF_Card_Flower_Petals", PrefabType.Effect)]
    private static Node BuildPetals() => Scatter("Props/Hibiscus", 7, size: (16, 30));
}
