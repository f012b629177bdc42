using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>
/// The usual entrance: the theme's icon over the time left, or over "Result" in the keep period. Most calendar rows name
/// this very template; an entrance that shows more derives from it and calls <see cref="Build{T}"/>.
/// </summary>
public class UIGameActivityEntranceBtn : UIBaseGameActivityEntranceBtn
{
    private const float StripY = -41;

    protected Label nCountDownTime = null!;

    private Image disc = null!;
    private Routine? countdown;

    public override void InitData(int activityId)
    {
        base.InitData(activityId);
        if (ActivitySystem == null)
            return;
        disc.Show($"Kit/Round{ActivitySystem.Theme.Tone}");
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    public override void RefreshRed()
    {
        base.RefreshRed();
        UI["CountDown"].Active = ActivitySystem?.State == EActivityState.EActivityOpen;
        UI["Result"].Active = ActivitySystem?.State == EActivityState.EActivityEndRetain;
    }

    /// <param name="extras">More for the button's face, which measures <see cref="HomeEntrance.Size"/>.</param>
    protected static Node Build<T>(Func<T, IEnumerable<Node>>? extras = null)
        where T : UIGameActivityEntranceBtn, new()
    {
        var button = new T();
        var face = Kit.Box(
            HomeEntrance.Size.X,
            HomeEntrance.Size.Y,
            [
                Kit.Picture("Kit/RoundBlue", 92).At(0, 6).Into(out button.disc),
                Kit.Picture("Icons/Trophy", 88).At(0, 12).Named("Icon").Into(out button.mIcon),
                Strip("Kit/Pill", Kit.Value("", TextLook.Light.Sized(19)).Into(out button.nCountDownTime))
                    .Part("CountDown"),
                Strip("Kit/Badge", Kit.Text("ACTIVITY_RESULT", TextLook.Light.Sized(19))).Part("Result"),
                .. extras?.Invoke(button) ?? [],
                Kit.RedDot().At(Edge.TopRight, -18, -16).Into(out button.mRed),
            ]
        );
        return Kit.Tappable(face, button.OnTap).With(button);
    }

    /// <summary>A line of text on a plate, in the countdown's place.</summary>
    protected static Node Strip(string plate, Node text) =>
        Kit.Plate(plate, HomeEntrance.Size.X - 4, 28, scale: 0.62f)
            .At(0, StripY)
            .AddChildren(text.Sized(HomeEntrance.Size.X - 18, 26));

    /// <summary>Runs before each refresh of the countdown.</summary>
    protected virtual void RefershDownTime() { }

    [Template(nameof(UIGameActivityEntranceBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => Build<UIGameActivityEntranceBtn>();

    private void OnTap()
    {
        if (MapLevelController.OpenTouchEvent)
            OpenPanel();
    }

    private IEnumerable<Wait> CountDown()
    {
        while (ActivitySystem is { } system)
        {
            RefershDownTime();
            var left = system.GetCountDownTime();
            nCountDownTime.Text = CountdownLabel.Precise(left);
            if (left > TimeSpan.Zero)
            {
                yield return Wait.Seconds(1);
                continue;
            }
            // The calendar's event takes the button away or turns it to "Result", but not while it is being set up.
            yield return Wait.Frame;
            GameActivitySystemManager.UpdateActivityById(system.FGameActivityData);
            yield break;
        }
    }
}
