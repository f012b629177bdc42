/*
 * Builds a framed token over a number pill and lets derived components change it. Face must run
 * first, because it creates the label and images that Shown, ShowToken and Bounce write to.
 * ShowToken then swaps the first pictures for the collector's own.
 */
namespace Veltrane.Game.Activities;

/// <summary>A token in its frame over a number: the face of the HUD's counters and of the result screen's cells.</summary>
public abstract class CollectMedal : Component
{
    public const string UsualFrame = "border_shouji_play";

    protected Label _Num = null!;
    protected Image _Icon = null!;
    private Image _DiKuang = null!;

    /// <summary>The number as it is shown now.</summary>
    public int Shown
    {
        get;
        // One assignment stores the number and writes it to the label, so the two stay equal.
        protected set => _Num.Text = $"{field = value}";
    }

    protected Node Face(float size)
    {
        var pill = new Vector2(size * 0.78f, size * 0.34f);
        return Kit.Box(
                size,
                size,
                Kit.Picture($"ActivityCollect/{UsualFrame}", size).Into(out _DiKuang),
                Kit.Picture("Icons/Gift", size * 0.62f).At(0, size * 0.03f).Into(out _Icon),
                Kit.Plate("Kit/Pill", pill.X, pill.Y, scale: pill.Y / 52)
                    .At(0, -size * 0.45f)
                    .AddChildren(
                        Kit.Value("", TextLook.Light.Sized(size * 0.26f)).Sized(pill.X - 12, pill.Y).Into(out _Num)
                    )
            )
            .Named(GetType().Name)
            .With(this);
    }

    protected void ShowToken(IElementCollect collector)
    {
        _Icon.Show($"ItemIcon/{collector.GetCollectIcon()}");
        _DiKuang.Show($"ActivityCollect/{collector.GetCollectDiKuang()}");
    }

    protected void Bounce()
    {
        // A bounce that is still running is stopped first, or two tweens would drive the same
        // scale.
        _Icon.Node.KillTweens();
        _Icon.Node.Scaled(1.35f).ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }
}
