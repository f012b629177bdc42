/*
 * Collects a hidden box as soon as nothing covers it. CardRelation and RemoveChild both lead to
 * PlayAnimator, which counts the box, records an undo step and starts the hop. BlindBoxUndo
 * reverses this through elementUndo. The isCollected flag keeps a box from being counted twice,
 * and _mask holds the dark screen from Raise until Lower.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Activities.BlindBox;

/// <summary>A blind box that lies under a card. When it is uncovered it hops to the middle, and is counted by the scene collection.</summary>
[SceneProp(ScenePropsType.BlindBox)]
public sealed class BlindBoxController : VisibleProp
{
    private const string Template = "BlindBox";
    private const string Idle = "Idle";
    private const string Jump = "Jump";
    private const float HopSeconds = 0.3f;
    private const float JumpSeconds = 0.7f;
    private const float ShrinkSeconds = 0.5f;
    private const float FlightSeconds = 0.6f;

    private bool isCollected;
    private Node? _mask;

    protected override string VisualTemplate => Template;

    protected override Vector2? GuideHole => new(120, 120);

    /// <summary>
    /// Nothing is collected while the cards are being dealt. Afterwards a box found uncovered is
    /// collected with no last cover, as no card was removed to reveal it.
    /// </summary>
    public override void CardRelation()
    {
        base.CardRelation();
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
        // Clearing may come in mid-hop, before the animation has lowered the box, so the mask is
        // taken away here too.
        Lower();
        base.ResourceClear();
    }

    public void elementUndo()
    {
        // Cleared so that the box can be collected again when its cover is next removed.
        isCollected = false;
        Return();
        // The animation has moved the visual and shrunk it to half size, so its local placement is
        // restored.
        Visual!.ResetLocal();
        SceneElementCollectSystem.Instance.ReduceNum();
    }

    protected override void OnLoaded(Node visual) => visual.Require<ClipPlayer>().Play(Idle);

    [Template(Template, PrefabType.Item)]
    private static Node Build() =>
        new Node("", Piece("Image", "BlindBoxPanel/wrapped", 0, 0, 1)).With(
            BoxOf(new(1, 1.1f)),
            new ClipPlayer(
                new Clip(Idle, 2, loop: true).Sway("Image", -3, 3),
                new Clip(Jump, JumpSeconds).Pulse("Image", 1.7f)
            )
        );

    private void PlayAnimator(CardGameElementBase? lastCover)
    {
        if (IsCovered || isCollected || Visual is not { } blindBox)
            return;
        // The flag and the count are set before the animation, so the tally does not wait for the
        // flight to end.
        isCollected = IsBusy = true;
        SceneElementCollectSystem.Instance.AddNum();
        RecordUncovering(lastCover, new BlindBoxUndo(this));
        Raise(blindBox);

        var (start, clips) = (blindBox.Position, blindBox.Require<ClipPlayer>());
        // The bend is 40% nearer the middle in X. Its Y is 0 for a start below the middle and
        // doubled for one above: (-200, -300) bends at (-120, 0), and (-200, 150) at (-120, 300).
        Vector3 bend = new(start.X * 0.6f, start.Y + Math.Abs(start.Y), start.Z);
        Steps()
            .Then(blindBox.MoveAlong([bend, Vector3.Zero], HopSeconds, PathShape.Linear))
            .Then(() => clips.PlayThen(Jump, Idle))
            .Wait(JumpSeconds)
            .Then(blindBox.ScaleTo(0.5f, ShrinkSeconds))
            .With(blindBox.MoveTo(UIBattelPanel.GetCoinPos().XY(), FlightSeconds).Eased(Ease.OutCubic))
            .Then(() =>
            {
                Lower();
                Leave();
                EndAnimation();
            });
    }

    /// <summary>Darkens the screen, with the box above the dark.</summary>
    private void Raise(Node blindBox)
    {
        blindBox.SetLayerDeep((int)GameLayerType.GuideCard);
        var hud = UIBattelPanel.Instance.Node;
        UIManager.Instance.AddUI(
            nameof(pkGuideMask),
            hud,
            hud,
            UiType.Cell,
            (mask, _) => (_mask = mask.Stretch()).Require<pkGuideMask>().Init()
        );
    }

    private void Lower()
    {
        // Both the animation's end and ResourceClear call this, so a missing mask is accepted.
        if (_mask != null)
            UIManager.Instance.RemoveUI(_mask);
        _mask = null;
        Visual?.SetLayerDeep((int)GameLayerType.CardTemplate);
    }
}

/// <summary>Puts a blind box back under the card that has uncovered it.</summary>
public sealed class BlindBoxUndo(BlindBoxController collect) : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        // A box that is no longer alive is skipped, and its count is then left as it is.
        collect.Alive()?.elementUndo();
    }
}
