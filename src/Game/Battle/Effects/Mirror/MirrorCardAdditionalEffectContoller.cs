/*
 * Turns a blank card into a copy of the top card of the recycle pile. Reveal notes the top card's
 * face, picture and possible card id at the tap, then sends an image of it to the mirror. On
 * arrival the card takes the noted values, the effect is spent and an undo is pushed. That undo
 * restarts the effect, and EnterStart makes the card faceless again.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A card without a face, which a tap makes a copy of the recycle pile's top card.</summary>
[CardEffect(AdditionalEffectID.MirrorCard)]
public sealed class MirrorCardAdditionalEffectContoller : FacelessEffect
{
    private const string Gleam = "EFF_Card_MagicMirror_01";
    private const string Melt = "EFF_Card_MagicMirror_02";
    private const float MeltTime = 0.3f;
    private const float FlightSpeed = 30;

    private string _imageTemplate = "";

    protected override ECardAnimationType RevealingState => ECardAnimationType.Anti_debuff_MirrorCard_remove;

    protected override bool IsClearable => false;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        _imageTemplate = row.Text(1);
    }

    /// <summary>
    /// A top card without merge data has no face to copy, so the tap is turned down before anything
    /// starts.
    /// </summary>
    protected override bool CanReveal(PokerTemplate top) => top.mergeCardData != null;

    protected override void Reveal(PokerTemplate top)
    {
        // Play goes on during the flight, and may even destroy the copied card.
        var face = top.mergeCardData;
        // Set only for a top card of type mergeCard, whose data must be copied by id. For other
        // cards it stays null, and the face alone is enough.
        var unrankedId = top.cardType == ECardType_new.mergeCard ? top.cardDataF?.id : null;
        var picture = top.CardRoot.GetInChildren<SpriteRenderer>()?.Sprite;
        PlacePart(_imageTemplate, top.Node.Position, Fly);

        void Fly(Node image)
        {
            image.Child("Face").Require<SpriteRenderer>().Sprite = picture;
            // The speed is fixed, so the time grows with the distance: 15 units take half a
            // second.
            var seconds = Vector2.Distance(image.Position.XY(), Card.Node.Position.XY()) / FlightSpeed;
            image.MoveTo(Card.Node.Position, seconds).Eased(Ease.Linear).For(this).OnComplete(() => Arrive(image));
        }

        void Arrive(Node image)
        {
            ReturnPart(image);
            // The card data is rebuilt first and the noted face applied afterwards, so the face
            // has the last word.
            if (unrankedId is { } cardId)
                Card.InitCardDataNew(cardId, Card.SortOrder.CardLayer, Card.CurField);
            Poker.ChangeFace(face);
            Spend();
            ChangeState(EffectState.Invalidation);
            // Pushed on arrival, once there is a finished copy to take back.
            BattleUndoManager.Instance.Push(new MirrorCardUndo { CurSeaweedCard = Card });
        }
    }

    protected override void OnLoaded() => Play(Gleam);

    protected override void EnterStart()
    {
        Play(Gleam);
        // Copying a mergeCard rebuilds the card from that card's id, so the type is set back along
        // with the face. A null face is what makes the card blank.
        Card.cardType = ECardType_new.normalPoker;
        Poker.ChangeFace(null);
    }

    protected override void EnterInvalidation()
    {
        Play(Melt);
        Burst(BoardEffects.MergeSparkle);
        AudioManager.PlaySound("mirror_card");
        RestCard();
    }

    /// <summary>
    /// Melt leaves the plate invisible. Gleam's single key at time 0 makes it opaque again, so a
    /// restored mirror needs no reset of its own.
    /// </summary>
    [Template("pkMirror", PrefabType.Item)]
    private static Node Build() =>
        new Node("", Piece("Plate", "MirrorPlate", 0, 0, 6), Piece("Glint", "MirrorGlint", 16, 34, 7)).With(
            new ClipPlayer(
                new Clip(Gleam, 1.8f, loop: true)
                    .Fade("Plate", (0, 1))
                    .Scale("Glint", (0, 0), (0.4f, 1), (0.9f, 0))
                    .Turn("Glint", (0, 0), (0.9f, 90)),
                new Clip(Melt, MeltTime).Fade("Plate", (0, 1), (MeltTime, 0)).PopOut("Glint")
            )
        );

    /// <summary>
    /// Fly replaces the Face sprite with the copied card's picture, while Glass lies one sort order
    /// higher and keeps its own art.
    /// </summary>
    [Template("pkMirrorImage", PrefabType.Item)]
    private static Node BuildImage() =>
        new Node("", Piece("Face", "MirrorImage", 0, 0, 1), Piece("Glass", "MirrorImage", 0, 0, 2)).With(
            BoardEffects.Wake()
        );
}

/// <summary>Takes back a copy: the card is a blank mirror again.</summary>
public sealed class MirrorCardUndo : BaseBattleUndo
{
    public required CardTemplate CurSeaweedCard { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        UndoOver();
        CurSeaweedCard.CurEffect?.ReStart();
    }
}

/// <summary>The mirror makes its copy.</summary>
[CardState(ECardAnimationType.Anti_debuff_MirrorCard_remove)]
public sealed class CardFsm_Anti_debuff_MirrorCard_remove : RevealingCardState<MirrorCardAdditionalEffectContoller>;
