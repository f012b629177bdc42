namespace Veltrane.Game.Activities.Linlink;

// The bar of the run's points, whose four milestones each give a wheel.
public sealed partial class LinlinkRankActivityPanel
{
    private const int Milestones = 4;
    private const float BarWidth = 660;

    /// <summary>The milestone whose wheel is on its way or on screen. The clock waits for it.</summary>
    private int? dueWheel;

    private int PointsOnBar => Record.GetIntegral - timeBonus;

    private static int PointsFor(int milestone) => LinkSpinC.GetDataByID(milestone)?.chipNum ?? int.MaxValue;

    private static float ShareOfBar(int points) => Math.Min(1, (float)points / PointsFor(Milestones));

    private bool IsTaken(int milestone) => Record.getTurntable[milestone - 1];

    private void InitTurntable()
    {
        slider.Value = ShareOfBar(PointsOnBar);
        for (var milestone = 1; milestone <= Milestones; milestone++)
        {
            var box = UI[$"box{milestone}"];
            box.AnchoredPosition = new Vector2((ShareOfBar(PointsFor(milestone)) - 0.5f) * BarWidth, 0);
            box.Child("Tick").Active = IsTaken(milestone);
            Part<Label>($"num{milestone}").Text = Kit.Grouped(PointsFor(milestone));
        }
    }

    /// <summary>Of several milestones that have been reached, only the first gives its wheel now.</summary>
    private void UpdateTurntable()
    {
        slider.FillTo(ShareOfBar(PointsOnBar));
        if (
            dueWheel != null
            || Activity.DueWheels.FirstOrDefault(wheel => wheel.chipNum <= PointsOnBar) is not { id: var reached }
        )
            return;
        dueWheel = reached;
        Pause();
        TGATrackManager.TGATrackEvent(ETGAEvent.link_process_get, new() { ["link_process_get"] = reached });
        StartRoutine(GiveWheel(reached));
    }

    private IEnumerable<Wait> GiveWheel(int milestone)
    {
        var star = GameScene.Place(GameScene.Comet("Icons/Star", 64), tweenparent, rankButton.Node.Position);
        star.MoveTo(UI[$"box{milestone}"].Position, FlightSeconds).OnComplete(star.Destroy);
        yield return Wait.Seconds(FlightSeconds);
        // No pop-up opens under a guide.
        yield return Wait.Until(() => !NoviceGuideManager.Instance.IsRun);
        OpenPanelMangr.OpenUILinlinkTurntablePanel(milestone);
    }

    private void OnWheelPaid()
    {
        if (dueWheel is not { } milestone || !IsTaken(milestone))
            return;
        dueWheel = null;
        InitTurntable();
        Resume();
    }
}
