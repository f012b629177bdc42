namespace Veltrane.Engine.Drawing;

/// <summary>
/// The text behind a <see cref="Label"/> or a <see cref="WorldText"/>. It is laid out when first asked about and kept as
/// a picture once drawn, so moving, scaling and fading it cost no more than they do for a sprite.
/// </summary>
internal sealed class TextBlock
{
    private const float LeastDensity = 2;
    private const float GreatestDensity = 8;

    private readonly List<Letter> letters = [];
    private readonly TextLayout layout;
    private readonly TextLayout measuring;
    private bool lettersStale = true;
    private Vector2? arrangedFor;
    private Vector2? naturalSize;
    private (float Limit, Vector2 Size)? wrappedSize;
    private TextPicture? picture;
    private (Color Color, int Visible, float Density) pictured;

    public TextBlock() => (layout, measuring) = (new TextLayout(letters), new TextLayout(letters));

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Invalidate();
        }
    } = "";

    public TextStyle Style
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Invalidate();
        }
    } = new();

    public int VisibleLetters { get; set; } = int.MaxValue;

    public bool IsUnpainted => picture == null && Letters.Count > 0 && VisibleLetters > 0;

    public List<Letter> Letters
    {
        get
        {
            if (lettersStale)
                Markup.Read(Text, Style.FontSize, Style.RichText, letters);
            lettersStale = false;
            return letters;
        }
    }

    /// <summary>The size at full scale, with lines broken only where the text says so.</summary>
    public Vector2 NaturalSize => naturalSize ??= Measure(0);

    /// <summary>From the upper left (0, 0) to the lower right (1, 1).</summary>
    public Vector2 Alignment => new Vector2((int)Style.Align % 3, (int)Style.Align / 3) / 2;

    /// <summary>The size at full scale, wrapped to a width.</summary>
    public Vector2 SizeFor(float width)
    {
        if (wrappedSize?.Limit != width)
            wrappedSize = (width, Measure(width));
        return wrappedSize.Value.Size;
    }

    public TextLayout Arranged(Vector2 box)
    {
        if (arrangedFor == box)
            return layout;
        _ = Letters;
        layout.Arrange(Style, box);
        arrangedFor = box;
        ReleasePicture();
        return layout;
    }

    /// <summary>What the lines cover when the text is set in a box.</summary>
    public Rect AreaIn(Rect box)
    {
        var size = Arranged(box.Size).Extent * layout.Scale;
        return new Rect(box.Min + (box.Size - size) * new Vector2(Alignment.X, 1 - Alignment.Y), size);
    }

    /// <summary>The same with room for the outline and the shadow.</summary>
    public Rect InkIn(Rect box)
    {
        var area = AreaIn(box);
        var margin = new Vector2(TextPicture.MarginFor(Style) * layout.Scale);
        return new Rect(area.Min - margin, area.Size + 2 * margin);
    }

    /// <summary>Each letter with the cell that it takes up when the text is set in a box.</summary>
    public IEnumerable<(Letter Letter, Rect Cell)> CellsIn(Rect box)
    {
        var area = AreaIn(box);
        var scale = layout.Scale;
        foreach (var line in layout.Lines)
        {
            var x = area.Min.X + (area.Width - line.Width * scale) * Alignment.X;
            for (var i = line.Start; i < line.End; i++)
            {
                var cell = new Rect(
                    x,
                    area.Max.Y - (line.Top + line.Height) * scale,
                    letters[i].Advance * scale,
                    line.Height * scale
                );
                yield return (letters[i], cell);
                x = cell.Max.X;
            }
        }
    }

    public void Draw(Brush brush, Rect box, Color color)
    {
        if (Letters.Count == 0 || VisibleLetters <= 0)
            return;
        var ink = InkIn(box);
        // The density only ever grows, so that text which pulses is not painted again on every beat.
        var density = MathF.Max(LeastDensity, picture == null ? 0 : pictured.Density);
        while (density < brush.Scale && density < GreatestDensity)
            density *= 2;

        var wanted = (Color: color.WithAlpha(1), Visible: Math.Min(VisibleLetters, letters.Count), density);
        if (picture == null || pictured != wanted)
        {
            FrameWatch.Current?.Lap(FramePart.Record);
            ReleasePicture();
            picture = new TextPicture(this, layout, wanted.Color, density);
            pictured = wanted;
            FrameWatch.Current?.Lap(FramePart.Text);
            FrameWatch.Current?.Note($"'{Text}'");
            // A panel that waits for its texts need not wait for their textures when it appears.
            if (MarkPainting.Textures is { } textures)
                picture.Picture.MoveTo(textures, mipmapped: false);
        }
        var corner = new Vector2(ink.Min.X, ink.Max.Y - picture.Size.Y);
        brush.DrawPicture(picture.Picture, new Rect(corner, picture.Size), Color.White.WithAlpha(color.A));
    }

    public void ReleasePicture()
    {
        picture?.Picture.Dispose();
        picture = null;
    }

    private Vector2 Measure(float width)
    {
        if (Letters.Count == 0)
            return Vector2.Zero;
        measuring.Arrange(Style with { ShrinkToFit = false }, new Vector2(width, 0));
        // A word that is too long has to shrink, for which it needs the whole width.
        return measuring.SplitsWord ? measuring.Extent with { X = width } : measuring.Extent;
    }

    private void Invalidate()
    {
        lettersStale = true;
        arrangedFor = null;
        naturalSize = null;
        wrappedSize = null;
    }
}
