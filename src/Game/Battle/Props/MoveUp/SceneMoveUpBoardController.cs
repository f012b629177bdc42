namespace Veltrane.Game.Battle;

/// <summary>
/// Lays a level's cards on boards above one another. One board is in play at a time; when it is empty, the next comes
/// down. Cards are a board's by their place alone, and carry no effect for it.
/// </summary>
[SceneProp(ScenePropsType.MoveUpBoard)]
public sealed partial class SceneMoveUpBoardController : VisibleProp
{
    public const string Background = "MoveUpBoardBG1";

    private const float PauseBeforeScroll = 0.5f;
    private const float ScrollTime = 0.7f;

    private string? _layoutName;

    /// <summary>Lowest first.</summary>
    public List<MoveUpBoardData> MoveUpBoardDatas { get; } = [];

    public int CurBoardIndex { get; private set; }

    public bool IsOnLastBoard => CurBoardIndex >= MoveUpBoardDatas.Count - 1;

    public UIScenePropsMoveUpBoard? UIScenePropsMoveUpBoard { get; set; }

    protected override string? VisualTemplate => _layoutName;

    protected override Vector3 GuidePoint => CounterPoint;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.OperatinUndoStart, ReturnMarker), (EGameEvet.OperatinUndoOver, Recount)];

    private Vector3 CounterPoint => UIScenePropsMoveUpBoard?.tizi.Position.XY().WithZ() ?? Node.Position;

    private IEnumerable<CardGameElementBase> HiddenCards =>
        MoveUpBoardDatas.Skip(CurBoardIndex + 1).SelectMany(CardsInField).Where(card => !card.IsDisplay);

    /// <summary>The background of a level with boards; empty for any other.</summary>
    public static string GetBattleBgName() =>
        GameDataCenter.LevelGameData?.ScenePropsData.Exists(prop => prop.ScenePropsId == ScenePropsType.MoveUpBoard)
        == true
            ? Background
            : "";

    /// <summary>Each level names its own layout.</summary>
    public override void ReadRow(ScenePropsData row) { }

    public override bool IsParticipationRayCast() => false;

    // A relation pass finds only what is on the cards' layer, and must not lose the links of the boards ahead.
    public override void ClearRelation()
    {
        base.ClearRelation();
        foreach (var card in HiddenCards)
            card.RefreshLayer();
    }

    public override void CardRelation()
    {
        base.CardRelation();
        foreach (var board in MoveUpBoardDatas)
            board.Gather(CardChilds, shift: board.Offset - MoveUpBoardDatas[CurBoardIndex].Offset);
        foreach (var card in HiddenCards)
            card.Hide();
        UIScenePropsMoveUpBoard?.Show();
    }

    public override void RemoveChild(CardGameElementBase element)
    {
        base.RemoveChild(element);
        if (IsOnLastBoard || !MoveUpBoardDatas[CurBoardIndex].CardGameElementBases.Contains(element))
            return;

        var board = MoveUpBoardDatas[CurBoardIndex];
        var elements = board.GetMoveUpBoardElements();
        var seconds = elements.Contains(element) ? SendMarker(element, left: elements.Count - 1) : 0;
        if (!board.CardGameElementBases.Exists(CardChilds.Contains))
            CheckMoveBoard(after: seconds);
    }

    /// <summary>Goes on to the next board, as part of the newest move. No other move is accepted until it is there.</summary>
    public void CheckMoveBoard(float after = 0)
    {
        if (IsOnLastBoard)
            return;
        IsBusy = true;
        BattleUndoManager.Instance.PushFollowUndoListUndo(new SceneMoveUpBoardUndo(this, CurBoardIndex));
        Steps()
            .Wait(after)
            .Then(() => UIScenePropsMoveUpBoard?.Hide())
            .Wait(PauseBeforeScroll)
            .Then(() =>
            {
                UIScenePropsMoveUpBoard?.DropLeaves();
                MoveBoard(CurBoardIndex + 1);
                ChangeBoard();
            });
    }

    public void Undo(int boardIndex) => MoveBoard(boardIndex);

    public override void ResourceClear()
    {
        if (GameDataCenter.IsSuccess && BattleCenter.FieldOperation.Count == 0)
            AudioManager.PlaySound("up_win");
        ReturnMarkers();
        base.ResourceClear();
    }

    protected override bool ReadParameters(string[] fields)
    {
        _layoutName = fields.FirstOrDefault() ?? "";
        if (BoardLayouts.All.ContainsKey(_layoutName))
            return true;
        DebugEx.LogError($"加载失败：{_layoutName}");
        return false;
    }

    protected override void OnLoaded(Node visual)
    {
        var boards = visual.Find("Orgin/Boards")!.Children;
        MoveUpBoardDatas.AddRange(
            boards.Select(board => new MoveUpBoardData(board, board.Position.Y - boards[0].Position.Y))
        );
    }

    protected override void OnBattleStart() => ChangeBoard();

    /// <summary>A board also knows the cards that have left it, which must stay as they are.</summary>
    private static IEnumerable<CardGameElementBase> CardsInField(MoveUpBoardData board) =>
        board.CardGameElementBases.Intersect(BattleCenter.GetFieldOperationCards());

    /// <summary>An effect may have put a card back together with the one that was merged.</summary>
    private void Recount(object? sender, EventArgs? args) => UIScenePropsMoveUpBoard?.RefreshUI();

    /// <summary>Shows the cards of the board in play, and hides those of the boards ahead.</summary>
    private void ChangeBoard()
    {
        foreach (var (i, board) in MoveUpBoardDatas.Index().Skip(CurBoardIndex))
        foreach (var card in CardsInField(board).ToList())
        {
            if (i == CurBoardIndex)
                card.Display();
            else
                card.Hide();
        }
    }

    private void MoveBoard(int nextBoardIndex)
    {
        IsBusy = true;
        var moving = MoveUpBoardDatas.Skip(Math.Max(CurBoardIndex, nextBoardIndex));
        CurBoardIndex = nextBoardIndex;
        BattleScene.Instance.Move(new(0, -CurBoardIndex, 0), ScrollTime);
        foreach (var card in moving.SelectMany(CardsInField))
        {
            card.StagePos = card.InitStagePos - Vector3.UnitY * MoveUpBoardDatas[CurBoardIndex].Offset;
            card.Node.MoveTo(card.StagePos, ScrollTime).Eased(Ease.InOutCubic).For(this);
        }
        Delay(ScrollTime, MoveBoardFinish);
    }

    private void MoveBoardFinish()
    {
        ChangeBoard();
        UIScenePropsMoveUpBoard?.Show();
        ConnectRopeManager.Instance.CheckPointState();
        EndAnimation();
    }

    /// <summary>One board, with its height above the first.</summary>
    public sealed class MoveUpBoardData(Node board, float offset)
    {
        public float Offset => offset;

        /// <summary>Every card that has lain on it, so that one which an undo brings back is still known.</summary>
        public List<CardGameElementBase> CardGameElementBases { get; } = [];

        /// <summary>The cards that lie on the board and on nothing else. The counter shows their number.</summary>
        public List<CardGameElementBase> GetMoveUpBoardElements() =>
            CardGameElementBases.FindAll(card => card.CardParents is [SceneMoveUpBoardController]);

        /// <param name="shift">How far above the board in play this one is now.</param>
        public void Gather(List<CardGameElementBase> onTheProp, float shift)
        {
            var box = CardGameElementRaycastData.Of(board.Require<CollisionBox>());
            var found = CardGameElementRaycast.GetCheckedCards(
                box with
                {
                    Pos = box.Pos + Vector3.UnitY * (shift - offset),
                }
            );
            CardGameElementBases.AddRange([.. found.Intersect(onTheProp).Except(CardGameElementBases)]);
        }
    }
}

/// <summary>Scrolls back to the board that a move emptied.</summary>
public sealed class SceneMoveUpBoardUndo(SceneMoveUpBoardController MoveUpBoardController, int CurBoardIndex)
    : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        MoveUpBoardController.Alive()?.Undo(CurBoardIndex);
    }
}
