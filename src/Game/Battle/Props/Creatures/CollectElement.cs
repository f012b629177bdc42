/*
 * Runs a creature through its collection. PlayAnimator, reached from RemoveChild or CardRelation,
 * starts it once it is uncovered, elementLogic makes it flap, Fly carries it to the task's slot,
 * and Arrive reports it and checks for the end of the game. elementUndo flies it back and reports
 * one more to collect. IsCollected guards against a second start, while _isUnderWay covers the
 * time from uncovering to arrival and feeds the flag that subclasses set through SetFlightFlag.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>
/// A creature of a challenge's collect task. It hides in a bush beneath cards, and flies to the task's display when the
/// last of them has gone.
/// </summary>
public abstract class CollectElement : VisibleProp
{
    public static readonly Vector2 Size = new(1.1f, 1.1f);

    private const string Perch = "default1";
    private const string Flap = "default2";
    private const float TakeOffTime = 0.8f;
    private const float FlightTime = 1;
    private const float SettleTime = 0.2f;
    private const float RestScale = 0.5f;

    private static readonly Vector2 Hole = new(120, 120);

    private bool _isUnderWay;

    /// <summary>From the moment that it is uncovered, until that move is undone.</summary>
    public bool IsCollected { get; private set; }

    public override bool HoldsUndo => _isUnderWay;

    protected override Vector2? GuideHole => Hole;

    private Node Creature => Visual!.Find("animPoint/Creature")!;

    private Node mask => Visual!.Child(nameof(mask));

    public override void CardRelation()
    {
        base.CardRelation();
        // During the deal, a creature without a cover may still be about to get one, so the check
        // is left to other states.
        if (GameMain.CurGameFsmState != EGameFsmState.DealCard)
            PlayAnimator(lastCover: null);
    }

    public override void RemoveChild(CardGameElementBase element)
    {
        base.RemoveChild(element);
        PlayAnimator(element);
    }

    public override void ResourceClear()
    {
        // The flag is kept in ChallengeNormalGameMode, not in this object, so a creature cleared
        // in mid-flight must give it up here.
        SetUnderWay(false);
        base.ResourceClear();
    }

    public void elementUndo()
    {
        IsBusy = true;
        Display();
        SortOrder.SetSortOrderInPlayTween();
        (Creature.Position, Creature.LocalScale) = (GetFlyPostion(), Vector3.One);
        Fly(Creature.Parent!.Position, RestScale, alpha: 1)
            .Then(TakeCover)
            .Wait(SettleTime)
            .Then(() =>
            {
                // Cleared only after landing and settling, so that PlayAnimator cannot send the
                // creature off again while it is still returning.
                IsCollected = false;
                Return();
                Report(stillToCollect: +1);
                EndAnimation();
            });
    }

    /// <summary>A creature at twice its resting size, drawn facing right.</summary>
    protected static Node Build(string body, string wing, Vector2 shoulder)
    {
        const string wingPath = "animPoint/Creature/Body/Wing";
        var figure = Piece("Body", body, 0, 0, 1)
            .AddChildren(Piece("Wing", wing, shoulder.X, shoulder.Y, 2, new(0.85f, 0.9f)));
        figure.LocalScale = new(1.6f);
        // The tweens move, scale and fade Creature, while the clips turn Body and Wing below it,
        // so neither overwrites the other. Fly and TakeCover need the AlphaGroup on it.
        return new Node(
            "",
            Group("animPoint", 0, 22, Group("Creature", 0, 0, figure).With(new AlphaGroup())),
            Piece("mask", "Props/CreatureBush", 0, -22, 3)
        ).With(
            BoxOf(Size),
            new ClipPlayer(
                new Clip(Perch, 2.4f, loop: true).Sway("animPoint/Creature/Body", -5, 5).Sway(wingPath, 0, -6),
                new Clip(Flap, 0.2f, loop: true).Sway(wingPath, 0, -85)
            )
        );
    }

    /// <summary>Tells the challenge's mode whether a creature of this kind is in the air.</summary>
    protected abstract void SetFlightFlag(bool isFlying);

    protected override void OnLoaded(Node visual) => TakeCover();

    private Vector3 GetFlyPostion() => UIBattelPanel.Instance.SlotOf(ScenePropsType).Position.XY().WithZ();

    private void TakeCover()
    {
        Creature.ResetLocal();
        Creature.LocalScale = new(RestScale);
        Creature.Require<AlphaGroup>().Alpha = 1;
        mask.Active = true;
        SortOrder.ResetSortOrderInPlayTween();
        Visual!.Require<ClipPlayer>().Play(Perch);
    }

    private void PlayAnimator(CardGameElementBase? lastCover)
    {
        if (IsCovered || IsCollected || !IsEnable)
            return;

        IsCollected = true;
        SetUnderWay(true);
        RecordUncovering(lastCover, new CollectElementUndo(this));
        mask.Active = false;
        BoardEffects.Play("EFF_Creature_Bush", Node.Position);
        AudioManager.PlaySound("unlock_animal");
        // A true result means that the guide has taken elementLogic as its callback, so calling it
        // here as well would launch the creature twice.
        if (!BoardGuide.PointAt(this, (int)EGuideID.CollectOneAnimal, lift: true, Hole, elementLogic))
            elementLogic();
    }

    private void elementLogic()
    {
        Visual!.Require<ClipPlayer>().Play(Flap);
        SortOrder.SetSortOrderInPlayTween();
        Delay(TakeOffTime, () => Fly(GetFlyPostion(), scale: 1, alpha: 0).Then(Arrive));
    }

    private Sequence Fly(Vector3 target, float scale, float alpha)
    {
        // Both fades keep the creature visible for much of the way. At half time InCubic has gone
        // one eighth of the way from 1 to 0, and OutCubic seven eighths from 0 to 1, so alpha is
        // 0.875 either way.
        var fade = Creature.Require<AlphaGroup>();
        // The art faces right, so a target to the left, or at the same X, turns it by 180 degrees.
        Creature.LocalAngles = new(0, target.X > Creature.Position.X ? 0 : 180, 0);
        return Steps()
            .Then(Creature.MoveTo(target.XY(), FlightTime).Eased(Ease.InOutSine))
            .With(Creature.ScaleTo(scale, FlightTime))
            .With(
                Tween
                    .Value(fade.Alpha, alpha, FlightTime, now => fade.Alpha = now)
                    .Eased(alpha > 0 ? Ease.OutCubic : Ease.InCubic)
            );
    }

    private void Arrive()
    {
        AudioManager.PlaySound("collect_complete");
        // The flight is closed and the count lowered before TryGameOver, so that its check meets
        // the finished state.
        SetUnderWay(false);
        Report(stillToCollect: -1);
        Leave();
        BattleCenter.TryGameOver();
    }

    private void Report(int stillToCollect) =>
        EventListenerManager.Trigger(
            EGameEvet.ChallengeActivityCollect,
            null,
            new EventData((int)ScenePropsType, stillToCollect)
        );

    private void SetUnderWay(bool isUnderWay)
    {
        // Stored first, because the query below reads HoldsUndo of this creature too. With two of
        // a kind in the air, the first to land leaves the flag true and the second clears it.
        _isUnderWay = isUnderWay;
        SetFlightFlag(ScenePropsManager.Instance.GetSceneProps(ScenePropsType).Any(prop => prop.HoldsUndo));
    }

    [Template("EFF_Creature_Bush", PrefabType.Effect)]
    private static Node BuildRustle() => Scatter("Props/FallingLeaf", 14, size: (20, 34));
}

/// <summary>Brings back a creature that a move freed.</summary>
public sealed class CollectElementUndo(CollectElement collect) : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        collect.Alive()?.elementUndo();
    }
}
