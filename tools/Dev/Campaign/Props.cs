/*
 * Places a level's prop together with the cards that belong to it. A method adds shapes to the
 * draft, may mark cards with an effect or a tag, and then adds the prop with its type, a settings
 * string and a position. Where the settings count or name marked cards, the marking comes first or
 * uses the same name. A result of 0 from Butterfly or Tortoise means that the field did not suit
 * and no prop was added.
 */
using Veltrane.Dev.Campaign.Layouts;
using Veltrane.Game.Battle;
using static Veltrane.Dev.Campaign.Layouts.Shape;

namespace Veltrane.Dev.Campaign;

/// <summary>Sets each prop up in a level, with the cards that go with it. Each answers as <see cref="Feature.Place"/> does.</summary>
internal static class Props
{
    /// <summary>
    /// The four suit codes run from 14 to 17, and TwoSuits draws from them.
    /// </summary>
    private const int FirstSuitCode = 14;
    private const int UnderTheProp = 1;

    public static int TreasureBox(Draft draft)
    {
        draft.Add(Rows(1, 2).At(0, 1.4f), depth: 2);
        // A guide has the player tap the chest, so nothing lies on the first.
        draft.Add(Row(2, draft.IsIntroduction ? -1.42f : -1));
        return draft.Add(ScenePropsType.GameBox, $"{draft.Dice.Roll(1, 13)};{draft.Dice.Roll(1, 4)}", new(0, 0.15f, 1));
    }

    public static int NumberLock(Draft draft)
    {
        draft.Add(Rows(1, 2).At(0, 0.8f), UnderTheProp);
        return draft.Add(ScenePropsType.ShuZiSuo, null, new(0, -0.1f, 0));
    }

    /// <summary>
    /// The settings join a fixed number and two suit codes, as in 2.9;15|17.
    /// </summary>
    public static int Banner(Draft draft)
    {
        draft.Add(Row(3, 2.1f), UnderTheProp);
        draft.Add(Rows(1, 2).At(0, -0.9f));
        return draft.Add(ScenePropsType.ColorBanner, $"2.9;{TwoSuits(draft)}", new(1.45f, 1, 0));
    }

    public static int AreaLock(Draft draft)
    {
        var side = draft.Dice.Pick([AreaDirection.Left, AreaDirection.Right]);
        // The sign mirrors the whole set-up: for Left it is -1, which puts the lock at x -1.4 and
        // the cards at 0.5, on the other side of the middle.
        var outwards = side == AreaDirection.Left ? -1 : 1;
        draft.Add(Rows(1, 2, 1, 2).At(-0.5f * outwards, 0.5f));
        return draft.Add(ScenePropsType.AreaLock, $"{(int)side};{TwoSuits(draft)}", new(1.4f * outwards, 0.2f, 0));
    }

    public static int CardBox(Draft draft)
    {
        // Only the cards of this call get the tag. The prop is given the tag's name as its
        // setting, so the two must stay the same; the row added next is left untagged.
        foreach (var card in draft.Add(Rows(2, 3).At(0, 1.7f), depth: 2))
            card.TagID = ECardTagID.PaiHe;
        draft.Add(Row(2, -1.3f));
        return draft.Add(ScenePropsType.PaiHe, nameof(ECardTagID.PaiHe), new(0, -0.3f, 1));
    }

    public static int PumpkinCart(Draft draft)
    {
        // The setting is built from what Put returns, not from the roll, so it matches the
        // pumpkins that found a card. They are put before the rows below are added.
        var pumpkins = draft.Put(AdditionalEffectID.Pumpkin, draft.Dice.Roll(2, 4));
        draft.Add(Rows(1, 2, 2).At(0, 1), UnderTheProp);
        return draft.Add(ScenePropsType.Pumpkin, $"{pumpkins}", new(0, -0.5f, 0));
    }

    public static int Mermaid(Draft draft)
    {
        // The buried potions are put first, then two more wherever Put chooses by default, and the
        // setting holds the sum of both results.
        var potions =
            draft.Put(AdditionalEffectID.MedicinalLiquid, 2, Zone.Buried)
            + draft.Put(AdditionalEffectID.MedicinalLiquid, 2);
        draft.Add(Rows(1, 2).At(0, -0.9f));
        return draft.Add(ScenePropsType.Mermaid, $"{potions}", new(0, 1.7f, 0));
    }

    public static int Butterfly(Draft draft)
    {
        // Without two butterflies in the open the prop is given up. The second pair is not
        // checked, so the prop comes even if fewer are found for it.
        if (draft.Put(AdditionalEffectID.Butterfly, 2, Zone.Open) < 2)
            return 0;
        draft.Put(AdditionalEffectID.Butterfly, 2, draft.IsIntroduction ? Zone.Anywhere : Zone.Bottom);
        // This goes through the whole level, so butterflies that were there before get the card
        // back too.
        foreach (
            var card in draft.Level.OpreationCardDatas.Where(card =>
                card.AdditionalEffectID == AdditionalEffectID.Butterfly
            )
        )
            card.CardBackId = ECardBackID.Butterfly;
        return draft.Add(ScenePropsType.Butterfly, null, new(0, 0, -1));
    }

    /// <summary>Takes a path whose ends are in plain view, and which runs under a good part of the field.</summary>
    public static int Tortoise(Draft draft)
    {
        const float RoomAtTheEnds = 1.7f;
        var cards = draft.Level.OpreationCardDatas;
        // Takes the first path in shuffled order that keeps the centre of every card more than 1.7
        // from both ends and runs under more than a third of the cards. The division drops the
        // remainder: of 40 cards, at least 14 must be crossed.
        var path = draft
            .Dice.Shuffled(TortoisePaths.All)
            .Find(path =>
                cards.TrueForAll(card =>
                    Math.Min(
                        Vector2.Distance(card.Place(), path.Value[0]),
                        Vector2.Distance(card.Place(), path.Value[^1])
                    ) > RoomAtTheEnds
                )
                && cards.Count(card =>
                    TortoisePaths.Segments(path.Value).Any(stretch => stretch.Overlap(CardOutline.Of(card)) > 0)
                )
                    > cards.Count / 3
            );
        // Find yields a default entry with a null key when no path fits.
        return path.Key == null ? 0 : draft.Add(ScenePropsType.GoHome, path.Key, BeneathAll(draft));
    }

    public static int MoveUpBoards(Draft draft)
    {
        // The first board holds all the cards that the collectors mark, which leaves little of the deal pile for a third.
        var boards = draft.Dice.OneIn(4) ? 3 : 2;
        // The field as it stands is the first board, so one figure fewer is taken. With three
        // boards, the two figures go one and two spacings above the centre of the free area.
        foreach (
            var (index, figure) in draft.Dice.Shuffled(FieldLayout.Small.KnownAt(draft.Peer)).Take(boards - 1).Index()
        )
            draft.Add(figure.Shape.At(0, (index + 1) * BoardLayouts.Spacing + CardOutline.FreeArea.Center.Y));
        draft.Add(ScenePropsType.MoveUpBoard, $"Boards{boards}", BeneathAll(draft));
        // Answers with the number of boards, not with what adding the prop returned.
        return boards;
    }

    /// <summary>With a layer to spare for the cards that a booster slips in.</summary>
    private static Vector3 BeneathAll(Draft draft) => new(0, 0, draft.Level.OpreationCardDatas.Max(Field.Depth) + 3);

    /// <summary>
    /// Shuffling before taking two ensures that the codes differ.
    /// </summary>
    private static string TwoSuits(Draft draft) =>
        string.Join('|', draft.Dice.Shuffled(Enumerable.Range(FirstSuitCode, 4)).Take(2));
}
