/*
 * Turns the state of a running battle into text lines, so that a picture taken before a move can
 * be compared with one taken after its undo. Of first waits until the board is at rest and then
 * describes the cards, the props and the counters. The Describe methods write one line per
 * element, with the help of StateOf for what is special to a kind of prop. Positions are rounded
 * and lists of ids sorted, so that differences without meaning do not show.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

/// <summary>All that an undo has to restore, as lines that can be compared.</summary>
public static class BoardPicture
{
    public static string[] Of(Player player)
    {
        // Cards of the piles slide into their slots without counting as moving.
        player.WaitForRest();
        // The order of the waits matters: the pause for the sliding cards and the wait for beaten
        // effects follow once the player is at rest, and the board is read only after both.
        player.Wait(0.7f);
        // Effects that a clearing item has beaten take a while to leave.
        player.WaitUntil(
            () => !BattleCenter.GetFieldOperationCards().Exists(IsBeingCleared),
            what: "the cleared effects to leave"
        );
        // Field cards are sorted by id, so their order in the game's list does not count. The deal
        // and recycle cards keep their order, which is therefore part of the comparison.
        return
        [
            .. BattleCenter.GetFieldOperationCards().OrderBy(card => card.ID).Select(Describe),
            .. BattleCenter.GetFieldDealCards().Select(Describe),
            .. BattleFieldRecycle.Cards.Select(Describe),
            .. ScenePropsManager.Instance.GetScenePropsDic().Values.Select(Describe),
            $"merged {BattleFieldRecycle.RecyclePokerData.Count}, moves {BattleUndoManager.Instance.UndoStack.Count}",
            $"streak {BattleRewardCoin.ComboCountStack.Peek()}, rewards {BattleComboReward.GetComboReward()}",
            $"score {BattleStarScore.CurStarScore}, coins {player.Coins}",
        ];
    }

    /// <summary>
    /// A card without an effect, or with one that is not a VisibleEffect, does not hold up the
    /// wait.
    /// </summary>
    private static bool IsBeingCleared(CardTemplate card) =>
        card.CurEffect is VisibleEffect { State: EffectState.BuffClear };

    private static string Describe(CardTemplate card) =>
        $"{card.CurFieldType} {card.ID} {LevelSketch.NameOf(card)} {card.CurEffect?.Kind} spent {card.CurEffect?.IsTrigger} face {card.ShowsFace} free {card.IsMerge}"
        + $" at {Rounded(card.Node.Position)} up {Rounded(card.Node.ToWorld(Vector3.UnitY))} order {card.SortOrder.GetCurSortOrder()}"
        + $" under {Ids(card.CardChilds)} on {Ids(card.CardParents)}";

    private static string Describe(ScenePropsBasic prop) =>
        $"{prop.ScenePropsType} {prop.ID} shown {prop.IsDisplay} at {Rounded(prop.Node.Position)} {StateOf(prop)}"
        + $" under {Ids(prop.CardChilds)} on {Ids(prop.CardParents)}";

    /// <summary>
    /// State that belongs to one kind of prop has to be added here to be compared. A prop without
    /// an arm gives an empty text and is told apart only by the common values.
    /// </summary>
    private static string StateOf(ScenePropsBasic prop) =>
        prop switch
        {
            SceneGameBoxController box =>
                $"{box.ShuZiState} {box.HuaSeState} paid {ScenePropsManager.Instance.SceneGameBoxCoin}",
            SceneShuZiSuoController padlock => $"{padlock.LeftNum}+{padlock.RightNum}",
            BannerController banner => string.Join('+', banner.GetNeedPokerSuits()),
            SceneAreaLockController area =>
                $"{area.CurAreaLockState} {string.Join('+', area.ClosedItems.Select(item => item.UnlockType))}",
            GatheringProp gatherer => $"needs {gatherer.collectNum} paid {ScenePropsManager.Instance.MermaidCoin}",
            SceneGoHomeController { Tortoise: { } tortoise } => $"{Rounded(tortoise.Position)}",
            SceneMoveUpBoardController boards => $"board {boards.CurBoardIndex}",
            CollectElement creature => $"collected {creature.IsCollected}",
            _ => "",
        };

    private static (int, int, int) Rounded(Vector3 point) =>
        (Hundredths(point.X), Hundredths(point.Y), Hundredths(point.Z));

    /// <summary>
    /// 1.234 becomes 123, so a drift well below a hundredth mostly disappears, and whole numbers
    /// compare exactly.
    /// </summary>
    private static int Hundredths(float value) => (int)MathF.Round(value * 100);

    /// <summary>
    /// Sorted, because the order in which cards were linked may differ after an undo.
    /// </summary>
    private static string Ids(List<CardGameElementBase> elements) =>
        string.Join('+', elements.Select(element => element.ID).Order());
}
