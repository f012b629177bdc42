namespace Veltrane.Game.Battle;

/// <summary>An icon and an amount that the bet multiplies.</summary>
public sealed class GetResValue : Component
{
    private const int Gems = 1;

    private Image icon = null!;
    private Label value = null!;
    private int valueNum;

    public static Node Build()
    {
        var widget = new GetResValue();
        return Kit.Amount("Icons/Gem", style: TextLook.Outlined.Sized(32))
            .Into(out widget.icon)
            .Into(out widget.value)
            .With(widget, new ClipPlayer(new Clip("PlanA", 0.4f).Scale("", (0, 0), (0.4f, 1, Ease.OutBack))));
    }

    /// <summary>Shows what a level has collected, which no later bet changes.</summary>
    public void Init(string itemIcon, int collected)
    {
        icon.Show($"ItemIcon/{itemIcon}");
        (value.Text, Node.Active) = ($"{collected}", true);
    }

    /// <param name="num">The amount before the bet.</param>
    public void Init(int resType, int num)
    {
        valueNum = num;
        if (resType == Gems)
            icon.Show("ItemIcon/iconItem_1043");
        SetValue();
        this.Listen(EGameEvet.UpdateBattleDouble, UpdateBattleDouble);
    }

    private void UpdateBattleDouble(object? sender, EventArgs? args) => SetValue();

    private void SetValue() => value.Text = Kit.Grouped(PlayerDataEntity.Current.BattleDouble * valueNum);
}
