namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The slot machine on the quay, which spins by itself to the line that the roll has drawn.</summary>
public sealed class SocialDiceAcrivitySlotMachinePanel : RewardSlotPanel<FSocialDiceActivityRewardtData>
{
    public const string Template = "UISocialDiceSlotMachinePanel";

    protected override float SecondsBeforeSpin => 0.5f;

    protected override float SecondsToLook => 2;

    [Template(Template, PrefabType.UI, UiType = UiType.SecondTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() => Build<SocialDiceAcrivitySlotMachinePanel>("Reels/CabinetBlue", Tone.Blue);
}
