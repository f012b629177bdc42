/*
 * Writes a life count on a heart, read afresh from PlayerLifeManager when enabled and on each
 * LifeReflash event.
 */
namespace Veltrane.Game.Home;

/// <summary>A heart with the player's lives, or the most lives there can be, written on it.</summary>
public sealed class pkUILifeHeartIcon : Component
{
    private Label showLifeText = null!;

    public enum ShowState
    {
        showMaxLifeCount,
        showNowLifeCount,
    }

    public ShowState showState { get; init; }

    public static Node Build(ShowState state, float size = 150)
    {
        var icon = new pkUILifeHeartIcon { showState = state };
        // The text grows with the heart: the default 150 gives a scale of 1.5 and an offset of
        // 4.5.
        var count = Kit.Value("", TextLook.Title).Scaled(size / 100).At(0, size * 0.03f).Into(out icon.showLifeText);
        return Kit.Picture("Icons/Heart", size).AddChildren(count).With(icon);
    }

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.LifeReflash, Refresh);
        // The event comes with a change of lives, so the first number has to be fetched here.
        Refresh(null, null);
    }

    private void Refresh(object? sender, EventArgs? args) =>
        showLifeText.Text =
            $"{(showState == ShowState.showMaxLifeCount ? PlayerLifeManager.MaxLifeCount : PlayerLifeManager.PlayerNowLife)}";
}
