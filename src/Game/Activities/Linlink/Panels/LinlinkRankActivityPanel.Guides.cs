namespace Veltrane.Game.Activities.Linlink;

// The walk through the first stage's pairs, and the second stage's word on the helpers. The clock waits for both.
public sealed partial class LinlinkRankActivityPanel
{
    private const float SecondsToStep = 1.5f;
    private const float SecondsToHand = 2;
    private const int HintStep = 11240;

    private float time1;
    private float time2;
    private bool isItemGuideOn;

    /// <summary>The first tile of the pair that the walk points at; null between its steps.</summary>
    public TileData? GuidedTile { get; private set; }

    protected override void OnUpdate()
    {
        if (Puzzle is not { } board || IsStarting || !Game.InGuide)
            return;
        if (GuidedTile == null && (time1 -= Clock.Delta) <= 0)
            StartStep(board);
        else if (GuidedTile != null && (time2 -= Clock.Delta) <= 0)
            (hand.Active, hand.Position) = (true, NextToTap(board, GuidedTile).Node.Position);
    }

    private void StartGuides()
    {
        (GuidedTile, time1, time2) = (null, SecondsToStep, SecondsToHand);
        if (Record.curStage != 2 || IsCovered)
            return;
        var guide = PointAt(EGuideID.LinlinkItem1, step => step == HintStep ? hintButton.Node : shuffleButton.Node);
        if (guide.SetDelay(Kit.FadeInSeconds) != null)
            StartRoutine(HoldClockForGuide());
    }

    private IEnumerable<Wait> HoldClockForGuide()
    {
        isItemGuideOn = true;
        yield return Wait.Until(() => !NoviceGuideManager.Instance.IsRun);
        isItemGuideOn = false;
        Resume();
    }

    /// <summary>A pair that the player has linked already is skipped.</summary>
    private void StartStep(LinlinkBoard board)
    {
        if (board.FindHint(FirstStageData.Walk.ElementAtOrDefault(Game.GuideStep)) is not { } path)
        {
            FinishStep();
            return;
        }

        GuidedTile = path[0];
        GuideShow(path);
    }

    private void FinishStep()
    {
        GuidedTile = null;
        Game.InGuide = ++Game.GuideStep < FirstStageData.Walk.Count;
        Resume();
    }

    private LinlinkTile NextToTap(LinlinkBoard board, TileData guided) =>
        _tiles[board.Tiles.Find(tile => tile.type && tile.idText == guided.idText && tile != tileA?.Data)!.id];

    /// <summary>During a step only its pair does. A tap that is taken makes the walk wait anew.</summary>
    private bool TakesTap(TileData tile)
    {
        if (GuidedTile != null && tile.idText != GuidedTile.idText)
            return false;
        (time1, time2, hand.Active) = (SecondsToStep, SecondsToHand, false);
        return true;
    }

    private void NoteGuidedLink()
    {
        if (GuidedTile != null)
            FinishStep();
    }
}
