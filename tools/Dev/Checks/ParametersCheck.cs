/*
 * Asks LevelFaults about each known effect and prop kind in turn and reports the text it gives
 * back under the name of that kind, where null means no fault.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Each effect and prop can be made from its row.</summary>
public sealed class ParametersCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        foreach (var kind in Kinds<AdditionalEffectContollerBasic, AdditionalEffectID>.Known)
            Report($"effect {kind}", LevelFaults.FaultOf(kind));
        foreach (var kind in Kinds<ScenePropsBasic, ScenePropsType>.Known)
            Report($"prop {kind}", LevelFaults.FaultOf(kind));

        void Report(string where, string? fault) => findings.Require(fault == null, where, fault ?? "");
    }
}
