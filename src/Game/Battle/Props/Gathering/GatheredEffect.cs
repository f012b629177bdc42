/*
 * Sends the picture on a card to a receiving prop and brings it back on an undo. EnterInvalidation
 * picks the receiver, reserves a place with GetCanHide and flies there, and AddStep counts the
 * effect on landing. When the undo of the same card starts, PumpkinUndoLogic gives the count back
 * through UpdateUI and flies the picture home. pumpkinCar links the two halves: it is set at
 * take-off and cleared on the way back.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A thing on a card that flies to a <see cref="GatheringProp"/> when the card merges, and back with an undo.</summary>
public abstract class GatheredEffect : VisibleEffect
{
    private const float SecondsPerUnit = 0.125f;
    private const float LongestFlight = 0.7f;

    private static readonly Vector3 RestPlace = new(0.3f, -0.62f, 0);

    /// <summary>The prop that it flew to; null while it is on its card, and when no prop wanted it.</summary>
    private GatheringProp? pumpkinCar;

    protected abstract ScenePropsType Receiver { get; }

    protected virtual float LandingScale => 1;

    protected virtual float LongestReturn => LongestFlight;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.OperatinUndoStart, PumpkinUndoLogic)];

    // It sets off as soon as its card does, and does not wait for the card to land.
    public override void OperationUndo() { }

    protected static Node BuildPicture(string art) =>
        new Node("", Piece("Orgin", art, 0, 8, 8)).With(
            new SetRenderAlpha(),
            new ClipPlayer(new Clip("Rock", 2.4f, loop: true).Sway("Orgin", -7, 7))
        );

    protected override void OnLoaded() => Visual!.LocalPosition = RestPlace;

    protected override void EnterStart() => Visual!.LocalPosition = RestPlace;

    protected override void EnterInvalidation()
    {
        var props = ScenePropsManager.Instance.GetSceneProps(Receiver).Cast<GatheringProp>().ToList();
        if ((pumpkinCar = props.FindLast(prop => prop.IsAccepting)) is not { } receiver)
        {
            // Reached when no such prop exists or when none accepts more; only in the second case
            // is the picture hidden.
            ReportNoReceiver(isAbsent: props.Count == 0);
            if (props.Count > 0)
                Visual!.Active = false;
            return;
        }

        // Reserves the place at take-off, not at landing. With 3 needed, 1 landed and 1 already
        // flying, this makes 2 in flight for 2 open places, and IsAccepting turns false for the
        // next effect.
        receiver.GetCanHide();
        Fly(Visual!.Position, receiver.GetPoint(), LandingScale, LongestFlight)
            .OnComplete(() =>
            {
                Reattach();
                Visual.Active = false;
                if (receiver.IsAlive())
                    receiver.AddStep(this);
            });
    }

    protected abstract void ReportNoReceiver(bool isAbsent);

    private void PumpkinUndoLogic(object? sender, EventArgs? args)
    {
        if (sender != Card || !IsTrigger || IsGone)
            return;
        ReStart();
        if (pumpkinCar.Alive() is not { } receiver)
            return;

        pumpkinCar = null;
        receiver.UpdateUI(this);
        IsBusy = true;
        Visual!.LocalScale = new(LandingScale);
        Fly(receiver.GetPoint(), Card.StagePoint(RestPlace), scale: 1, LongestReturn)
            .OnComplete(() =>
            {
                Reattach();
                IsBusy = false;
                TryBuffClear();
            });
    }

    private Tween Fly(Vector3 from, Vector3 to, float scale, float longest)
    {
        // Levelling Z keeps depth out of the path length, which sets the flight time.
        from.Z = to.Z;
        Vector3[] arc = [from, (from + to) / 2 + Vector3.UnitY, to];
        var seconds = Math.Min(TolvikTools.CalcPathLength(arc) * SecondsPerUnit, longest);
        DetachVisual();
        Visual!.Position = from;
        Visual.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.UIAnimationSortOderIndex);
        Visual.ScaleTo(scale, seconds);
        // The tween starts at the current position, set to the first point above, so only the
        // midpoint and the end are passed.
        return Visual.MoveAlong(arc[1..], seconds);
    }

    private void Reattach()
    {
        SeatVisual();
        Visual!.LocalPosition = RestPlace;
    }
}
