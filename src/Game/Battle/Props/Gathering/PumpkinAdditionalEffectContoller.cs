/*
 * Ties a pumpkin card effect to the cart prop as its receiver, and fades the pumpkin away before
 * removal when a buff clears it.
 */
namespace Veltrane.Game.Battle;

/// <summary>A pumpkin for the rabbit's cart.</summary>
[CardEffect(AdditionalEffectID.Pumpkin)]
public sealed class PumpkinAdditionalEffectContoller : GatheredEffect
{
    private const float FadeTime = 1;

    protected override ScenePropsType Receiver => ScenePropsType.Pumpkin;

    protected override float LandingScale => PumpkinCarController.LandingScale;

    protected override float LongestReturn => float.PositiveInfinity;

    protected override void ReportNoReceiver(bool isAbsent) =>
        DebugEx.LogError(isAbsent ? "场景里没有小车" : "南瓜数量 大于小车收集数量");

    protected override void EnterBuffClear()
    {
        FadeVisual(FadeTime, after: delayTime);
        // Counted from now, like the fade's own wait, so with a delayTime of 0.5 the removal comes
        // at 1.5, as the fade ends.
        RemoveAfter(delayTime + FadeTime);
    }

    [Template("pkPumpkin", PrefabType.Item)]
    private static Node Build() => BuildPicture("Props/Pumpkin");
}
