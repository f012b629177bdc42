/*
 * Shows a robot's portrait and name as the latest winner. The choice lives in the saved wheel
 * data, not in the card, so cards built later show the same robot until a new one is picked.
 */
namespace Veltrane.Game.Activities.Wheels;

/// <summary>A made-up recent winner, who changes by the hour.</summary>
public sealed class UITurntableFakeHeadImage : Component
{
    private Image m_HeadIamge = null!;
    private Label m_NickName = null!;

    public static Node Build()
    {
        var winner = new UITurntableFakeHeadImage();
        return Kit.Card(340, 104)
            .AddChildren(
                RankArt.Avatar(76, out winner.m_HeadIamge).At(-114, 3),
                Kit.Caption("WHEEL_LATEST_WINNER").Sized(220, 30).At(42, 22),
                Kit.Value("", TextLook.Heading).Sized(220, 42).At(42, -12).Into(out winner.m_NickName)
            )
            .With(winner);
    }

    public void Init()
    {
        var (saved, now) = (TurntableData.Current, NetTimeTool.Instance.GetUTCTimeStamp());
        var age = TimeSpan.FromMilliseconds(now - saved.LastChangeFakeHeadImageTime);
        // A zero in either field counts as nothing picked yet.
        if (saved.LastChangeFakeHeadImageTime == 0 || saved.LastChangeFakeHeadID == 0 || age.Hours > 0)
        {
            saved.LastChangeFakeHeadID = Rng.Pick(FakeHeadImageC.GetData()).id;
            // Stored along with the id, since the age is measured from the moment of the pick.
            saved.LastChangeFakeHeadImageTime = now;
        }
        RankArt.ShowRobot(saved.LastChangeFakeHeadID, m_HeadIamge, m_NickName);
    }

    /// <summary>
    /// Looks at the saved pick again whenever the card comes on screen.
    /// </summary>
    protected override void OnEnable() => Init();
}
