using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Explains a card effect on an object that is handed to the state before its step.</summary>
public abstract class TargetStep : GuideStepState
{
    public Node? Target { get; set; }

    protected virtual object?[]? TextArguments => null;

    protected override GuideMergeEventData? Prepare() =>
        Target.IsAlive() ? WeakTip(Target.Position, TextArguments) : null;

    protected override void Done() => Target = null;
}

/// <summary>Explains the card that changes its rank.</summary>
public sealed class GuideFsm_ChangeCard : TargetStep;

/// <summary>Explains seaweed.</summary>
public sealed class GuideFsm_Seaweed : TargetStep
{
    protected override EAfDottingType? Attribution => EAfDottingType.new_user_guide_show_seaweed;
}

/// <summary>Explains the bomb that counts moves.</summary>
public sealed class GuideFsm_StepBomb : TargetStep
{
    protected override GuideMergeEventData? Prepare()
    {
        Target.Alive()?.SetLayerDeep((int)GameLayerType.GuideCard);
        return base.Prepare();
    }
}

/// <summary>Explains the bomb that counts seconds.</summary>
public sealed class GuideFsm_CountdownTimeBomb : TargetStep
{
    public event Action<GuideFsm_CountdownTimeBomb, bool>? CountdownTimeBombGuidOverCallBack;

    protected override EAfDottingType? Attribution => EAfDottingType.new_user_guide_show_boom;

    protected override object?[] TextArguments =>
        [AdditionalEffectC.GetDataByID(AdditionalEffectID.CountdownTimeBomb)?.Whole(2)];

    protected override void Done()
    {
        base.Done();
        CountdownTimeBombGuidOverCallBack?.Invoke(this, true);
    }
}

/// <summary>Explains the pirate.</summary>
public sealed class GuideFsm_Pirate : TargetStep
{
    public event Action<GuideFsm_Pirate, bool>? PirateGuidOverCallBack;

    protected override EAfDottingType? Attribution => EAfDottingType.new_user_guide_show_pirate;

    protected override object?[] TextArguments => [AdditionalEffectC.GetDataByID(AdditionalEffectID.Pirate)?.Number(2)];

    protected override void Done()
    {
        base.Done();
        PirateGuidOverCallBack?.Invoke(this, true);
    }
}
