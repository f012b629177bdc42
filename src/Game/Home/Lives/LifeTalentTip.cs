namespace Veltrane.Game.Home;

/// <summary>Stands in for a level's price while the free ticket runs, and counts its time down.</summary>
public sealed class LifeTalentTip : Component
{
    private Label time = null!;

    public static Node Build(TextLook? look = null)
    {
        var tip = new LifeTalentTip();
        return Kit.Row(
                10,
                Kit.Text("LIFE_FREE_PLAY", look ?? TextLook.Number),
                Kit.Amount("Icons/Clock", style: look).Into(out tip.time)
            )
            .Named(nameof(LifeTalentTip))
            .With(tip);
    }

    protected override void OnEnable()
    {
        Refresh();
        CallEvery(firstDelay: 1, period: 1, Refresh);
    }

    protected override void OnDisable() => CancelCalls();

    private void Refresh() => time.Text = TalentController.Instance.GetTalentEndTime(ETalentType.ETalent2);
}
