namespace Veltrane.Game.UI;

/// <summary>An effect made in world units that plays on a canvas once its state machine is told to run.</summary>
public sealed class LUIAnimatorRun : Component
{
    public const string Run = "run";

    public void PlayAni() => Node.Require<Animator>().Set(Run, true);

    protected override void OnCreate() => Node.LocalScale = new Vector3(Sprite.PixelsPerUnit);
}
