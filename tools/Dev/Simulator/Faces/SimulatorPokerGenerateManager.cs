using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>
/// Gives the cards of the level just dealt faces with which it can be cleared in chains. It splits the field into areas,
/// each of which makes its own faces, and follows which cards those would uncover.
/// </summary>
public sealed class SimulatorPokerGenerateManager(GeneratorParameters parameters)
{
    private const float CardsInASegment = 3;

    /// <summary>The cards that take generated faces.</summary>
    private readonly List<PokerTemplate> OrginOperationCards = GetTempOperationCards();

    /// <summary>Those that have none yet, from left to right.</summary>
    private List<PokerTemplate> CurOperationCards = [];

    /// <summary>How far a field that moves left would have slid by now.</summary>
    private float slid;

    public List<SimulatorPokerGenerateArea> SimulatorPokerGenerateAreaList { get; private set; } = [];

    private static bool MovesLeft => GameDataCenter.LevelGameData!.MoveType == LevelMoveType.MoveLeft;

    /// <returns>The faces, as a difficulty template.</returns>
    public LevelGameDataVariant Start()
    {
        CurOperationCards = [.. OrginOperationCards.OrderBy(card => card.StagePos.X)];
        SimulatorPokerGenerateAreaList = SplitIntoAreas();
        var pile = BattleCenter.GetFieldDealCards();
        var (segmentsLeft, dealStart) = (parameters.SegmentNum, 0);
        foreach (var area in SimulatorPokerGenerateAreaList)
        {
            var isLast = area == SimulatorPokerGenerateAreaList[^1];
            var segments =
                parameters.SegmentNum < 1 ? Math.Max(1, (int)MathF.Round(area.OperationCardNum / CardsInASegment))
                : isLast ? segmentsLeft
                : ShareOf(area, parameters.SegmentNum);
            // Rounded shares can add up to more than the pile.
            var slice = pile.Skip(dealStart).Take(isLast ? pile.Count : ShareOf(area, pile.Count)).ToList();
            (segmentsLeft, dealStart) = (segmentsLeft - segments, dealStart + slice.Count);
            area.Start(segments, slice, parameters, this);
        }
        return GetLevelGameDataVariant();
    }

    /// <summary>Why a player could not take this card next; null when he could.</summary>
    internal string? ObstacleTo(PokerTemplate card)
    {
        var above = card.CardChilds.FindAll(CurOperationCards.Contains<CardGameElementBase>);
        if (above.Count > 0)
            return $"ID:{card.ID} 还有{above.Count}张子牌没被消除：{string.Join('|', above.Select(other => other.ID))}";
        if (!MovesLeft || BattleCenter.uiBattelPanel?.PassBgPoint is not { } marker)
            return null;
        var place = CameraManager.Instance.BattleCamera.WorldToViewport(card.StagePos - Vector3.UnitX * slid);
        var edge = UIManager.CameraUI.WorldToViewport(marker.Position);
        return place.X > edge.X ? $"ID:{card.ID} 距离不够 cardPos:{place}  passBgPos :{edge}" : null;
    }

    /// <summary>Counts a card as played.</summary>
    internal void Remove(PokerTemplate card)
    {
        CurOperationCards.Remove(card);
        if (!MovesLeft || CurOperationCards.Count == 0)
            return;
        var overhang =
            MathF.Round(CurOperationCards[^1].Node.Position.X, 2) - MathF.Round(BirthManager.RightBorder.Position.X, 2);
        var room = CurOperationCards[0].StagePos.X - BirthManager.LeftBorder.Position.X;
        slid += Math.Max(Math.Min(overhang, room), 0);
    }

    /// <summary>An open card whose rank changes with every move fits no chain.</summary>
    private static List<PokerTemplate> GetTempOperationCards() =>
        [
            .. BattleCenter
                .GetFieldOperationCards()
                .OfType<PokerTemplate>()
                .Where(card =>
                    !card.IsNoHaveCardOrderPoker()
                    && (
                        card.IsCovered
                        || card.StageCardDataBase!.AdditionalEffectID
                            is not (AdditionalEffectID.ChangeBig or AdditionalEffectID.ChangeSmall)
                    )
                ),
        ];

    private int ShareOf(SimulatorPokerGenerateArea area, int whole) =>
        (int)MathF.Round((float)area.OperationCardNum / Math.Max(OrginOperationCards.Count, 1) * whole);

    private List<SimulatorPokerGenerateArea> SplitIntoAreas()
    {
        var props = ScenePropsManager.Instance;
        var locks = props.GetSceneProps(ScenePropsType.AreaLock).OfType<SceneAreaLockController>().ToList();
        if (locks.Count > 0)
            return SplitAtLocks([.. locks.OrderBy(areaLock => areaLock.Node.Position.X)]);
        if (props.GetSceneProps(ScenePropsType.MoveUpBoard) is [SceneMoveUpBoardController boards, ..])
            return boards.MoveUpBoardDatas.ConvertAll(board => new SimulatorPokerGenerateArea(
                [.. board.CardGameElementBases.OfType<PokerTemplate>().Where(CurOperationCards.Contains)],
                []
            ));
        return [new([.. CurOperationCards], [])];
    }

    /// <summary>A lock belongs to the area on its open side, whose cards must open it. Such areas come first.</summary>
    private List<SimulatorPokerGenerateArea> SplitAtLocks(List<SceneAreaLockController> locks)
    {
        float[] edges = [float.MinValue, .. locks.Select(areaLock => areaLock.Node.Position.X), float.MaxValue];
        return
        [
            .. Enumerable
                .Range(0, locks.Count + 1)
                .Select(area =>
                    (
                        Cards: CurOperationCards.FindAll(card =>
                            card.Node.Position.X > edges[area] && card.Node.Position.X < edges[area + 1]
                        ),
                        Demands: locks
                            .Where(
                                (areaLock, place) => area == place + (areaLock.Direction == AreaDirection.Left ? 1 : 0)
                            )
                            .SelectMany(areaLock => areaLock.LuckValues)
                            .ToList()
                    )
                )
                .OrderBy(area => area.Demands.Count == 0)
                .Select(area => new SimulatorPokerGenerateArea(area.Cards, area.Demands)),
        ];
    }

    private LevelGameDataVariant GetLevelGameDataVariant() =>
        new()
        {
            OData =
            [
                .. OrginOperationCards
                    .Where(card => card.CardData != null)
                    .Select(card => new OPokerData
                    {
                        i = card.StageCardDataBase!.CardIndexID,
                        S = card.CardData!.Suit,
                        O = card.CardData.Order,
                    }),
            ],
            DData =
            [
                .. BattleCenter
                    .GetFieldDealCards()
                    .Select(card => (card as PokerTemplate)?.CardData)
                    .OfType<PokerData>()
                    .Select(face => new DPokerData { S = face.Suit, O = face.Order }),
            ],
        };
}
