using Veltrane.Game.Activities;

namespace Veltrane.Game.Social;

/// <summary>
/// A line of a friend list: a face and a name, then the controls of its kind. A reply may come after the row has gone
/// with its list.
/// </summary>
public abstract class FriendRow : Component
{
    private const float RowHeight = 96;

    private static readonly Vector2 ButtonSize = new(190, 64);

    private Image RobotIcon = null!;

    public FriendInfo info { get; private set; } = null!;

    protected static FriendController Service => FriendController.Instance;

    protected Label Name { get; private set; } = null!;

    public Node Build(FriendInfo entry, float width)
    {
        info = entry;
        var row = Kit.CardRow(
                width,
                [
                    RankArt.Avatar(72, out RobotIcon),
                    Kit.Value("", TextLook.Heading.Sized(28)).Growing().Set<Label>(label => Name = label),
                    .. Controls(),
                ]
            )
            .High(RowHeight);
        ShowPlayer();
        ShowState();
        return row.Named(GetType().Name).With(this);
    }

    protected static Node ActionButton(string key, Action onClick, Tone tone = Tone.Green) =>
        Kit.TextButton(key, tone, onClick, ButtonSize).Wide(ButtonSize.X);

    /// <summary>Stands in the place of a button that has done its work.</summary>
    protected static Node Mark(string picture, string key) =>
        Kit.Row(6, Kit.Picture(picture, 44), Kit.Text(key, TextLook.Caption.Sized(24), ButtonSize.X - 52).High(36))
            .Wide(ButtonSize.X);

    protected static Node CrossButton(Action onClick) =>
        Kit.RoundButton("Kit/GlyphCross", onClick, Tone.Coral, 52).Named("Remove");

    protected abstract Node[] Controls();

    /// <summary>Shows the controls that the entry calls for, ready for use.</summary>
    protected abstract void ShowState();

    /// <summary>After a reply, whether it worked or not.</summary>
    protected void Refresh(bool isShown = true)
    {
        if (!this.IsAlive())
            return;
        Node.Active = isShown;
        ShowState();
    }

    private void ShowPlayer()
    {
        Name.RichText = false;
        if (info.is_system == 1 || info.friend_id == 0)
        {
            RobotIcon.Show("Texture/FakeHeadImage/head_fish");
            Name.SetKey("FRIEND_MERMAID");
        }
        else if (info.is_robot == 1)
            RankArt.ShowRobot(info.friend_id, RobotIcon, Name);
        else
            Name.Text = RankArt.NameOf(info.friend_name, info.friend_id);
    }
}
