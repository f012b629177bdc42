/*
 * Turns taps on tiles into links, and runs the hint and the shuffle. The first tap is kept in
 * tileA and the board judges the second; a match goes to Link, which books the points and a
 * cleared stage at once and then starts ShowLineAndIntegral. HelpHint and Rearrange both go
 * through Obtain, which buys a helper if none is held, and then use one up. Tiles are looked up by
 * the id of their data, so that id has to be the index in _tiles.
 */
namespace Veltrane.Game.Activities.Linlink;

// Taps, links and the two helpers. A link is booked at its tap; its line and stars only show it.
public sealed partial class LinlinkRankActivityPanel
{
    private const int LinkPoints = 10;
    private const float LineSeconds = 0.3f;
    private const float StarPause = 0.1f;

    private LinlinkTile? tileA;

    public IReadOnlyList<LinlinkTile> Tiles => _tiles;

    public void HelpHint()
    {
        if (Puzzle is not { IsEmpty: false } board)
            return;
        // The path is looked for before anything is paid, so a board without a pair to link costs
        // neither a hint nor coins.
        if (board.FindHint() is not { } path)
            OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), Node, "NOTHING_CONNECT");
        else if (_tiles[path[0].id].IsHinted || _tiles[path[^1].id].IsHinted)
            GuideShow(path); // It has been paid for.
        else if (Obtain(hintButton, ref Record.BuyItemSeekCount))
        {
            GuideShow(path);
            Change(hintButton.Item, -1);
        }
    }

    public void Rearrange()
    {
        // The last link's stars may still fly.
        if (Puzzle is not { IsEmpty: false } board || !Obtain(shuffleButton, ref Record.BuyItemRearrangeCount))
            return;
        Change(shuffleButton.Item, -1);
        board.Rearrange();
        Record.SetChange();
        AudioManager.PlaySound("seLicensing");
        ShowTiles();
    }

    /// <summary>Buys one of a helper for coins if none is held; false when those are short.</summary>
    private bool Obtain(LinlinkHelper helper, ref int purchases)
    {
        if (PlayerItemManager.GetItemCount(helper.Item) > 0)
            return true;
        // The price goes by the purchases made before this one, so it is read before the count
        // rises. If the calendar lists no prices, the first three cost 500 each, and the fourth,
        // at a count of 3, costs 1500. The helper bought is added below and taken off again by the
        // caller.
        var cost = Activity.Param.PriceAfter(purchases);
        if (!PlayerItemManager.CheckPlayerCoin(cost))
        {
            OpenActivityBuy();
            return false;
        }

        purchases++;
        Record.SetChange();
        Change(commonRewardType.coin, -cost);
        Change(helper.Item, 1);
        return true;
    }

    private void UpdateSeekItemState()
    {
        hintButton.Show(Activity.Param.PriceAfter(Record.BuyItemSeekCount));
        shuffleButton.Show(Activity.Param.PriceAfter(Record.BuyItemRearrangeCount));
    }

    private void ShowTiles()
    {
        // The tiles are about to be given their data anew, so a selection made before would no
        // longer hold.
        tileA = null;
        foreach (var (tile, data) in _tiles.Zip(Puzzle!.Tiles))
            tile.init(data);
    }

    /// <summary>Lights the two ends of a path, in the place of any selection.</summary>
    private void GuideShow(List<TileData> path)
    {
        tileA?.setTileTexture(false);
        tileA = null;
        _tiles[path[0].id].GuideShow();
        _tiles[path[^1].id].GuideShow();
    }

    private void selectedTile(LinlinkTile tile)
    {
        if (Puzzle is not { } board || !TakesTap(tile.Data) || !tile.Data.type)
            return;
        tile.setTileTexture(true);
        if (tileA is not { } first)
        {
            tileA = tile;
            AudioManager.PlaySound("link_choose");
            return;
        }

        // Cleared before the pair is judged, so that the next tap starts a new pair whether this
        // one links or not.
        tileA = null;
        if (board.compareTiles(first.Data, tile.Data) is { } path)
        {
            Link(board, path);
            return;
        }

        first.TileNoLinkShake();
        tile.TileNoLinkShake();
        AudioManager.PlaySound("pkaudio_seCardClick");
    }

    private void Link(LinlinkBoard board, List<TileData> path)
    {
        rankButton.Score(LinkPoints);
        Record.GetIntegral += LinkPoints;
        Record.EachRoundIntegral += LinkPoints;
        Record.SetChange();
        // Has to come before ClearStage, which resets the saved game: the walk's step would
        // otherwise be written into the emptied save.
        NoteGuidedLink();
        // Kept for the routine below, since ClearStage sets Puzzle to null.
        var isLast = board.IsEmpty;
        if (isLast)
            ClearStage();
        AudioManager.PlaySound("link_badge");
        StartRoutine(ShowLineAndIntegral(path, isLast));
    }

    /// <summary>
    /// Shows a link in 0.9 seconds: 0.3 for the line, 0.1 of pause and 0.5 of flight. It works from
    /// the path alone, because the game may be over by the time the stars land.
    /// </summary>
    private IEnumerable<Wait> ShowLineAndIntegral(List<TileData> path, bool isLast)
    {
        var pieces = DrawLine.SetLine(path);
        var line = GameScene.Place(Line(pieces), ParentLine, ParentLine.Position);
        // ToList places the stars now, beside the line. Left lazy, the query would place them only
        // when the loop below runs, after both waits.
        var stars = pieces
            .SelectMany(piece => piece.integralPos)
            .Select(point =>
                GameScene.Place(Kit.Picture("Icons/Star", 32), tweenparent, ParentLine.ToWorld(point.WithZ()))
            )
            .ToList();
        yield return Wait.Seconds(LineSeconds);

        line.Destroy();
        foreach (var tile in (LinlinkTile[])[_tiles[path[0].id], _tiles[path[^1].id]])
        {
            GameScene.Burst(tweenparent, tile.Node.Position, 70);
            tile.Node.Active = false;
        }

        yield return Wait.Seconds(StarPause);
        AudioManager.PlaySound("seStar");
        foreach (var star in stars)
            star.MoveTo(rankButton.Node.Position, FlightSeconds).Eased(Ease.InQuad).OnComplete(star.Destroy);
        yield return Wait.Seconds(FlightSeconds);

        LinlinkBoard.Finish([path[0], path[^1]]);
        rankButton.Land(LinkPoints);
        UpdateTurntable();
        if (isLast)
            ShowCleared();
        else if (Puzzle != null && dueWheel == null && !IsCovered)
            PointAt(EGuideID.LinlinkTurntable, _ => slider.Node);
    }

    /// <summary>
    /// A beam is 20 thick and 20 longer than its piece, so a piece of 100 gives a plate of 120 by
    /// 20.
    /// </summary>
    private static Node Line(List<LineData> pieces) =>
        Kit.Box(
            0,
            0,
            pieces.Select(piece =>
                Kit.Plate("Linlink/beam", piece.linelength + 20, 20)
                    .At(piece.linepos.X, piece.linepos.Y)
                    .Turned(piece.angle)
            )
        );
}
