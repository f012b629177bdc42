/*
 * Keeps the cards of one tag out of play until the last thing lying on the box is removed.
 * RemoveChild then records an undo step and either leaves at once, when the field holds no such
 * card, or starts Pop, which hands over to Fly and, after the burst, to Reveal. Undo packs the box
 * again and hides and relinks the cards. The box stores no list of cards: Contents looks them up
 * by TagID at each use, so ReadParameters must have set the tag first.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A gift box that holds the field's cards of one tag. They appear once nothing lies on it.</summary>
[SceneProp(ScenePropsType.PaiHe)]
public sealed class ScenePaiHeController : VisibleProp
{
    public static readonly Vector2 Size = new(1.4f, 1.3f);

    private const string Confetti = "EFF_UI_PaiHe_CaiDai";
    private const float PopTime = 0.35f;
    private const float PopHeight = -0.5f;
    private const float PopScale = 1.5f;
    private const float ArcHeight = 0.8f;
    private const float SecondsPerUnit = 0.125f;
    private const float LongestFlight = 0.7f;
    private const float BurstTime = 0.3f;
    private const float GrowTime = 0.5f;
    private const float GrowSpread = 0.15f;

    public ECardTagID TagID { get; private set; }

    protected override bool IsLiftedInGuide => false;

    /// <summary>
    /// Searched afresh on each access, so Fly and Reveal see the field as it is then. A card
    /// without StageCardDataBase does not match, because null equals no tag.
    /// </summary>
    private List<CardTemplate> Contents =>
        BattleCenter.GetFieldOperationCards().FindAll(card => card.StageCardDataBase?.TagID == TagID);

    /// <summary>The part that flies.</summary>
    private Node Gift => Visual!.Child("Orgin").Child("Box");

    private Node Cushion => Visual!.Child("Orgin").Child("Cushion");

    /// <summary>The tag that a level's record names, or none.</summary>
    public static ECardTagID TagOf(StageScenePropsData record) =>
        Enum.TryParse(Split(record.ScenePropsParams, ';').FirstOrDefault(), out ECardTagID tag) ? tag : ECardTagID.Non;

    public override void RemoveChild(CardGameElementBase element)
    {
        base.RemoveChild(element);
        if (IsCovered || !IsEnable || HasLeft)
            return;

        // Recorded before the branch, so that the move can be undone whether the box leaves
        // silently or pops open.
        RecordUncovering(element, new ScenePaiHeControllerUndo(this));
        if (Contents.Count == 0)
            Leave();
        else
            Pop();
    }

    /// <summary>Closes the box on its cards again.</summary>
    public void Undo()
    {
        Return();
        Pack();
        // Pack has just reset this node, so the zero scale must be set after it for the box to
        // grow from nothing.
        var whole = Visual!.Child("Orgin");
        whole.LocalScale = Vector3.Zero;
        whole.ScaleTo(1, PopTime).Eased(Ease.OutCubic).For(this);

        var contents = Contents;
        foreach (var card in contents)
        {
            card.Effects.Clear();
            card.Hide();
        }
        // The cards are hidden by now, so linking them does not turn them face up. Reveal calls
        // Display first for the opposite result.
        LayFaceDown(contents);
    }

    /// <summary>
    /// Takes the tag from the record through TagOf, not from the fields passed in. A missing or
    /// unparsable tag gives Non, which is logged and returned as a failure.
    /// </summary>
    protected override bool ReadParameters(string[] fields)
    {
        TagID = TagOf(stageScenePropsData);
        if (TagID == ECardTagID.Non)
            DebugEx.LogError($"{Node.Name} {ScenePropsType} ScenePropsParams数据没有配置");
        return TagID != ECardTagID.Non;
    }

    protected override void OnLoaded(Node visual) => Pack();

    /// <summary>Links the cards afresh, face down; those that show and lie free then turn by themselves.</summary>
    private static void LayFaceDown(List<CardTemplate> cards)
    {
        foreach (var card in cards)
        {
            card.Node.KillTweens();
            (card.IsHide, card.Node.LocalScale) = (true, card.GetChangeScale());
            card.ShowSide(faceUp: false);
            card.ClearRelation();
        }
        // A second pass, because linking inside the first loop would let a later card's
        // ClearRelation cut links just made.
        cards.ForEach(card => card.CardRelation());
    }

    /// <summary>
    /// Reverses what Pop and Fly did to the parts: the shrunken cushion, the moved and enlarged
    /// gift, and its switched-off state after landing.
    /// </summary>
    private void Pack()
    {
        foreach (var part in new[] { Visual!.Child("Orgin"), Gift, Cushion })
            part.ResetLocal();
        Gift.Active = true;
        SortOrder.ResetSortOrderInPlayTween();
    }

    private void Pop()
    {
        IsBusy = true;
        SortOrder.SetSortOrderInPlayTween();
        AudioManager.PlaySound("Giftbox_show");
        Steps()
            .Then(Cushion.ScaleTo(0, PopTime).Eased(Ease.OutCubic))
            .With(Gift.MoveYTo(PopHeight, PopTime).Eased(Ease.OutCubic))
            .With(Gift.ScaleTo(PopScale, PopTime).Eased(Ease.OutCubic))
            .Then(Fly);
    }

    private void Fly()
    {
        Leave();
        Gift.SetLayerDeep((int)GameLayerType.CardTemplate);
        var start = Gift.Position;
        var end = TolvikTools.GetCenterPoint([.. Contents.Select(card => card.Node.Position)]).WithZ(start.Z);
        // The path bends through the midpoint raised by 0.8. From (0, 0) to (4, 0) it passes (2,
        // 0.8), so it is a little over 4 units long and takes a little over 0.5 s; from 5.6 units
        // on, the time stays at 0.7 s.
        Vector3[] path = [(start + end) / 2 + Vector3.UnitY * ArcHeight, end];
        var seconds = Math.Min(new Route(start, path, PathShape.CatmullRom).Length * SecondsPerUnit, LongestFlight);

        AudioManager.PlaySound("Giftbox_move");
        Steps()
            .Then(Gift.MoveAlong(path, seconds).Eased(Ease.Linear))
            .Then(() =>
            {
                Gift.Active = false;
                BoardEffects.Play(Confetti, end);
                AudioManager.PlaySound("Giftbox_bomb");
            })
            .Wait(BurstTime)
            .Then(Reveal)
            .Wait(GrowTime)
            .Then(EndAnimation);
    }

    private void Reveal()
    {
        AudioManager.PlaySound("Giftbox_show");
        var contents = Contents;
        contents.ForEach(card => card.Display());
        // LayFaceDown kills tweens and sets the full scale, so the zero scale and the growth have
        // to follow it.
        LayFaceDown(contents);
        foreach (var card in contents)
        {
            (card as PokerTemplate)?.InitAdditionEffect(card.StageCardDataBase!);
            card.Node.LocalScale = Vector3.Zero;
            card.Node.ScaleTo(card.GetChangeScale(), GrowTime).Eased(Ease.OutBack).After(Rng.Range(0, GrowSpread));
        }
    }

    /// <summary>
    /// Gift and Cushion find their nodes by these names. The idle clip moves Art inside Box, which
    /// leaves Box itself free for the tweens of Pop and Fly.
    /// </summary>
    [Template("pkPaiHe", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                "Orgin",
                0,
                0,
                Group("Cushion", 0, 0, Piece("Art", "Props/Cushion", 0, -52, 1)),
                Group("Box", 0, 0, Piece("Art", "Props/GiftBox", 0, 14, 2))
                    .With(new ClipPlayer(new Clip("Idle", 2.2f, loop: true).Sway("Art", -2, 2).Pulse("Art", 1.03f)))
            )
        ).With(BoxOf(Size));

    [Template(Confetti, PrefabType.Effect)]
    private static Node BuildConfetti() =>
        new Node().With(
            BoardEffects.Flash(420),
            BoardEffects.Sparkles(16, speed: 420),
            new ParticleEmitter("Kit/Confetti")
            {
                Burst = 60,
                Colors = [Color.White, Palette.Coral, Palette.Gold, Palette.Cream],
                Speed = (180, 560),
                Spin = (-400, 400),
                Tumble = (200, 600),
                Gravity = 600,
            }
        );
}

/// <summary>Closes a card box again. The move that it follows ends the undo.</summary>
public sealed class ScenePaiHeControllerUndo(ScenePaiHeController box) : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        box.Alive()?.Undo();
    }
}
