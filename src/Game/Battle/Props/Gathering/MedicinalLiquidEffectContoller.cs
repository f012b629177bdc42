namespace Veltrane.Game.Battle;

/// <summary>A potion for a mermaid. The level's goal needs it, so no item clears it.</summary>
[CardEffect(AdditionalEffectID.MedicinalLiquid)]
public sealed class MedicinalLiquidEffectContoller : GatheredEffect
{
    protected override ScenePropsType Receiver => ScenePropsType.Mermaid;

    protected override bool IsClearable => false;

    protected override void ReportNoReceiver(bool isAbsent) =>
        DebugEx.LogError(isAbsent ? "场景里没有美人鱼" : "药水数量 大于小车收集数量");

    [Template("pkPotion", PrefabType.Item)]
    private static Node Build() => BuildPicture("Props/Potion");
}
