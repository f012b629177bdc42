using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>What something does to a part of the screen.</summary>
internal enum Cover
{
    Nothing,
    Partly,
    Wholly,
}

/// <summary>A coarse map of where a picture is clear and where it is opaque.</summary>
internal sealed class Coverage
{
    /// <summary>The side of a cell in texels: one vector of them.</summary>
    private const int Cell = 8;
    private const uint Alpha = 0xFF000000;

    private readonly int columns;
    private readonly int rows;

    /// <summary>For each corner of the grid, the cells above and left of it that have any ink (x) and are opaque (y).</summary>
    private readonly Vector2[] sums;

    /// <param name="pixels">Four bytes each, with alpha last.</param>
    public Coverage(SKPixmap pixels)
    {
        (columns, rows) = ((pixels.Width + Cell - 1) / Cell, (pixels.Height + Cell - 1) / Cell);
        sums = new Vector2[(columns + 1) * (rows + 1)];
        var texels = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var (size, stride) = (pixels.Info.Size, pixels.RowBytes / sizeof(uint));
        for (var row = 0; row < rows; row++)
        {
            var inRow = Vector2.Zero;
            for (var column = 0; column < columns; column++)
            {
                inRow += Survey(texels, stride, size, column * Cell, row * Cell);
                SumAt(column + 1, row + 1) = SumAt(column + 1, row) + inRow;
            }
        }
    }

    public bool IsOpaque => SumAt(columns, rows).Y == columns * rows;

    /// <summary>Over the texels between two corners. Beyond its edges the picture counts as it is at them.</summary>
    public Cover Within(Vector2 min, Vector2 max)
    {
        var (left, top) = (CellOf(min.X, columns), CellOf(min.Y, rows));
        var (right, bottom) = (CellOf(max.X, columns) + 1, CellOf(max.Y, rows) + 1);
        var sum = SumAt(right, bottom) - SumAt(left, bottom) - SumAt(right, top) + SumAt(left, top);
        return sum.X == 0 ? Cover.Nothing
            : sum.Y == (right - left) * (bottom - top) ? Cover.Wholly
            : Cover.Partly;
    }

    private static int CellOf(float texel, int cells) => Math.Clamp((int)(texel / Cell), 0, cells - 1);

    private static Vector2 Survey(ReadOnlySpan<uint> texels, int stride, SKSizeI size, int left, int top)
    {
        var (any, all) = (Vector256<uint>.Zero, Vector256<uint>.AllBitsSet);
        for (var y = top; y < Math.Min(top + Cell, size.Height); y++)
        {
            var line = texels.Slice(y * stride + left, Math.Min(Cell, size.Width - left));
            if (line.Length == Cell)
            {
                (any, all) = (any | Vector256.Create(line), all & Vector256.Create(line));
                continue;
            }
            foreach (var texel in line)
                (any, all) = (any | Vector256.Create(texel), all & Vector256.Create(texel));
        }
        var alpha = Vector256.Create(Alpha);
        return new Vector2((any & alpha) == Vector256<uint>.Zero ? 0 : 1, (all & alpha) == alpha ? 1 : 0);
    }

    private ref Vector2 SumAt(int column, int row) => ref sums[row * (columns + 1) + column];
}
