namespace Veltrane.Game.Battle;

/// <summary>
/// Slides the field of a level that is wider than the screen, as the cards at its near end are cleared. Stage positions
/// change at once; the cards, the props and the flag at the far end then catch up together.
/// </summary>
public static partial class OperationStage
{
    public const float MoveTime = 0.8f;

    private const float Tolerance = 0.001f;

    private static readonly (EGameEvet Event, GameEventHandler Handler)[] Handlers =
    [
        (EGameEvet.GameFsmMerge, CheckPushMove),
        (EGameEvet.AreaFinishUnlock, CheckPushMove),
        (EGameEvet.GameFsmUndo, CheckPopMove),
        (EGameEvet.AreaFinishUnlockUndo, CheckPopMove),
        (EGameEvet.OperatinUndoOver, SetInterval),
        (EGameEvet.GameWin, ResetCardVisiable),
        (EGameEvet.GameFailed, ResetCardVisiable),
    ];

    /// <summary>Every card that has lain in the field, so that one which an undo brings back finds its place.</summary>
    private static readonly HashSet<CardTemplate> Cards = [];

    /// <summary>How far the field slid for each move, by its place on the undo stack; a move without an entry slid by 0.</summary>
    private static readonly List<float> MoveDiss = [];

    /// <summary>The field's own list, while a moving level is played.</summary>
    private static List<CardTemplate> _tempElement = [];

    /// <summary>The width of the field after the last move.</summary>
    private static float _interval;

    /// <summary>How far along x the picture is behind the stage positions.</summary>
    private static float _lag;
    private static Tween? _slide;

    public static bool MovesLeft => GameDataCenter.LevelGameData?.MoveType == LevelMoveType.MoveLeft;

    private static float Direction => MovesLeft ? -1 : 1;

    private static int MoveCount => BattleUndoManager.Instance.UndoStack.Count;

    /// <summary>The field's cards, but for a skill card that has set off.</summary>
    private static IEnumerable<CardTemplate> LiveCards =>
        _tempElement.Where(card => card is not SkillTemplate { CurSkillPos: not null });

    private static CardTemplate? _leftCard => LiveCards.MinBy(card => card.StagePos.X);

    private static CardTemplate? _rightCard => LiveCards.MaxBy(card => card.StagePos.X);

    private static float Span => _rightCard?.StagePos.X - _leftCard?.StagePos.X ?? 0;

    private static bool HasNarrowed => LiveCards.Any() && _interval > Span + Tolerance;

    /// <summary>How far the cards reach beyond the border from which they come.</summary>
    private static float Overhang =>
        (
            MovesLeft
                ? _rightCard?.StagePos.X - BirthManager.RightBorder.Position.X
                : BirthManager.LeftBorder.Position.X - _leftCard?.StagePos.X
        ) ?? 0;

    /// <summary>The free stretch before the border towards which they go.</summary>
    private static float Room =>
        (
            MovesLeft
                ? _leftCard?.StagePos.X - BirthManager.LeftBorder.Position.X
                : BirthManager.RightBorder.Position.X - _rightCard?.StagePos.X
        ) ?? 0;

    private static IEnumerable<ScenePropsBasic> Props => ScenePropsManager.Instance.GetScenePropsDic().Values;

    public static void Init(List<CardTemplate> cards)
    {
        if (!BattleCenter.IsMovingLevel)
            return;
        foreach (var (type, handler) in Handlers)
            EventListenerManager.Register(type, handler);
        _tempElement = cards;
        Cards.UnionWith(cards);
        _interval = Span;
        CreatLastBorder();
        CheckCardVisibleRight();
        ConnectRopeManager.Instance.CheckPointState();
    }

    public static void ExitGame()
    {
        foreach (var (type, handler) in Handlers)
            EventListenerManager.Remove(type, handler);
        _slide?.Kill();
        _tempElement = [];
        _interval = 0;
        _lag = 0;
        _slide = null;
        Cards.Clear();
        MoveDiss.Clear();
        VisibleCards.Clear();
        RemoveBorders();
    }

    public static bool CanMoveUndo() => BattleCenter.IsMovingLevel && !ScenePropsManager.Instance.IsExistAreaLuck();

    /// <summary>The seconds of the slide that the field's present width calls for, if any.</summary>
    public static float GetPushMoveTime() => CanMoveUndo() && HasNarrowed ? MoveTime : 0;

    /// <summary>How far the field slid for the newest move, or for the one that is being taken back.</summary>
    public static float GetMoveDissPeek() =>
        CanMoveUndo()
            ? MoveDiss.ElementAtOrDefault(BattleUndoManager.Instance.IsUndoing ? MoveCount : MoveCount - 1)
            : 0;

    /// <summary>Slides the field if it has become narrower. Whatever takes a card out of it without a merge calls this.</summary>
    public static void CheckPushMove(object? sender = null, EventArgs? args = null)
    {
        Cards.UnionWith(_tempElement);
        if (!CanMoveUndo() || !BattleCenter.CurBattling)
            return;
        if (!HasNarrowed)
        {
            DebugEx.Log("推移关卡：不可移动。");
            return;
        }

        _interval = Span;
        var distance = Math.Min(MathF.Round(Overhang, 2), Room);
        if (distance <= Tolerance)
            return;
        Record(distance);
        Slide(distance * Direction);
    }

    /// <summary>Slides back for the move that has just left the undo stack.</summary>
    public static void CheckPopMove(object? sender = null, EventArgs? args = null)
    {
        if (!CanMoveUndo())
            return;
        var distance = 0f;
        while (MoveDiss.Count > MoveCount)
            distance += MoveDiss.Pop();
        Slide(-distance * Direction);
    }

    /// <summary>Measures the field anew, once an undo has brought a card back.</summary>
    public static void SetInterval(object? sender = null, EventArgs? args = null) => _interval = Span;

    private static void Record(float distance)
    {
        while (MoveDiss.Count < MoveCount)
            MoveDiss.Add(0);
        if (MoveCount > 0)
            MoveDiss[MoveCount - 1] += distance;
    }

    private static void Slide(float dx)
    {
        Cards.UnionWith(_tempElement);
        foreach (var element in Cards.Concat<CardGameElementBase>(Props))
            element.StagePos += Vector3.UnitX * dx;
        _lastBorderX += dx;
        if (dx != 0)
            AudioManager.PlaySound("stageSlide");

        _slide?.Kill();
        _slide = Tween.Value(_lag -= dx, 0, MoveTime, ShowLag).Eased(Ease.InOutSine).OnComplete(CheckBorderState);
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.StageMoving);
    }

    private static void ShowLag(float lag)
    {
        // An undo that slides nothing must leave alone what an effect or a prop is moving.
        if (!BattleCenter.CurBattling || (lag == 0 && _lag == 0))
            return;
        _lag = lag;

        // A card on its way into the field finds its place by itself.
        var lying = LiveCards.Where(card =>
            card.CurFsmState is not (ECardAnimationType.OperationUndo or ECardAnimationType.ReplaceJokerFly)
        );
        foreach (var element in lying.Concat<CardGameElementBase>(Props))
            element.Node.Position = element.Node.Position with { X = element.StagePos.X + lag };
        _lastBorder?.Position = _lastBorder.Position with { X = _lastBorderX + lag };
    }
}
