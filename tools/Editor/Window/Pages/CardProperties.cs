/*
 * Turns the selected cards into rows of controls for the page on the right. Rows puts together the
 * common rows, those that OfItsKind picks by the type of the first card's item, and those that
 * OnField adds for a card on the board. Building only reads; a change happens later, when a
 * control calls its callback, which goes through the desk. Most callbacks come from Edit, which
 * applies one change to each selected card whose item has the fitting type.
 */
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

/// <summary>The properties of the selected cards. It shows those of the first, and a change is made to all that can take it.</summary>
public sealed class CardProperties(Desk desk, List<StageEditorTempPoker> cards)
{
    /// <summary>
    /// Needs a list that is not empty; ToolPages.Selection makes this object only when at least one
    /// card is selected.
    /// </summary>
    private StageEditorTempPoker Card => cards[0];

    private StageEditorPokerBase Item => Card.stageEditorPoker;

    private List<Node> Nodes => cards.ConvertAll(card => card.Node);

    public IEnumerable<Node> Rows()
    {
        // A pile card is named by its place counted from 1, so the card at index 0 is "Deal card
        // 1".
        yield return Heading(
            cards.Count > 1 ? $"{cards.Count} cards"
            : Card.IsOnField ? $"Card {Card.CardIndexID}"
            : $"Deal card {desk.Pile.stageIdelPukes.IndexOf(Card) + 1}"
        );
        yield return Choice(
            "Kind",
            Card.mCardType,
            Choices.Kinds,
            kind => desk.Do(() => desk.Manager.ChangeCardType(Nodes, kind))
        );
        // The first card alone decides which rows appear, even when the others are of another type
        // or lie in the pile.
        foreach (var row in OfItsKind().Concat(Card.IsOnField ? OnField() : []))
            yield return row;
        yield return Choice(
            "Back",
            Item.CardBackId,
            Choices.Backs,
            Edit<StageEditorPokerBase, ECardBackID>((item, back) => item.CardBackId = back)
        );
        yield return Choice(
            "Tag",
            Item.TagID,
            Choices.Named<ECardTagID>(),
            Edit<StageEditorPokerBase, ECardTagID>((item, tag) => item.TagID = tag)
        );
        yield return Check(
            "Face up from the start",
            Item.isOpen,
            Edit<StageEditorPokerBase, bool>((item, open) => item.isOpen = open)
        );
        // The row is hidden when the first card is a skill card, but one may come later in the
        // selection. The callback therefore tests each item and leaves a skill card's isBig false.
        if (Card.IsOnField && Item is not StageEditorSkillPoker)
            yield return Check(
                "Big",
                Item.isBig,
                Edit<StageEditorPokerBase, bool>((item, big) => item.isBig = big && item is not StageEditorSkillPoker)
            );
        // This flag belongs to the card and not to its item, so it is set directly instead of
        // through Edit.
        if (Card.IsOnField)
            yield return Check(
                "Lines over the card",
                Card.showLines,
                shows => desk.Set(() => cards.ForEach(card => card.showLines = shows))
            );
        yield return Buttons(("Copy", desk.Copy), ("Delete", desk.Delete));
    }

    /// <summary>A flower and the butterfly back go together.</summary>
    private static void SetEffect(StageEditorPokerBase item, AdditionalEffectID effect)
    {
        // Skill cards can reach this in a mixed selection whose first card is of another type.
        if (item is StageEditorSkillPoker)
            return;
        // Choosing Butterfly also sets that back. Choosing another effect later returns the
        // butterfly back to Nomal, while any other back is left as it is.
        item.additionalEffectID = effect;
        if (effect == AdditionalEffectID.Butterfly)
            item.CardBackId = ECardBackID.Butterfly;
        else if (item.CardBackId == ECardBackID.Butterfly)
            item.CardBackId = ECardBackID.Nomal;
    }

    /// <summary>
    /// An item of neither type gets no rows of its own.
    /// </summary>
    private IEnumerable<Node> OfItsKind() =>
        Item switch
        {
            StageEditorNomalPoker faced =>
            [
                Choice(
                    "Suit",
                    faced.pukeDecor,
                    Choices.SuitsAndColours,
                    Edit<StageEditorNomalPoker, EPokerSuit>((item, suit) => item.pukeDecor = suit)
                ),
                Choice(
                    "Rank",
                    faced.num,
                    Choices.CardRanks.Append((PokerData.RandomOrder, "Any")),
                    Edit<StageEditorNomalPoker, int>((item, rank) => item.num = rank)
                ),
            ],
            StageEditorEmptyPoker faceless =>
            [
                Captioned(
                    "Ranks (a note)",
                    Dropdown(
                        "Lowest rank",
                        100,
                        faceless.minRandomValue,
                        Choices.CardRanks,
                        Edit<StageEditorEmptyPoker, int>((item, rank) => item.minRandomValue = rank)
                    ),
                    Dropdown(
                        "Highest rank",
                        100,
                        faceless.maxRandomValue,
                        Choices.CardRanks,
                        Edit<StageEditorEmptyPoker, int>((item, rank) => item.maxRandomValue = rank)
                    )
                ),
            ],
            _ => [],
        };

    private IEnumerable<Node> OnField()
    {
        yield return Whole(
            "Layer",
            Card.LayerID,
            layer => desk.Do(() => desk.Manager.ChangeToNewLayer(Nodes, layer)),
            0,
            StageEditorConfig.MostLayers
        );
        // Offered for one card only, since one x or y given to several would line them all up on
        // it.
        foreach (var row in cards.Count == 1 ? PropProperties.Place(desk, Card.Node) : [])
            yield return row;
        // Nodes that IsMovable rejects are passed over, so an angle typed for a mixed selection
        // reaches the rest.
        yield return Number(
            "Angle",
            Geometry.ShortestTurn(0, Card.Node.LocalAngles.Z),
            angle => desk.Do(() => Nodes.FindAll(Desk.IsMovable).ForEach(card => card.Turned(angle))),
            step: 5,
            least: -360,
            most: 360
        );
        // Ends the rows here, in keeping with SetEffect, which ignores skill cards.
        if (Item is StageEditorSkillPoker)
            yield break;
        yield return Choice(
            "Effect",
            Item.additionalEffectID,
            Choices.Effects,
            Edit<StageEditorPokerBase, AdditionalEffectID>(SetEffect)
        );
        if (Item.additionalEffectID != AdditionalEffectID.Non)
            yield return Text(
                "Parameters",
                Item.additionalEffectParams,
                Edit<StageEditorPokerBase, string>((item, text) => item.additionalEffectParams = text)
            );
    }

    /// <summary>
    /// The type test makes the cast valid and lets a mixed selection be edited: a new suit for two
    /// faced cards and a skill card changes the two. The cards are filtered when the callback runs,
    /// not when the row is built, so those destroyed in between are left out.
    /// </summary>
    private Action<TValue> Edit<TItem, TValue>(Action<TItem, TValue> change)
        where TItem : StageEditorPokerBase =>
        value =>
            desk.Do(() =>
            {
                foreach (var card in cards.Where(card => card.IsAlive() && card.stageEditorPoker is TItem))
                    card.Edit(item => change((TItem)item, value));
            });
}
