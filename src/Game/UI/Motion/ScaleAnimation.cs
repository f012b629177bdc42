/*
 * Snaps its node to the start scale and tweens it to the end scale, once from OnStart and again on
 * each call of StartAnimation.
 */
namespace Veltrane.Game.UI;

/// <summary>Grows its node when it starts, and again on request.</summary>
public sealed class ScaleAnimation : Component
{
    private const float Seconds = 0.35f;

    public float startScaleX;
    public float startScaleY;
    public float endSclaeX = 1;
    public float endScaleY = 1;

    private Tween? growing;

    public void StartAnimation()
    {
        // Two live tweens would both write the scale, so the running one ends first.
        growing?.Kill();
        Node.SetScale(startScaleX, startScaleY, 1);
        growing = Node.ScaleTo(new Vector3(endSclaeX, endScaleY, 1), Seconds);
    }

    protected override void OnStart() => StartAnimation();
}
