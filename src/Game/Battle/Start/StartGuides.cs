namespace Veltrane.Game.Battle;

/// <summary>Starts the guides that point at something on a start panel.</summary>
internal static class StartGuides
{
    /// <summary>False when the guide is not due.</summary>
    public static bool Show(EGuideID id, Node target, float delay = 0.1f) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = target })
            .SetDelay(delay) != null;
}
