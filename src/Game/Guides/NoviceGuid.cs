namespace Veltrane.Game.Guides;

/// <summary>A guide that is about to run, with what its opener asks of it.</summary>
public sealed class NoviceGuid(EGuideID id)
{
    /// <summary>Remove every pop-up before the guide starts.</summary>
    public bool IsCloseAllView;

    /// <summary>The seconds before the guide starts.</summary>
    public float delay;

    /// <summary>Gets each step's id, and says what the step points at.</summary>
    public Func<int, GuideMergeEventData?>? onBeforeStepStart;
    public Action<int>? onStepComplete;

    /// <summary>Runs after the last step, but not for a guide that was cut short.</summary>
    public Action? onComplete;

    public EGuideID Id => id;
}

/// <summary>The settings of a guide as a chain of calls. They do nothing on null, the guide that will not run.</summary>
public static class NoviceGuideSettingsExtensions
{
    extension(NoviceGuid? guide)
    {
        public NoviceGuid? OnBeforeStepStart(Func<int, GuideMergeEventData?> callback)
        {
            guide?.onBeforeStepStart = callback;
            return guide;
        }

        public NoviceGuid? OnStepComplete(Action<int>? callback)
        {
            guide?.onStepComplete = callback;
            return guide;
        }

        public NoviceGuid? OnComplete(Action? callback)
        {
            guide?.onComplete = callback;
            return guide;
        }

        public NoviceGuid? SetCloseAllView()
        {
            guide?.IsCloseAllView = true;
            return guide;
        }

        public NoviceGuid? SetDelay(float seconds)
        {
            guide?.delay = seconds;
            return guide;
        }
    }
}
