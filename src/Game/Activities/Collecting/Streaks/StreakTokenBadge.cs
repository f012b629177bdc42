/*
 * Builds a pill with an icon and a number, hidden until Show asks WinsElementCollectSystem what a
 * streak of the given length would bring.
 */
namespace Veltrane.Game.Activities;

/// <summary>Hangs under a streak's prize, and tells how many of the running activity's tokens come with it.</summary>
public sealed class StreakTokenBadge : Component
{
    private Image icon = null!;
    private Label count = null!;

    public static Node Build()
    {
        var badge = new StreakTokenBadge();
        return Kit.Box(
                64,
                30,
                Kit.Plate("Kit/Pill", scale: 0.56f).Stretch(),
                Kit.Picture("Icons/Gift", 36).At(Edge.Left, 12).Into(out badge.icon),
                Kit.Value("", TextLook.Light.Sized(21)).Sized(32, 26).At(13, 0).Named("count").Into(out badge.count)
            )
            .Named("collectItem")
            .With(badge)
            .Hidden();
    }

    public void Show(int streakLength)
    {
        var collection = WinsElementCollectSystem.Instance;
        var amount = collection.IsMatching ? collection.AmountFor(streakLength) : 0;
        // An amount of zero, as for a length other than 4, 5 or 6, hides the badge without
        // touching the icon; so does an icon that Show reports as not shown.
        Node.Active = amount > 0 && ItemIcon.Show(icon, collection.ConsumeId);
        count.Text = $"{amount}";
    }
}
