namespace Veltrane.Game.Battle.Guide;

/// <summary>Opens the tutorial's guides.</summary>
// Pending: tutorial (no guide ever opens)
public sealed class NoviceGuideManager : DravikSingletion<NoviceGuideManager>
{
    public NoviceGuid? OpenNoviceGuideView(EGuideID startNoviceGuideId) => null;

    public bool CheckGuideIdFinish(EGuideID id) => CurrentPlayer.HasFinishedGuide((int)id);
}

/// <summary>A guide that is about to run.</summary>
// Pending: tutorial
public sealed class NoviceGuid;

/// <summary>What the opener of a guide can ask of it.</summary>
// Pending: tutorial
public static class NoviceGuideSettingsExtensions
{
    public static NoviceGuid? OnBeforeStepStart(this NoviceGuid? guide, Func<int, GuideMergeEventData?> callback) =>
        guide;

    public static NoviceGuid? SetDelay(this NoviceGuid? guide, float seconds) => guide;

    public static NoviceGuid? OnComplete(this NoviceGuid? guide, Action? callback) => guide;
}
