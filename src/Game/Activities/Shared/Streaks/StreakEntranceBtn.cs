/*
 * Adds a pill with the streak's win count to an activity's entrance button. Subclasses create the
 * button through `BuildWithCount` and word the count in `Describe`.
 */
namespace Veltrane.Game.Activities;

/// <summary>An entrance that also shows how far the streak has come.</summary>
public abstract class StreakEntranceBtn : UIGameActivityEntranceBtn
{
    private Label WinCount = null!;

    public override void RefreshRed()
    {
        base.RefreshRed();
        // Shows 0 wins when the system is missing or its data is not a `ContinuousWinData`.
        WinCount.Text = Describe((ActivitySystem?.BaseActivityData as ContinuousWinData)?.WinCount ?? 0);
    }

    protected static Node BuildWithCount<T>()
        where T : StreakEntranceBtn, new() =>
        Build<T>(button =>
            [
                Kit.Plate("Kit/Pill", 54, 28, scale: 0.56f)
                    .At(Edge.TopLeft, 24, -16)
                    .AddChildren(Kit.Value("", TextLook.Prize.Sized(20)).Sized(48, 28).Into(out button.WinCount)),
            ]
        );

    protected abstract string Describe(int wins);
}
