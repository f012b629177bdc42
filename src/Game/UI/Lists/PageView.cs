namespace Veltrane.Game.UI;

/// <summary>A scroll view that comes to rest on whole pages: the children of its content, each as large as the view.</summary>
public sealed class PageView : ScrollView
{
    /// <summary>A page turn takes the inverse of this in seconds.</summary>
    public float smooting = 5;

    /// <summary>How much further than the finger a flick carries, as a share of the drag.</summary>
    public float sensitivity = 0.4f;

    private Action<int>? OnPageChanged;
    private float startDragPosition;
    private float startTime;
    private bool stopMove = true;

    public PageView() => Inertia = false;

    public int currentPageIndex { get; private set; }

    private int PageCount => Content.Children.Count;

    private float Scroll
    {
        get => Horizontal ? HorizontalPosition : VerticalPosition;
        set => NormalizedPosition = new Vector2(value);
    }

    /// <summary>Jumps to the page <paramref name="pageCount"/>, and reports every change of page from now on.</summary>
    public void Init(int pageCount, Action<int>? onPageEvent)
    {
        (currentPageIndex, OnPageChanged) = (0, onPageEvent);
        pageTo(pageCount, init: true);
    }

    /// <param name="init">Jump there instead of gliding.</param>
    public void pageTo(int index, bool init = false)
    {
        if (index < 0 || index >= PageCount)
        {
            Log.Warning("页码不存在");
            return;
        }

        Layout.RebuildNow(Content);
        (stopMove, startTime) = (init, 0);
        if (init)
            Scroll = PositionOf(index);
        if (index == currentPageIndex)
            return;

        currentPageIndex = index;
        OnPageChanged?.Invoke(index);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        startDragPosition = Scroll;
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        var aim = Math.Clamp(Scroll + (Scroll - startDragPosition) * sensitivity, 0, 1);
        if (PageCount > 0)
            pageTo(Enumerable.Range(0, PageCount).MinBy(page => Math.Abs(PositionOf(page) - aim)));
    }

    public override void OnWheel(float notches)
    {
        if (stopMove && PageCount > 0)
            pageTo(Math.Clamp(currentPageIndex - Math.Sign(notches), 0, PageCount - 1));
    }

    protected override void OnUpdate()
    {
        if (IsDragging || stopMove)
            return;

        startTime += Clock.Delta;
        var progress = Math.Min(startTime * smooting, 1);
        Scroll = float.Lerp(Scroll, PositionOf(currentPageIndex), progress);
        stopMove = progress >= 1;
    }

    private float PositionOf(int page)
    {
        // Vertical positions count from the bottom.
        var (pages, size, travel) = Horizontal
            ? (page, Viewport.Size.X, Travel.X)
            : (PageCount - 1 - page, Viewport.Size.Y, Travel.Y);
        return travel > 0 ? size * pages / travel : 0;
    }
}
