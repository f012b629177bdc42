using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>How a sprite covers a rectangle of another size.</summary>
public enum SpriteMode
{
    /// <summary>Its border, if it has one, keeps its size and the middle stretches.</summary>
    Sliced,

    /// <summary>All of it stretches, border or not.</summary>
    Stretched,

    /// <summary>It repeats from the upper left corner.</summary>
    Tiled,
}

/// <summary>Draws a sprite over a rectangle that is measured in design pixels.</summary>
internal static class SpritePainting
{
    private static readonly Color MissingArt = new(1, 0, 1);

    public static void DrawSprite(
        this Brush brush,
        Sprite sprite,
        Rect rect,
        Color tint,
        SpriteMode mode,
        float detailScale = 1
    )
    {
        if (rect.Width <= 0 || rect.Height <= 0)
            return;
        if (sprite.Picture is not { } picture)
            brush.DrawBox(rect, MissingArt.WithAlpha(tint.A));
        else if (mode == SpriteMode.Tiled)
            DrawTiled(brush, sprite, picture, rect, tint, detailScale);
        else if (
            mode == SpriteMode.Sliced
            && sprite.Border != default
            && (rect.Size != sprite.Size || detailScale != 1)
        )
            DrawSliced(brush, sprite, picture, rect, tint, detailScale);
        else
            brush.DrawPicture(picture, rect, tint);
    }

    private static void DrawTiled(Brush brush, Sprite sprite, Picture picture, Rect rect, Color tint, float detailScale)
    {
        var size = UseTexelSpace(brush, rect, sprite.Size.X / picture.Width * detailScale);
        brush.DrawTiles(picture, size, tint);
    }

    private static void DrawSliced(
        Brush brush,
        Sprite sprite,
        Picture picture,
        Rect rect,
        Color tint,
        float detailScale
    )
    {
        var border = sprite.Border;
        var density = picture.Width / sprite.Size.X;
        var (left, right) = Middle(border.Left * density, border.Right * density, picture.Width);
        var (top, bottom) = Middle(border.Top * density, border.Bottom * density, picture.Height);

        // Where the borders do not fit they shrink alike on both axes, so that round corners stay round.
        var room = rect.Size / new Vector2(border.Left + border.Right, border.Top + border.Bottom);
        var size = UseTexelSpace(brush, rect, MathF.Min(detailScale, MathF.Min(room.X, room.Y)) / density);
        brush.DrawNinePatch(picture, new SKRectI(left, top, right, bottom), size, tint);
    }

    /// <summary>The texels between two borders; at least one, so that there is something to stretch.</summary>
    private static (int From, int To) Middle(float before, float after, int length)
    {
        var from = Math.Min((int)MathF.Round(before), length - 1);
        return (from, Math.Max(from + 1, length - (int)MathF.Round(after)));
    }

    private static Vector2 UseTexelSpace(Brush brush, Rect rect, float texelSize)
    {
        brush.Transform = new Matrix3x2(texelSize, 0, 0, texelSize, rect.Min.X, rect.Max.Y) * brush.Transform;
        return rect.Size / texelSize;
    }
}
