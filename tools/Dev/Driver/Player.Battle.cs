using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Driver;

// Playing a level.
public sealed partial class Player
{
    /// <summary>The map level whose prices and rewards a sketched level has: late enough for every helper.</summary>
    public const int SketchLevel = 10;

    /// <summary>A player who has yet to win the level before this one never sees the map.</summary>
    private const int FirstLevelOnTheMap = 2;

    /// <summary>Where on a card the player tries to tap, in order, from its middle.</summary>
    private static readonly Vector2[] CardAims =
    [
        new(0, 0),
        new(0, 0.65f),
        new(0, -0.65f),
        new(0.45f, 0),
        new(-0.45f, 0),
    ];

    /// <summary>The cards of the field in the order of their level's indexes, with <c>#</c> for those face down.</summary>
    public string[] FieldCards =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OrderBy(card => card.StageCardDataBase?.CardIndexID)
                .Select(LevelSketch.NameOf),
        ];

    public string? TopCard => BattleFieldRecycle.CurCard is { } card ? LevelSketch.NameOf(card) : null;

    public int CardsToDraw => BattleCenter.GetDealCardCount;

    public int Coins => PlayerItemManager.GetCoinCout();

    /// <summary>The open cards that would merge now, as far as a player can tell.</summary>
    public List<PokerTemplate> FittingCards =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OfType<PokerTemplate>()
                .Where(card =>
                    card is { IsMerge: true, IsHide: false, IsDisplay: true, IsOperation: true }
                    && !ScenePropsManager.Instance.CardState(card)
                )
                .Where(card =>
                    BattleFieldRecycle.CurCard is { } top
                    && (card.CurEffect?.IsMerge() ?? MergeRule.CheckMerge(top, card))
                ),
        ];

    /// <summary>The board waits for the player, or the level is decided.</summary>
    public bool IsBoardAtRest =>
        !BattleCenter.CurBattling
        || GameMain.CurGameFsmState is EGameFsmState.Operation or EGameFsmState.StepBombOver
            && !BattleCenter.CheckAllCardAni()
            && !BattleUndoManager.Instance.IsUndoing
            && !BattleComboReward.IsPlayingComboReward
            && !SkillManager._skilling
            && !UIManager.Instance.IsScreenMasked;

    /// <summary>Plays a level written as a <see cref="LevelSketch"/>, without the tutorial, until its first move is due.</summary>
    /// <param name="edit">Changes the level at each deal, for props, move types and whatever else a sketch can't say.</param>
    public void StartLevel(string field, string pile, Action<LevelGameData>? edit = null, int level = SketchLevel)
    {
        EnterLevel(
            level,
            () =>
            {
                var sketch = LevelSketch.Build(field, pile);
                edit?.Invoke(sketch);
                return sketch;
            }
        );
        WaitForPlay();
    }

    /// <summary>Plays a level of the map, without the tutorial and without paying, until its first move is due.</summary>
    public void StartLevel(int id)
    {
        EnterLevel(id);
        WaitForPlay();
    }

    /// <summary>Asks for a level from start-up, the map or another level, and returns before its cards are dealt.</summary>
    public void EnterLevel(int id, Func<LevelGameData?>? file = null)
    {
        ChooseLevel(id, file);
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            GameDataCenter.ActiveMode.EnterPaidBattle();
        else
            GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.NextLevel);
    }

    /// <summary>Makes a level the one to be played next, whichever its mode. One that is being played ends.</summary>
    public void ChooseLevel(int id, Func<LevelGameData?>? file = null)
    {
        LoadSave();
        SkipTutorial();
        var mapLevel = ChallengeChapterOf(id) == null && AdventureOf(id) == null ? id : ChallengeOpenLevel;
        if (GameMain.CurGameFsmState is EGameFsmState.Login or EGameFsmState.Lobby)
            GoHome(Math.Max(mapLevel, FirstLevelOnTheMap));
        WaitUntil(
            () =>
                GameMain.CurGameFsmState is EGameFsmState.LobbyFinish
                    ? MapPanel.IsMapLoadFinish
                    : GameMain.CurGameFsmState != EGameFsmState.BattleReady,
            what: "the map or a level to load"
        );
        if (GameMain.CurGameFsmState != EGameFsmState.LobbyFinish)
            DropLevel();
        GivePast(mapLevel);

        GameDataCenter.GameStageLevelID = id;
        MapLevelController.Instance.SetShowInfo(MapLevelController.Instance.PositionOfLevel(mapLevel));
        if (!SelectChallengeLevel(id) && !SelectAdventureLevel(id))
            GameDataCenter.CurGameMode = file == null ? new NormalGameMode() : new SketchMode(id, file);
    }

    public void WaitForPlay()
    {
        WaitUntil(() => BattleCenter.CurBattling, what: "the level to open");
        WaitForRest();
    }

    /// <summary>Waits until nothing has moved for a few steps, since one thing often starts the next a step later.</summary>
    public void WaitForRest()
    {
        const int StillSteps = 4;
        var still = 0;
        WaitUntil(() => (still = IsBoardAtRest ? still + 1 : 0) > StillSteps, what: "the board to come to rest");
    }

    /// <summary>Waits until the level's cards are gone, after a win or a loss.</summary>
    public void WaitForLevelEnd() =>
        WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.GameResourceClear, 60, "the level to end");

    /// <summary>Taps a card of the field, and waits for what follows.</summary>
    public void Tap(CardName card)
    {
        WaitForRest();
        Tap(card.Find() ?? throw new StalledException($"No {card.Name} among {string.Join(' ', FieldCards)}"));
    }

    /// <summary>Taps a card or a prop where it shows, and waits for what follows.</summary>
    public void Tap(CardGameElementBase element)
    {
        WaitForRest();
        TapNow(element);
        WaitForRest();
    }

    /// <summary>Taps a card or a prop as soon as the pointer can reach it, whether or not the board is ready.</summary>
    public void TapNow(CardGameElementBase element)
    {
        WaitUntil(() => AimAtElement(element) != null, TapPatience, $"{element.Node.Path} to come within reach");
        TapAt(AimAtElement(element)!.Value);
    }

    /// <summary>Taps these cards in turn: <c>Merge("8H 9S 10D")</c>.</summary>
    public void Merge(string cards)
    {
        foreach (var name in cards.Split(' '))
            Tap(new CardName(name));
    }

    public void Draw()
    {
        WaitForRest();
        Tap(BattleCenter.CurDealCard ?? throw new StalledException("The deal pile is empty"));
    }

    /// <summary>Takes one move back, free of charge. <c>Tap("Undo")</c> is the HUD's button, with its price.</summary>
    public void UndoForFree()
    {
        WaitUntil(BattleUndoManager.Instance.IsUndo, what: "an undo to be allowed");
        BattleCenter.UndoStep();
        WaitForRest();
    }

    /// <summary>Loses the level without the HUD's question, and waits until its cards are gone.</summary>
    public void GiveUp()
    {
        BattleCenter.GameFailed(EEnd_type.settingExit);
        WaitForLevelEnd();
    }

    /// <summary>A screen point at which a tap would reach this card or prop, or null.</summary>
    public static Vector2? AimAtElement(CardGameElementBase element)
    {
        var middle = element.Get<CollisionBox>()?.Center ?? Vector3.Zero;
        return CardAims
            .Select(aim =>
                CameraManager.Instance.BattleCamera.WorldToScreen(element.Node.ToWorld(middle + aim.WithZ())).XY()
            )
            .Where(point => new Rect(default, Screen.Size).Contains(point) && Reaches(point))
            .Cast<Vector2?>()
            .FirstOrDefault();

        bool Reaches(Vector2 point) => HitTest.NodeAt(point)?.IsWithin(element.Node) == true;
    }

    /// <summary>Ends the level if it still runs, and takes its result off the screen once that has been credited.</summary>
    private void DropLevel()
    {
        GiveUp();
        if (TryWaitUntil(IsActive<pkUIBattleResultPanel>, seconds: 3))
        {
            var result = WaitFor<pkUIBattleResultPanel>();
            WaitUntil(() => result.IsSettled);
            UIManager.Instance.RemoveUI(result.Node, isLoadind: false);
        }
        UIManager.Instance.RemvoeCurTopRootUI();
    }

    /// <summary>The map's mode, with a file of the journey's own for one level.</summary>
    private sealed class SketchMode(int level, Func<LevelGameData?> file) : NormalGameMode
    {
        public override void ReadLevel(Action<LevelGameData?> done)
        {
            if (LevelId == level)
                World.Post(() => done(file()));
            else
                base.ReadLevel(done);
        }
    }
}
