/*
 * Builds one chest of the progress bar and plays its clips. Build turns automatic play off, so
 * SetState has to choose the first clip, along with the number or the tick. StepOut and StepBack
 * take the chest off the bar and return it, and StepOut must come first because it stores the
 * place to return to. The last state set also decides whether a tap peeks and whether the number
 * reappears after the trip.
 */
namespace Veltrane.Game.Activities.MermaidDice;

public enum MermaidDiceState
{
    /// <summary>The fish has not reached it.</summary>
    Normal,
    Unclaimed,
    Received,
}

/// <summary>A chest on the bar, over the position at which it opens.</summary>
public sealed class MermaidDiceActivityRewardItem : Component
{
    /// <summary>
    /// Play finds clips by these names, so each needs its clip in the player made by Build.
    /// </summary>
    private const string Presenting = "EFF_UI_MeiRenYu_BaoXiang_A_01",
        Packed = "EFF_UI_MeiRenYu_BaoXiang_A_03",
        Waiting = "EFF_UI_MeiRenYu_BaoXiang_B_01",
        Opening = "EFF_UI_MeiRenYu_BaoXiang_B_02",
        Emptied = "EFF_UI_MeiRenYu_BaoXiang_B_03";

    private ClipPlayer animator = null!;
    private Node count = null!,
        tick = null!;
    /// <summary>
    /// Kept in the parent's space, so the way back still fits if the bar has moved meanwhile.
    /// </summary>
    private Vector3 home;

    public int index { get; private init; }

    public MermaidDiceState mermaidDiceState { get; private set; }

    /// <param name="peek">Told the index when the shut chest is tapped.</param>
    public static Node Build(int index, int threshold, bool isEnd, Action<int> peek)
    {
        var chest = new MermaidDiceActivityRewardItem
        {
            index = index,
            animator = new ClipPlayer(
                isEnd ? ChestArt.Eager(Waiting) : ChestArt.Still(Waiting),
                ChestArt.Opening(Opening),
                ChestArt.Opening(Presenting),
                ChestArt.Hopping(Packed, 0.5f),
                ChestArt.Still(Emptied).Active("Body/Closed", (0, false)).Active("Body/Opened", (0, true))
            )
            {
                AutoPlay = false,
            },
        };
        var face = Kit.Box(
            90,
            90,
            ChestArt.Build(isEnd ? "star" : "box2", isEnd ? 104 : 84).With(chest.animator),
            Kit.Value($"{threshold}", TextLook.Outlined).Sized(70, 32).At(0, -52).Into(out chest.count),
            Kit.Picture("Kit/Tick", 40).At(0, -48).Into(out chest.tick)
        );
        return Kit.Tappable(face, RewardClick).Named($"Chest{index}").With(chest);

        void RewardClick()
        {
            // Read at the time of the tap, so a chest stops answering once SetState moves it past
            // Normal.
            if (chest.mermaidDiceState == MermaidDiceState.Normal)
                peek(index);
        }
    }

    /// <summary>
    /// The number and the tick sit at almost the same spot, so at most one shows; an Unclaimed
    /// chest shows neither.
    /// </summary>
    public void SetState(MermaidDiceState itemState)
    {
        mermaidDiceState = itemState;
        (count.Active, tick.Active) = (itemState == MermaidDiceState.Normal, itemState == MermaidDiceState.Received);
        animator.Play(
            itemState switch
            {
                MermaidDiceState.Normal => Waiting,
                MermaidDiceState.Unclaimed => Opening,
                _ => Emptied,
            }
        );
    }

    public void Present() => animator.Play(Presenting);

    /// <summary>
    /// Ends on the waiting clip whatever the state is, and leaves mermaidDiceState unchanged.
    /// </summary>
    public void Shut() => animator.PlayThen(Packed, Waiting);

    /// <summary>Leaves the bar for a world position.</summary>
    public Tween StepOut(Vector3 stage, float scale, float seconds)
    {
        (home, count.Active) = (Node.LocalPosition, false);
        // Runs beside the move for the same time; only the move is returned for the caller to
        // await.
        Node.ScaleTo(scale, seconds);
        return Node.MoveTo(stage, seconds).Eased(Ease.InOutCubic);
    }

    public Tween StepBack(float seconds)
    {
        Node.ScaleTo(1, seconds);
        // The state is checked on landing, so a chest opened while away comes back without its
        // number.
        return Node.MoveLocalTo(home, seconds)
            .Eased(Ease.InOutCubic)
            .OnComplete(() => count.Active = mermaidDiceState == MermaidDiceState.Normal);
    }
}
