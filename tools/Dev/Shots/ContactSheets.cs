/*
 * Write sorts the picture paths, cuts them into pages of up to nine and saves each page as one PNG
 * in the given folder, printing its path. DrawCell puts one picture and its file name into a cell.
 * With no pictures, nothing is written.
 */
using SkiaSharp;

namespace Veltrane.Dev.Shots;

/// <summary>Lays pictures out small, with their names, on sheets that can be taken in at a glance.</summary>
internal static class ContactSheets
{
    private const int Columns = 3;
    private const int Rows = 3;
    private const int CellWidth = 660;
    private const int CellHeight = 396;
    private const int CaptionHeight = 22;

    public static void Write(string folder, IEnumerable<string> pictures)
    {
        foreach (var (index, page) in pictures.Order().Chunk(Columns * Rows).Index())
        {
            // Rounds up, so a last sheet is only as tall as it needs to be: 9 pictures give 3
            // rows, 4 give 2 and 2 give 1.
            var rows = (page.Length + Columns - 1) / Columns;
            using var sheet = SKSurface.Create(new SKImageInfo(Columns * CellWidth, rows * CellHeight));
            sheet.Canvas.Clear(new SKColor(0xFF14303F));
            // Cells fill row by row: cell 5 is column 2 of row 1, at x 1320 and y 396.
            foreach (var (cell, picture) in page.Index())
                DrawCell(sheet.Canvas, picture, cell % Columns * CellWidth, cell / Columns * CellHeight);

            var path = Path.Combine(folder, $"_sheet-{index + 1:00}.png");
            using var image = sheet.Snapshot();
            using var encoded = image.Encode();
            File.WriteAllBytes(path, encoded.ToArray());
            Console.WriteLine(path);
        }
    }

    private static void DrawCell(SKCanvas canvas, string picture, float x, float y)
    {
        using var image = SKImage.FromEncodedData(picture);
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        // Leaves 654 by 371 for the picture below its caption. AspectFit centres it without
        // stretching, so 1920 by 1080 becomes about 654 by 368.
        var room = SKRect.Create(x + 3, y + CaptionHeight, CellWidth - 6, CellHeight - CaptionHeight - 3);
        canvas.DrawText(Path.GetFileNameWithoutExtension(picture), x + 6, y + 16, SKTextAlign.Left, font, ink);
        canvas.DrawImage(
            image,
            room.AspectFit(image.Info.Size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
    }
}
