namespace Veltrane.Engine.Animation;

/// <summary>Base of the components that are evaluated in the animation pass, after updates and tweens.</summary>
public abstract class AnimatedComponent : Component
{
    private static readonly List<AnimatedComponent> Listed = [];
    private bool isListed;

    public float Speed { get; set; } = 1;

    /// <summary>Runs in real time, whatever the clock's scale.</summary>
    public bool Unscaled { get; set; }

    public abstract IEnumerable<Clip> Clips { get; }

    /// <summary>The length of a clip, or 0 when there is none of that name.</summary>
    public float LengthOf(string clipName) => Clips.FirstOrDefault(clip => clip.Name == clipName)?.Length ?? 0;

    protected override void OnEnable()
    {
        if (!isListed)
            Listed.Add(this);
        isListed = true;
    }

    private protected abstract void Evaluate(float seconds);

    internal static void StepAll()
    {
        // Those enabled during the pass are evaluated in it too, so that they are never drawn unposed.
        for (var i = 0; i < Listed.Count; i++)
        {
            if (Listed[i].IsLive)
                Guard.Run(
                    static self => self.Evaluate(self.Speed * (self.Unscaled ? Clock.RealDelta : Clock.Delta)),
                    Listed[i]
                );
        }
        Listed.RemoveAll(static component => !(component.isListed = component.IsLive));
    }

    internal static void ResetAll() => Listed.Clear();
}
