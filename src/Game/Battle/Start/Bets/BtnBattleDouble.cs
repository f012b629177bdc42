namespace Veltrane.Game.Battle;

/// <summary>The bet button: each press moves on to the next bet, and from the highest back to the first.</summary>
public sealed class BtnBattleDouble : Component
{
    private Label daubleCount = null!;

    public static Node Build()
    {
        var button = new BtnBattleDouble();
        return Kit.TextButton("", Tone.Gold, OnDoubleClick, Kit.SmallButton)
            .Wide(170)
            .Named("Bet")
            .Into(out button.daubleCount)
            .With(button);
    }

    protected override void OnEnable()
    {
        SetDouble();
        this.Listen(EGameEvet.UpdateBattleDouble, UpdateBattleDouble);
    }

    private static void OnDoubleClick() => PlayerDataEntity.Current.BattleDouble++;

    private void UpdateBattleDouble(object? sender, EventArgs? args) => SetDouble();

    private void SetDouble() => daubleCount.SetKey("BET", LevelbetC.GetLetTypeValue(ELetType.Ebet));
}
