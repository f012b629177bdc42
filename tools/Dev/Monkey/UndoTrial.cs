using Veltrane.Dev.Autoplay;
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Makes random moves on the board on screen, in company with jokers, bought cards, the remover and the tank, and takes
/// them all back with the undo button. It throws unless everything is then as it was, apart from what a purchase or a
/// raider changes for good.
/// </summary>
internal sealed class UndoTrial(Player player, Random dice)
{
    private const int MostMoves = 40;
    private const int MostTries = 3;
    private const float LongestPause = 20;

    private static readonly commonRewardType[] Helpers =
    [
        commonRewardType.goBackItem,
        commonRewardType.masterCard,
        commonRewardType.addCardItem,
        commonRewardType.removeObstacles,
    ];

    private static readonly commonRewardType[] SpentForGood =
    [
        commonRewardType.goBackItem,
        commonRewardType.addCardItem,
        commonRewardType.removeObstacles,
        commonRewardType.life,
    ];

    private readonly List<string> _diary = [];
    private readonly List<CardTemplate> _bought = [];

    /// <summary>Some draw much more than others, and so come to buy cards.</summary>
    private readonly int _lastMergingChoice = dice.Next(10, 95);

    private readonly int _movesBefore = Record.Count;

    /// <summary>The remover, or a booster that waits for obstacles, has taken one away for good.</summary>
    private bool _hasCleared;

    private static List<BaseBattleUndo> Record => BattleUndoManager.Instance.UndoStack;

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
        var held = Helpers.ToDictionary(helper => helper, PlayerItemManager.GetItemCount);
        foreach (var helper in Helpers)
            PlayerItemManager.SetChangeItemCount(helper, MostMoves);
        EventListenerManager.Register(EGameEvet.BuffClearAdditionSuccess, NoteClearing);
        try
        {
            return TakeMovesBack();
        }
        finally
        {
            EventListenerManager.Remove(EGameEvet.BuffClearAdditionSuccess, NoteClearing);
            foreach (var (helper, count) in held)
                PlayerItemManager.ResetItemCount(helper, count);
        }
    }

    private void NoteClearing(object? sender, EventArgs? args) => _hasCleared = true;

    private int? TakeMovesBack()
    {
        player.WaitForRest();
        var (picture, pile) = (Picture, BattleCenter.GetFieldDealCards().ToList());
        var (destroyed, skills) = (Destroyed.Count, SkillCards);
        var (lasting, stock, activities) = (Lasting, Stock, RunningActivities);
        var isHasty = dice.Next(2) == 0;
        for (var left = dice.Next(1, MostMoves); left > 0 && player.FieldCards.Length > 2; left--)
        {
            if (!MakeMove())
                break;
            if (!isHasty && !player.TryWaitUntil(() => IsOpen))
                return null;
        }
        if (!player.TryWaitUntil(() => IsOpen))
            return null;

        player.WaitForRest();
        var made = Record.Count - _movesBefore;
        for (var tries = 0; Record.Count > _movesBefore; tries++)
        {
            // A raider can start a raid as the button goes down, which shuts it.
            if (tries > MostTries * made)
                throw new InvalidOperationException($"Undo leaves {Record.Count - _movesBefore} moves after {Diary}");
            if (!player.TryWaitUntil(() => IsOpen))
                return null;
            if (!player.TryTap("Undo"))
                player.Wait(0.5f);
            player.WaitForRest();
        }

        if (RunningActivities == activities)
            Compare(stock, Stock);
        if (_hasCleared || _bought.Count > 0 || Destroyed.Count > destroyed || SkillCards < skills)
            Compare(
                [.. lasting, Ids(pile.Concat(_bought).Except(Destroyed))],
                [.. Lasting, Ids(BattleCenter.GetFieldDealCards())]
            );
        else
            Compare(picture, Picture);
        return made;
    }

    /// <summary>Curtains swap the faces of their cards for good.</summary>
    private string[] Picture =>
        [.. BoardPicture.Of(player).Where(line => !line.Contains($" {AdditionalEffectID.Curtain} "))];

    private string Diary => string.Join(", ", _diary);

    private void Compare(IReadOnlyList<string> before, IReadOnlyList<string> after)
    {
        if (before.SequenceEqual(after))
            return;
        var (lost, found) = (before.Except(after), after.Except(before));
        throw new InvalidOperationException(
            $"Undo does not restore the board after {Diary}:\n- {string.Join("\n- ", lost)}\n+ {string.Join("\n+ ", found)}"
        );
    }

    /// <summary>False when nothing is left to do.</summary>
    private bool MakeMove()
    {
        var choice = dice.Next(100);
        if (choice < 4)
            return Note("pause", () => player.Wait(LongestPause * dice.NextSingle()));
        if (choice < 7 && player.CanTap("Joker"))
            return Note("joker", () => Help("Joker"));
        if (choice < 9 && player.CanTap("Remover"))
            return _hasCleared = Note("remover", () => Help("Remover"));
        if (choice < 16 && BirthManager.StorageTank.Active)
            return Note("tank", player.TapTankNow);
        if (choice < 20 && Record.Count > _movesBefore)
            return Note("undo", () => player.TryTap("Undo"));

        CardGameElementBase? element =
            PropHabit.Hungry.FirstOrDefault() is { } prop && choice < 50 ? prop
            : player.FittingCards.FindAll(card => Player.AimAtElement(card) != null) is [_, ..] fitting
            && choice < _lastMergingChoice
                ? fitting[dice.Next(fitting.Count)]
            : BattleCenter.CurDealCard;
        if (element != null)
            return Note(NameOf(element), () => Tap(element));
        if (!player.TryWaitUntil(() => player.CanTap("AddCards"), seconds: 1))
            return false;
        return Note("cards", BuyCards);
    }

    private bool Note(string move, Action make)
    {
        _diary.Add(move);
        make();
        return true;
    }

    /// <summary>A quick hand doesn't wait for the board to rest.</summary>
    private void Tap(CardGameElementBase element)
    {
        if (Player.AimAtElement(element) is { } point)
            player.TapAt(point);
        player.Step(dice.Next(40));
    }

    /// <summary>A bomb that goes off or a raid may shut the button in the meantime.</summary>
    private void Help(string helper)
    {
        player.WaitForRest();
        player.TryTap(helper);
        player.WaitForRest();
    }

    /// <summary>A streak may have earned others meanwhile, which undo takes away again.</summary>
    private void BuyCards()
    {
        Help("AddCards");
        var bought = BattleCenter.GetFieldDealCards().Where(card => card.CreateType == EPokerCreateType.EAddCard);
        _bought.AddRange(bought.Except(_bought));
    }

    private static string NameOf(CardGameElementBase element) =>
        element is CardTemplate card
            ? card == BattleCenter.CurDealCard
                ? "draw"
                : LevelSketch.NameOf(card)
            : element.GetType().Name;

    private static string Ids(IEnumerable<CardTemplate> cards) =>
        $"{cards.FirstOrDefault()?.CurFieldType} {string.Join(' ', cards.Where(IsCounted).Select(card => card.ID).Order())}";

    private static bool IsCounted(CardTemplate card) =>
        card is not SkillTemplate && card.CreateType != EPokerCreateType.ESkillCard;
}
