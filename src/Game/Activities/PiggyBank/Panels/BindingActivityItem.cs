namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The tokens of another activity that come with the bank.</summary>
public sealed class BindingActivityItem : Component
{
    private Image Icon = null!;
    private Label Count = null!;

    public static Node Build(float width)
    {
        var cell = new BindingActivityItem();
        return Kit.Card(width, 84, golden: true)
            .AddChildren(
                Kit.Text("PIGGY_EXTRA", TextLook.Body).Sized(width - 200, 64).Pin(Edge.Left, 20, 2),
                Kit.Picture("Icons/Gift", 64).At(Edge.Right, -136, 2).Into(out cell.Icon),
                Kit.Value("", TextLook.Heading).Sized(84, 44).Pin(Edge.Right, -16, 2).Into(out cell.Count)
            )
            .Named(nameof(BindingActivityItem))
            .With(cell);
    }

    /// <summary>Shows the first reward of an activity's row, or hides when there is none.</summary>
    public void Init(int activityId)
    {
        var reward =
            activityId > 0 ? StorageCoinBindingActivityRewardC.GetDataByID(activityId)?.Rewards.FirstOrDefault() : null;
        Node.Active = reward != null && ItemIcon.Show(Icon, reward.Id);
        Count.Text = $"x{Kit.Grouped(reward?.Num ?? 0)}";
    }
}
