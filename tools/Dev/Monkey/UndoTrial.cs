using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Lets a <see cref="RandomHand"/> move, and takes all its moves back with the undo button. It throws unless everything is
/// then as it was, apart from what a purchase or a raider changes for good.
/// </summary>
internal sealed class UndoTrial(Player player, Random dice)
{
    private const int MostMoves = 40;
    private const int MostTries = 3;

    private static readonly commonRewardType[] SpentForGood =
    [
        commonRewardType.goBackItem,
        commonRewardType.addCardItem,
        commonRewardType.removeObstacles,
        commonRewardType.life,
    ];

    private static List<CardTemplate> Destroyed => BattleCenter.FieldDeal.Destroyed;

    /// <summary>What no purchase and no raider changes.</summary>
    private static string[] Lasting =>
        [
            Ids(BattleCenter.GetFieldOperationCards()),
            Ids(BattleFieldRecycle.Cards.Concat(BattleFieldStorageTank.Cards)),
            $"merged {BattleFieldRecycle.RecyclePokerData.Count}, score {BattleStarScore.CurStarScore}",
        ];

    /// <summary>A skill card that was uncovered stays spent.</summary>
    private static int SkillCards =>
        BattleCenter
            .GetFieldOperationCards()
            .Concat(BattleCenter.GetFieldDealCards())
            .Count(card => card is SkillTemplate);

    private static string[] Stock =>
        [
            .. PlayerItemDataEntity
                .Current.ItemDataInfo.Where(item => !SpentForGood.Contains((commonRewardType)item.Key))
                .Select(item => $"item {item.Key}: {item.Value}"),
        ];

    /// <summary>A run begins with tokens, and as it ends turns those that are left into coins.</summary>
    private static string RunningActivities =>
        string.Join(
            ' ',
            GameActivitySystemManager
                .GetSystems<BaseGameActivitySystem>()
                .Where(system => system.BaseActivityData is { IsInRun: true })
                .Select(system => (system.ActivityId, system.FGameActivityData.openTimeDt))
        );

    /// <summary>The level goes on, and nothing lies over the board.</summary>
    private bool IsOpen =>
        GameMain.CurGameFsmState == EGameFsmState.Operation && player.IsBoardAtRest && player.CanTap("Gear");

    /// <returns>How many moves were made and taken back; null when the level ended first, or has no undo yet.</returns>
    public int? Run()
    {
        if (UIBattelPanel._UIBtnBackParent is not { ActiveInTree: true })
            return null;
        using var hand = new RandomHand(player, dice);
        return TakeMovesBack(hand);
    }

    private int? TakeMovesBack(RandomHand hand)
    {
        player.WaitForRest();
        var (picture, pile) = (Picture, BattleCenter.GetFieldDealCards().ToList());
        var (destroyed, skills) = (Destroyed.Count, SkillCards);
        var (lasting, stock, activities) = (Lasting, Stock, RunningActivities);
        var isHasty = dice.Next(2) == 0;
        for (var left = dice.Next(1, MostMoves); left > 0 && player.FieldCards.Length > 2; left--)
        {
            if (!hand.Move())
                break;
            if (!isHasty && !player.TryWaitUntil(() => IsOpen))
                return null;
        }
        if (!player.TryWaitUntil(() => IsOpen))
            return null;

        player.WaitForRest();
        var made = hand.Made;
        for (var tries = 0; hand.Made > 0; tries++)
        {
            // A raider can start a raid as the button goes down, which shuts it.
            if (tries > MostTries * made)
                throw new InvalidOperationException($"Undo leaves {hand.Made} moves after {hand.Diary}");
            if (!player.TryWaitUntil(() => IsOpen))
                return null;
            if (!player.TryTap("Undo"))
                player.Wait(0.5f);
            player.WaitForRest();
        }

        if (RunningActivities == activities)
            Compare(hand, stock, Stock);
        if (hand.HasCleared || hand.Bought.Count > 0 || Destroyed.Count > destroyed || SkillCards < skills)
            Compare(
                hand,
                [.. lasting, Ids(pile.Concat(hand.Bought).Except(Destroyed))],
                [.. Lasting, Ids(BattleCenter.GetFieldDealCards())]
            );
        else
            Compare(hand, picture, Picture);
        return made;
    }

    /// <summary>Curtains swap the faces of their cards for good.</summary>
    private string[] Picture =>
        [.. BoardPicture.Of(player).Where(line => !line.Contains($" {AdditionalEffectID.Curtain} "))];

    private void Compare(RandomHand hand, IReadOnlyList<string> before, IReadOnlyList<string> after)
    {
        if (before.SequenceEqual(after))
            return;
        var (lost, found) = (before.Except(after), after.Except(before));
        throw new InvalidOperationException(
            $"Undo does not restore the board after {hand.Diary}:\n- {string.Join("\n- ", lost)}\n+ {string.Join("\n+ ", found)}"
        );
    }

    private static string Ids(IEnumerable<CardTemplate> cards) =>
        $"{cards.FirstOrDefault()?.CurFieldType} {string.Join(' ', cards.Where(IsCounted).Select(card => card.ID).Order())}";

    private static bool IsCounted(CardTemplate card) =>
        card is not SkillTemplate && card.CreateType != EPokerCreateType.ESkillCard;
}
