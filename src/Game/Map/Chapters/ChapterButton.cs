namespace Veltrane.Game.Map;

/// <summary>A signboard on a raft at one end of a chapter, which drifts towards where it leads.</summary>
public abstract class ChapterButton : Component
{
    private static readonly Curve ThereAndBack = new((0, 0), (0.5f, 1, Ease.InOutSine), (1, 0, Ease.InOutSine));

    protected static Node Signboard(string key, int direction, out Label caption) =>
        Kit.Picture("Map/Signboard")
            .AddChildren(
                Kit.Text(key, TextLook.Outlined.On(Tone.Gold).Sized(23)).Sized(150, 58).At(0, 44).Into(out caption),
                Kit.Picture(direction > 0 ? "Kit/GlyphRight" : "Kit/GlyphLeft", 34).At(0, -8)
            );

    protected void Sway(Vector2 from, float distance)
    {
        Node.KillTweens();
        Node.LocalPosition = from.WithZ();
        Node.MoveLocalXTo(from.X + distance, 2).After(1).Eased(ThereAndBack).Loop();
    }

    protected override void OnDisable() => Node.KillTweens();
}

/// <summary>Leads back to the end of the previous chapter.</summary>
public sealed class BtnPreviousChapter : ChapterButton
{
    public void Init()
    {
        if (IsLive)
            Sway(new Vector2(50, 60), -100);
    }

    internal static Node Build() =>
        Kit.Tappable(Signboard("MAP_PREVIOUS_CHAPTER", -1, out _), GameMap.OnPreviousChapter)
            .Named("previousChapter")
            .With(new BtnPreviousChapter());
}
