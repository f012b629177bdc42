/*
 * Shows one stage as a stone with three star slots. Build assembles the nodes, Init sets the theme
 * and known stars, and UpdateUnlock and ActiveStar change the state later. Each of these ends in
 * or passes through InitPointBk, which picks the stone from isActive, _lockState and themeType.
 */
namespace Veltrane.Game.Activities.Challenge;

/// <summary>A stage on the challenge map: its number and its stars, on a stone that lights up once it is won.</summary>
public sealed class UiChallengeMapPointItem : Component
{
    private const string StarEffect = "EFF_UI_GuanKaDiTu_XingJiHuoDe";
    private const float SecondsPerStar = 0.5f;

    private readonly List<Node> _stars = [];
    private Image stone = null!;
    private int themeType;
    private bool isActive;
    private bool _lockState;

    public static Node Build(int number, Action onTap)
    {
        var item = new UiChallengeMapPointItem();
        var face = Kit.Box(
            100,
            92,
            Kit.Picture("ActivityChallenge/stoneLocked").Into(out item.stone),
            Kit.Value($"{number}", TextLook.Outlined.Sized(36)).At(0, 10),
            item.Star(-29, -31, 12),
            item.Star(29, -31, -12),
            item.Star(0, -38, 0)
        );
        (item._stars[1], item._stars[2]) = (item._stars[2], item._stars[1]);
        return Kit.Tappable(face, onTap).Named($"Stage{number}").With(item);
    }

    public void Init(int theme, int starCount)
    {
        themeType = theme;
        // The scale is reset too, because ActiveStar enlarges a star to 3 and may be cut short
        // before it shrinks back.
        foreach (var (index, star) in _stars.Index())
            (star.Active, star.LocalScale) = (index < starCount, Vector3.One);
        InitPointBk(starCount > 0);
    }

    public void InitPointBk(bool isActive)
    {
        this.isActive = isActive;
        // The parent is the empty star, so an unlit stone hides both the slots and the stars in
        // them.
        _stars.ForEach(star => star.Parent!.Active = isActive);
        stone.Show($"ActivityChallenge/stone{(isActive ? $"{themeType}" : _lockState ? "Open" : "Locked")}");
    }

    public void UpdateUnlock(bool isReachable)
    {
        _lockState = isReachable;
        // Redraws with the current isActive, so a won stone keeps its theme picture and only an
        // unlit one changes between open and locked.
        InitPointBk(isActive);
    }

    /// <summary>Lights, one by one, the stars that are new.</summary>
    public IEnumerable<Wait> ActiveStar(int starCount)
    {
        InitPointBk(isActive: true);
        // Stars already lit are skipped without a wait. Going from 1 star to 3 lights the second
        // and third and takes 1 second.
        foreach (var star in _stars.Take(starCount).Where(star => !star.Active))
        {
            AudioManager.PlaySound($"effect_missionstar_appear{starCount}");
            (star.Active, star.LocalScale) = (true, new(3));
            star.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            star.Parent!.PlayEffect(StarEffect);
            yield return Wait.Seconds(SecondsPerStar);
        }
    }

    [Template(StarEffect, PrefabType.Effect)]
    private static Node Sparkles() => Kit.SparkleBurst(50);

    private Node Star(float x, float y, float turn)
    {
        _stars.Add(Kit.Picture("Icons/Star", 36).Hidden());
        return Kit.Picture("Icons/StarEmpty", 30).At(x, y).Turned(turn).AddChildren(_stars[^1]);
    }
}
