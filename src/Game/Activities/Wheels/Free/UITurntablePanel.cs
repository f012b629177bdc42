using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The window of a wheel stop on the map: the free wheel and, once they are unlocked, the two paid ones.</summary>
public sealed class UITurntablePanel : WheelHostPanel
{
    private UINormalTurntable free = null!;
    private UIPayTurntable paid = null!;
    private UIPayTurntable1 paid599 = null!;
    private int stop;

    /// <summary>A video has raised the prizes of this stop's free wheel.</summary>
    public bool IsRaised => TurntableData.Current.RaisedStop == stop;

    public override void OpenWindow(object?[] param)
    {
        stop = MapLevelController.Instance.showInfo!.levelIndex;
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.SpinWheel);
        var saved = TurntableData.Current;
        Show(
            !saved.MapFreeTurnable.Contains(stop) ? free
            : !saved.MapPayTurnable.Contains(stop) ? paid
            : paid599
        );
    }

    public void ShowPayTurntable() => SlideTo(paid);

    public void ShowPayTurntable599() => SlideTo(paid599);

    /// <summary>Notes that one of this stop's wheels is used.</summary>
    public void Record(StopWheel wheel) => TurntableData.Current.AddMapIndex(stop, wheel);

    public void Raise() => TurntableData.Current.RaisedStop = stop;

    /// <summary>Closes the window and lets the map walk on.</summary>
    public void Leave(params StopWheel[] passedOver)
    {
        CloseClick();
        Array.ForEach(passedOver, Record);
        EventListenerManager.Trigger(EGameEvet.OpenNextMapIndex, true);
    }

    [Template(nameof(UITurntablePanel), PrefabType.UI)]
    private static Node Build() =>
        Build<UITurntablePanel>(panel =>
            [
                UINormalTurntable.Build().Into(out panel.free),
                new UIPayTurntable().Build().Into(out panel.paid),
                new UIPayTurntable1().Build().Into(out panel.paid599),
            ]
        );
}
