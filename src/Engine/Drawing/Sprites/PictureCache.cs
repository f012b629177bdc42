namespace Veltrane.Engine.Drawing;

/// <summary>Decodes the sprites that a frame needs side by side, and frees those unseen for longest when there are too many.</summary>
internal static class PictureCache
{
    /// <summary>At four bytes each. One screen may need more, and gets it.</summary>
    private const long MostTexels = 6_500_000;

    /// <summary>A picture that was drawn as lately as this is kept whatever the total.</summary>
    private const int StepsInUse = Clock.StepsPerSecond / 2;

    private const float MostHalfSizeDensity = 1.1f;

    private static readonly List<Sprite> Decoded = [];
    private static readonly List<Sprite> Wanted = [];
    private static long texels;

    /// <summary>Whether the surface shows so few pixels that large pictures need no more than half of theirs.</summary>
    public static bool PrefersHalfSize { get; private set; }

    public static void Want(Sprite? sprite)
    {
        if (sprite?.Undecoded is { } source && !Wanted.Contains(source))
            Wanted.Add(source);
    }

    /// <param name="density">Surface pixels to a design pixel.</param>
    public static void FitTo(float density)
    {
        if (PrefersHalfSize == density <= MostHalfSizeDensity)
            return;
        PrefersHalfSize = !PrefersHalfSize;
        FreeAll();
    }

    /// <summary>Call it after a frame, which has shown what is in use.</summary>
    public static void Trim()
    {
        while (texels > MostTexels && Oldest() is var oldest && oldest.LastDrawn < Clock.Frame - StepsInUse)
            oldest.Unload();
    }

    public static void DecodeWanted()
    {
        if (Wanted.Count > 1)
            Parallel.ForEach(Wanted, static sprite => sprite.DecodeAhead());
        Wanted.Clear();
    }

    public static void Add(Sprite sprite, Picture picture)
    {
        Decoded.Add(sprite);
        texels += picture.Width * picture.Height;
    }

    public static void Remove(Sprite sprite, Picture picture)
    {
        Decoded.Remove(sprite);
        texels -= picture.Width * picture.Height;
    }

    public static void FreeAll()
    {
        while (Decoded.Count > 0)
            Decoded[^1].Unload();
    }

    private static Sprite Oldest()
    {
        var oldest = Decoded[0];
        foreach (var sprite in Decoded)
        {
            if (sprite.LastDrawn < oldest.LastDrawn)
                oldest = sprite;
        }
        return oldest;
    }
}
