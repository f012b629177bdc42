using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>Each effect and prop can be made from its row.</summary>
public sealed class ParametersCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        foreach (var kind in Kinds<AdditionalEffectContollerBasic, AdditionalEffectID>.Known)
        {
            var effect = Kinds<AdditionalEffectContollerBasic, AdditionalEffectID>.Create(kind)!;
            Try($"effect {kind}", () => effect.ReadRow(AdditionalEffectC.GetDataByID(kind) ?? new()));
        }
        foreach (var kind in Kinds<ScenePropsBasic, ScenePropsType>.Known)
        {
            if (Kinds<ScenePropsBasic, ScenePropsType>.Create(kind) is VisibleProp prop)
                Try($"prop {kind}", () => prop.ReadRow(ScenePropsC.GetDataByID(kind) ?? new()));
        }

        void Try(string where, Action readRow)
        {
            try
            {
                readRow();
            }
            catch (FormatException fault)
            {
                findings.Add(where, fault.Message);
            }
        }
    }
}
