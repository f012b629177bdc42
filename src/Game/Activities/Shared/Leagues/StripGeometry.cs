namespace Veltrane.Game.Activities;

/// <summary>The band in which a league's rows lie. One that runs down keeps the player in its middle.</summary>
/// <param name="Pitch">From one row to the next.</param>
/// <param name="ShowMaxCount">The rows in view.</param>
public sealed record StripGeometry(float Pitch, int ShowMaxCount, bool RunsDown = false)
{
    public float Length => Pitch * ShowMaxCount;

    /// <summary>The scroll, 0 or less, that shows a rank. A band that runs across stays put while the rank is in view.</summary>
    public float GetRankCenterPos(int rank, int rows, float scroll)
    {
        var (index, half) = (rank - 1, ShowMaxCount / 2);
        var centred = -Pitch * Math.Clamp(index - half, 0, Math.Max(rows - ShowMaxCount, 0));
        var isNearEnd = index < half || index > rows - half;
        var place = index + (int)Math.Round(scroll / Pitch);
        return RunsDown || isNearEnd || place < 0 || place >= ShowMaxCount ? centred : scroll;
    }

    /// <summary>A row's place from the middle of the band. The player's own is pinned: it never leaves the band.</summary>
    /// <param name="slot">From 0; between two while the row slides.</param>
    public Vector2 PlaceOf(float slot, float scroll, bool isPinned)
    {
        var along = slot * Pitch + scroll;
        along = (isPinned ? Math.Clamp(along, 0, Length - Pitch) : along) - (Length - Pitch) / 2;
        return RunsDown ? new Vector2(0, -along) : new Vector2(along, 0);
    }
}
