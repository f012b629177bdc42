using System.Runtime.InteropServices;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Brings a surface up to date with as few pixels as it can, which is what counts where the processor draws them. The
/// surface is cut into tiles. A mark is left out of a tile where it is clear or hidden by an opaque one, and a tile
/// whose marks are those of the last frame is left alone. A set of tiles is a row of bits for each row of tiles.
/// </summary>
internal sealed class Retoucher
{
    private const int SmallestTile = 32;
    private const int MostColumns = 63;

    /// <summary>A mark on fewer tiles is not cut up to spare the hidden ones: another piece would cost more.</summary>
    private const int LargeMarkTiles = 64;

    private readonly int tile;
    private readonly int columns;
    private readonly ulong[] hidden;
    private readonly ulong[] stale;

    /// <summary>The tiles on which each mark shows, from the front mark to the back one, for the rows that it reaches.</summary>
    private readonly List<ulong> shown = [];
    private ulong[] fingerprints;
    private ulong[] lastFingerprints;

    public Retoucher(int width, int height)
    {
        Surface = new SKRectI(0, 0, width, height);
        tile = Math.Max(SmallestTile, width / MostColumns + 1);
        columns = (width + tile - 1) / tile;
        var rows = (height + tile - 1) / tile;
        (hidden, stale) = (new ulong[rows], new ulong[rows]);
        (fingerprints, lastFingerprints) = (new ulong[columns * rows], new ulong[columns * rows]);
    }

    public SKRectI Surface { get; }

    /// <summary>The surface no longer holds the last frame.</summary>
    public void Forget() => Array.Clear(fingerprints);

    /// <param name="marks">From back to front. The first must cover the surface.</param>
    public void Paint(SKCanvas canvas, ReadOnlySpan<Mark> marks)
    {
        (fingerprints, lastFingerprints) = (lastFingerprints, fingerprints);
        Array.Clear(fingerprints);
        Array.Clear(hidden);
        shown.Clear();
        for (var i = marks.Length - 1; i >= 0; i--)
            Survey(marks[i]);
        FindStaleTiles();

        var rest = CollectionsMarshal.AsSpan(shown);
        foreach (ref readonly var mark in marks)
        {
            var tiles = TilesOf(mark.Reach);
            PaintStaleParts(canvas, mark, tiles, rest[^tiles.Height..]);
            rest = rest[..^tiles.Height];
        }
    }

    private static ulong Bits(int from, int to) => (1UL << to) - (1UL << from);

    private SKRectI TilesOf(SKRectI pixels) =>
        new(pixels.Left / tile, pixels.Top / tile, (pixels.Right - 1) / tile + 1, (pixels.Bottom - 1) / tile + 1);

    private SKRectI PixelsOf(int left, int top, int right, int bottom) =>
        new(left * tile, top * tile, Math.Min(right * tile, Surface.Right), Math.Min(bottom * tile, Surface.Bottom));

    /// <summary>Finds where a mark shows through those in front of it, and adds it to the fingerprints there.</summary>
    private void Survey(in Mark mark)
    {
        const ulong Mixer = 0x9E3779B97F4A7C15;
        var tiles = TilesOf(mark.Reach);
        var hash = (uint)mark.GetHashCode();
        var isWorthAsking = Matrix3x2.Invert(mark.Transform, out var toLocal) && tiles.Width * tiles.Height > 4;
        for (var row = tiles.Top; row < tiles.Bottom; row++)
        {
            var showing = Bits(tiles.Left, tiles.Right) & ~hidden[row];
            for (var left = showing; left != 0; left &= left - 1)
            {
                var column = BitOperations.TrailingZeroCount(left);
                var pixels = PixelsOf(column, row, column + 1, row + 1);
                var cover = isWorthAsking ? mark.CoverOf(pixels, toLocal) : Cover.Partly;
                if (cover == Cover.Nothing)
                {
                    showing &= ~(1UL << column);
                    continue;
                }
                if (cover == Cover.Wholly && mark.Reach.Contains(pixels))
                    hidden[row] |= 1UL << column;
                ref var fingerprint = ref fingerprints[row * columns + column];
                fingerprint = (BitOperations.RotateLeft(fingerprint, 23) + hash + 1) * Mixer;
            }
            shown.Add(showing);
        }
    }

    /// <summary>
    /// Takes in the few fresh tiles between stale ones: to paint those again costs less than to cut every mark round them.
    /// </summary>
    private void FindStaleTiles()
    {
        Array.Clear(stale);
        for (var i = 0; i < fingerprints.Length; i++)
        {
            if (fingerprints[i] != lastFingerprints[i])
                stale[i / columns] |= 1UL << (i % columns);
        }
        for (var row = 1; row < stale.Length - 1; row++)
            stale[row] |= stale[row - 1] & stale[row + 1];
        foreach (ref var row in stale.AsSpan())
        {
            var (leftIsStale, rightIsStale) = (row << 1, row >> 1);
            row |= (leftIsStale & (rightIsStale | row >> 2)) | (row << 2 & rightIsStale);
        }
    }

    /// <summary>Paints a mark in as few rectangles as come easily.</summary>
    /// <param name="wanted">The tiles on which it shows, for each of its rows. It is used up.</param>
    private void PaintStaleParts(SKCanvas canvas, in Mark mark, SKRectI tiles, Span<ulong> wanted)
    {
        var staleRows = stale.AsSpan(tiles.Top, tiles.Height);
        for (var row = 0; row < wanted.Length; row++)
            wanted[row] &= staleRows[row];
        // The pieces of an upright mark go to the driver together, but those of a turned one each by itself.
        if (mark.IsTurned || tiles.Width * tiles.Height < LargeMarkTiles)
            FillGaps(wanted, staleRows);

        for (var top = 0; top < wanted.Length; top++)
        {
            while (wanted[top] != 0)
            {
                var left = BitOperations.TrailingZeroCount(wanted[top]);
                var right = left + BitOperations.TrailingZeroCount(~(wanted[top] >> left));
                var (run, bottom) = (Bits(left, right), top);
                for (; bottom < wanted.Length && (wanted[bottom] & run) == run; bottom++)
                    wanted[bottom] &= ~run;
                var pixels = PixelsOf(left, tiles.Top + top, right, tiles.Top + bottom);
                canvas.Draw(mark, SKRectI.Intersect(pixels, mark.Reach));
            }
        }
    }

    /// <summary>Squares off a set of tiles with stale ones, where painting too much does no harm.</summary>
    private static void FillGaps(Span<ulong> wanted, ReadOnlySpan<ulong> allowed)
    {
        var columns = 0UL;
        foreach (var row in wanted)
            columns |= row;
        for (var row = 0; row < wanted.Length; row++)
        {
            if (wanted[row] != 0)
                wanted[row] = columns & allowed[row];
        }
    }
}
