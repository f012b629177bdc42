namespace Veltrane.Dev.Driver;

// Skipping the tutorial, and following it.
public sealed partial class Player
{
    private readonly HashSet<int> _guidesLeft = [];

    /// <summary>A guide is running, or is about to.</summary>
    public bool IsGuided => GuideFsm.IsRun || NoviceGuideManager.Instance.IsRun;

    /// <summary>Keeps these guides out of what is skipped. Call it before the first level or the map.</summary>
    public void LeaveGuides(params EGuideID[] guides) => _guidesLeft.UnionWith(guides.Select(guide => (int)guide));

    /// <summary>Marks every guide as seen, but those that were left.</summary>
    public void SkipTutorial()
    {
        LoadSave();
        foreach (var guide in GuideInfoC.Infos.Keys.Except(_guidesLeft))
            PlayerGuideDataEntity.Current.AddCompleteGuideID(guide);
    }

    /// <summary>Waits until a step of this guide is on screen and takes the tap that ends it.</summary>
    public pkUIUserGuide WaitForGuide(EGuideID guide)
    {
        WaitUntil(() => GuideFsm.CurGuideData?.id == (int)guide && AimAtGuide() != null, what: $"the guide {guide}");
        return pkUIUserGuide.Instance!;
    }

    /// <summary>Does what the guide's step asks: taps its target, or dismisses its tip.</summary>
    public void FollowGuideStep()
    {
        WaitUntil(() => !IsGuided || AimAtGuide() != null, what: "the guide to take a tap");
        if (AimAtGuide() is not { } point)
            return;
        var step = GuideFsm.CurStepData;
        TapAt(point);
        WaitUntil(() => !GuideFsm.IsRun || GuideFsm.CurStepData != step, what: $"guide step {step?.id} to end");
    }

    /// <summary>Follows the running guide, if any, to its end.</summary>
    public void FollowGuide()
    {
        while (IsGuided)
            FollowGuideStep();
    }

    /// <summary>The point at which a tap would end the step that is shown, or null while there is none.</summary>
    private Vector2? AimAtGuide()
    {
        if (pkUIUserGuide.Instance is not { IsSettled: true } overlay)
            return null;

        if (overlay.IsWeak)
        {
            // At most one of two opposite corners can lie in the hole.
            Vector2?[] corners = [Screen.Size * 0.02f, Screen.Size * 0.98f];
            return Array.Find(corners, corner => HitTest.At(corner!.Value)?.Node.Name == "ContinueBg");
        }
        return overlay.Hole?.screenPos.XY() is { } target && IsBoardAtRest && HitTest.At(target) is not HoleMask
            ? target
            : null;
    }
}
