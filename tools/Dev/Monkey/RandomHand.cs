using Veltrane.Dev.Autoplay;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Monkey;

/// <summary>
/// Makes random moves on the board on screen, in company with jokers, bought cards, the remover, the tank and the undo
/// button, which are all in stock while it lives.
/// </summary>
internal sealed class RandomHand : IDisposable
{
    private const int Stock = 40;
    private const float LongestPause = 20;

    private static readonly commonRewardType[] Helpers =
    [
        commonRewardType.goBackItem,
        commonRewardType.masterCard,
        commonRewardType.addCardItem,
        commonRewardType.removeObstacles,
    ];

    private readonly Player _player;
    private readonly Random _dice;
    private readonly Dictionary<commonRewardType, int> _held;
    private readonly List<string> _diary = [];
    private readonly int _movesBefore = Record.Count;

    /// <summary>Some draw much more than others, and so come to buy cards.</summary>
    private readonly int _lastMergingChoice;

    public RandomHand(Player player, Random dice)
    {
        (_player, _dice, _lastMergingChoice) = (player, dice, dice.Next(10, 95));
        _held = Helpers.ToDictionary(helper => helper, PlayerItemManager.GetItemCount);
        foreach (var helper in Helpers)
            PlayerItemManager.SetChangeItemCount(helper, Stock);
        EventListenerManager.Register(EGameEvet.BuffClearAdditionSuccess, NoteClearing);
    }

    public List<CardTemplate> Bought { get; } = [];

    /// <summary>The remover, or a booster that waits for obstacles, has taken one away for good.</summary>
    public bool HasCleared { get; private set; }

    public string Diary => string.Join(", ", _diary);

    /// <summary>The moves that are there to be taken back.</summary>
    public int Made => Record.Count - _movesBefore;

    private static List<BaseBattleUndo> Record => BattleUndoManager.Instance.UndoStack;

    public void Dispose()
    {
        EventListenerManager.Remove(EGameEvet.BuffClearAdditionSuccess, NoteClearing);
        foreach (var (helper, count) in _held)
            PlayerItemManager.ResetItemCount(helper, count);
    }

    /// <summary>False when nothing is left to do.</summary>
    public bool Move()
    {
        var choice = _dice.Next(100);
        if (choice < 4)
            return Note("pause", () => _player.Wait(LongestPause * _dice.NextSingle()));
        if (choice < 7 && _player.CanTap("Joker"))
            return Note("joker", () => Help("Joker"));
        if (choice < 9 && _player.CanTap("Remover"))
            return HasCleared = Note("remover", () => Help("Remover"));
        if (choice < 16 && BirthManager.StorageTank.Active)
            return Note("tank", _player.TapTankNow);
        if (choice < 20 && Made > 0)
            return Note("undo", () => _player.TryTap("Undo"));

        CardGameElementBase? element =
            PropHabit.Hungry.FirstOrDefault() is { } prop && choice < 50 ? prop
            : _player.FittingCards.FindAll(card => Player.AimAtElement(card) != null) is [_, ..] fitting
            && choice < _lastMergingChoice
                ? fitting[_dice.Next(fitting.Count)]
            : BattleCenter.CurDealCard;
        if (element != null)
            return Note(NameOf(element), () => Tap(element));
        if (!_player.TryWaitUntil(() => _player.CanTap("AddCards"), seconds: 1))
            return false;
        return Note("cards", BuyCards);
    }

    private void NoteClearing(object? sender, EventArgs? args) => HasCleared = true;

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
            _player.TapAt(point);
        _player.Step(_dice.Next(40));
    }

    /// <summary>A bomb that goes off or a raid may shut the button in the meantime.</summary>
    private void Help(string helper)
    {
        _player.WaitForRest();
        _player.TryTap(helper);
        _player.WaitForRest();
    }

    /// <summary>A streak may have earned others meanwhile, which undo takes away again.</summary>
    private void BuyCards()
    {
        Help("AddCards");
        var bought = BattleCenter.GetFieldDealCards().Where(card => card.CreateType == EPokerCreateType.EAddCard);
        Bought.AddRange(bought.Except(Bought));
    }

    private static string NameOf(CardGameElementBase element) =>
        element is CardTemplate card
            ? card == BattleCenter.CurDealCard
                ? "draw"
                : LevelSketch.NameOf(card)
            : element.GetType().Name;
}
