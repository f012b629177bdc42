using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>A home pop-up that invites the player into a running activity, dressed in that activity's theme.</summary>
public abstract class ActivityReminder : UiWindow
{
    private const float PosterSize = 300;
    private const float TextWidth = 400;

    private Image poster = null!;
    private Label pitch = null!;
    private CountdownLabel timeLeft = null!;

    protected BaseGameActivitySystem Activity { get; private set; } = null!;

    protected Label Headline { get; private set; } = null!;

    /// <summary>When each activity last showed a window of this kind, for the cooldown.</summary>
    protected abstract Dictionary<int, DateTime> Stamps { get; }

    /// <summary>
    /// For a system that must hear from the server before it can queue its panel: the value with which it then raises
    /// <see cref="EGameEvet.CloseOpenRemindPanel"/>. The window stays until then.
    /// </summary>
    protected virtual int? WaitsFor => null;

    /// <param name="param">The activity's system.</param>
    public override void OpenWindow(object?[] param)
    {
        Activity = (BaseGameActivitySystem)param[0]!;
        Stamps[Activity.ActivityId] = NetTimeTool.Instance.GetNetTime();
        PlayerDataEntity.Current.SetChange();

        Activity.Theme.Dress(this);
        poster.Show(Activity.Theme.Poster);
        pitch.SetKey(Activity.Theme.PitchKey);
        timeLeft.Format = Describe;
        timeLeft.Run(Activity.GetCountDownTime);
        this.Listen(EGameEvet.CloseOpenRemindPanel, OnPanelQueued);
    }

    public virtual void OpenActivityClick()
    {
        var isOpen = Activity.CheckOpen();
        if (isOpen)
        {
            Activity.MarkEntered();
            Activity.OpenHomeEntranceByQueueWindow();
        }
        if (!isOpen || WaitsFor == null)
            CloseBtn();
    }

    public virtual void CloseBtn() => CloseUIWindow(isAnimator: false);

    protected virtual string Describe(TimeSpan left) => CountdownLabel.Precise(left);

    /// <param name="extras">More for the column beside the poster, above the countdown.</param>
    protected static Node Build<T>(Func<T, IEnumerable<Node>>? extras = null)
        where T : ActivityReminder, new() =>
        Kit.Dialog<T>(
            "",
            new Vector2(880, 500),
            panel =>
                [
                    Kit.Row(
                        Kit.Box(
                                PosterSize + 30,
                                PosterSize + 20,
                                Kit.Picture("Kit/Lagoon", 2 * PosterSize),
                                Kit.Rays(PosterSize + 20),
                                Kit.Picture("Icons/Trophy", PosterSize).Into(out panel.poster).Pulsing(0.03f),
                                Kit.Twinkles(PosterSize, PosterSize)
                            )
                            .With(new ClipMask { CornerRadius = 28 }),
                        Kit.Column([
                            Kit.Text("ACTIVITY_STARTED", TextLook.Prize.Sized(48))
                                .Sized(TextWidth, 64)
                                .Set<Label>(label => panel.Headline = label),
                            Kit.Body("ACTIVITY_PLAIN_PITCH", TextWidth).Into(out panel.pitch),
                            .. extras?.Invoke(panel) ?? [],
                            Kit.Countdown(200).Into(out panel.timeLeft),
                        ])
                    ),
                    Kit.Footer(Kit.Primary("ACTIVITY_GO", panel.OpenActivityClick, Kit.BigButton)),
                ],
            onClose: panel => panel.CloseBtn()
        );

    private void OnPanelQueued(object? sender, EventArgs? args)
    {
        if (args is EventInt queued && queued.Value == WaitsFor)
            CloseBtn();
    }
}

/// <summary>Announces a new run.</summary>
public abstract class ActivityOpenRemind : ActivityReminder
{
    protected override Dictionary<int, DateTime> Stamps => PlayerDataEntity.Current.OpenTime1;
}

/// <summary>The announcement of any activity that has no window id of its own.</summary>
public sealed class GeneralActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(ActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<GeneralActivityOpenRemind>();
}

/// <summary>Says that the run ends within a day.</summary>
public abstract class ActivityOpenRemind24Hours : ActivityReminder
{
    protected override Dictionary<int, DateTime> Stamps => PlayerDataEntity.Current.OpenTime2;

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        Headline.SetKey("ACTIVITY_LAST_DAY");
    }

    protected override string Describe(TimeSpan left) => TolvikTools.Format(left);
}

/// <summary>
/// Calls the player back on a particular day of the run, to the next level, where the activity's tokens are.
/// </summary>
public abstract class ActivityOpenRemindTripleGuide : ActivityReminder
{
    protected override Dictionary<int, DateTime> Stamps => PlayerDataEntity.Current.OpenTime3;

    public override void OpenActivityClick() => WindowsTaskManager.Instance.LeaveFor(this, MapPanel.Play);

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        Headline.SetKey("ACTIVITY_DAY", Activity.GetCountStartTime().Days + 1);
    }
}
