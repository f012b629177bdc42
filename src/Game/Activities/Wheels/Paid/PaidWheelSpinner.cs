namespace Veltrane.Game.Activities.Wheels;

/// <summary>The spinner of a paid wheel. Its lamps are dark while there is no spin to make.</summary>
public sealed class PaidWheelSpinner<TSystem> : WheelSpinner
    where TSystem : PaidWheelSystem<TSystem>, new()
{
    protected override IWheelSystem Rules => System;

    protected override bool SpringsBack => true;

    protected override bool IsLitAtRest => System.Spins > 0;

    private static TSystem System => DravikSingletion<TSystem>.Instance;

    public void Init() =>
        Fill<UIPayTurntableItem, RewardSlot>(
            System.Row?.Slots,
            UIPayTurntableItem.Build,
            (cell, slot) => cell.Init(slot)
        );

    protected override bool Draw() => System.SetTurntableSate();
}

/// <summary>A sector of a paid wheel, with one reward or two.</summary>
public sealed class UIPayTurntableItem : RevealedCell
{
    private SectorRewards rewards = null!;

    public static Node Build()
    {
        var cell = new UIPayTurntableItem();
        return cell.Assemble(SectorRewards.Build().Into(out cell.rewards));
    }

    public void Init(RewardSlot slot)
    {
        rewards.Show(slot.rewards);
        Conceal();
    }
}
