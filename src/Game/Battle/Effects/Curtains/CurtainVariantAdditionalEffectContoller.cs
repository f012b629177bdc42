/*
 * Gives the curtain its reed picture and adds a condition to the face rule, while the base class
 * counts moves and decides the phase. Phase changes arrive through ShowSwitch, which picks a clip
 * by IsOpen; leaving plays End.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A blind of reeds, which rises and falls but leaves its card's face alone.</summary>
[CardEffect(AdditionalEffectID.CurtainVariant)]
public sealed class CurtainVariantAdditionalEffectContoller : CurtainEffect
{
    private const string Rise = "XiaoShi";
    private const string Fall = "ChuXian";
    private const string End = "End";
    private const string Strands = "Orgin/Strands";

    /// <summary>The length of the raised reeds, as a share of their full length.</summary>
    private const float Raised = 0.17f;

    /// <summary>
    /// Shared by all blinds, so that they alternate: the first gets 0 and starts closed, the second
    /// gets 1 and starts open.
    /// </summary>
    private static int CurtainNum;

    public override bool IsCalculateProbability(ref MergePokerData data) =>
        IsEnable && !IsTrigger && base.IsCalculateProbability(ref data);

    protected override int CountNewCurtain() => CurtainNum++;

    protected override void ShowPhase()
    {
        // The clip must start first, since the stop leaves its last pose: strands at 0.17 when
        // open, at full length when closed.
        ShowSwitch(isUndo: false);

        // A clip that is stopped jumps to its last pose.
        Visual?.Require<ClipPlayer>().Stop();
    }

    /// <summary>
    /// The phase has already changed here, so undo needs no clip of its own: taking back a closing
    /// makes IsOpen true and plays Rise.
    /// </summary>
    protected override void ShowSwitch(bool isUndo) => Play(IsOpen ? Rise : Fall);

    protected override void EnterInvalidation() => Play(End);

    protected override void EnterBuffClear()
    {
        Delay(delayTime, EnterInvalidation);
        RemoveAfter(delayTime + LeaveTime);
    }

    /// <summary>
    /// The strands hang from a pivot at their top edge, so scaling Y draws them up towards the rod.
    /// </summary>
    [Template("pkReedCurtain", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                "Orgin",
                0,
                20,
                Piece("Strands", "ReedStrands", 0, 2, 6, new(0.5f, 1)),
                Piece("Rod", "ReedRod", 0, -2, 7)
            )
        ).With(
            new ClipPlayer(
                new Clip(Fall, 0.6f)
                    .Scale("Orgin", (0, 1))
                    .ScaleY(Strands, (0, Raised), (0.35f, 1.06f), (0.6f, 1))
                    .Turn(Strands, (0, 0), (0.3f, 4), (0.45f, -3), (0.6f, 0)),
                new Clip(Rise, 1).Scale("Orgin", (0, 1)).ScaleY(Strands, (0, 1), (0.15f, 1.05f), (1, Raised)),
                new Clip(End, LeaveTime).PopOut("Orgin")
            )
            {
                AutoPlay = false,
            }
        );
}
