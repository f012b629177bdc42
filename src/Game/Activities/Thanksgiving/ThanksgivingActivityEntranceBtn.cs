/*
 * Keeps the red mark and the icon's motion up to date each time the countdown is refreshed,
 * choosing the dance while the first unclaimed task is a finished visit.
 */
namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The entrance of the holiday tasks, whose turkey dances while the gift for a visit waits.</summary>
public sealed class ThanksgivingActivityEntranceBtn : UIGameActivityEntranceBtn
{
    private const string Still = "Still";
    private const string Dance = "Dance";

    protected override void RefershDownTime()
    {
        RefreshRed();
        var (clips, wanted) = (
            mIcon.Node.Require<ClipPlayer>(),
            ActivitySystem is ThanksgivingActivitySystem tasks && tasks.IsPlayAnimator() ? Dance : Still
        );
        // Playing a clip that is already current would start it over at each refresh, so the dance
        // would never get through its swing.
        if (clips.Current != wanted)
            clips.Play(wanted);
    }

    /// <summary>
    /// Still turns the icon back to 0, so that a dance cut short does not leave it tilted.
    /// </summary>
    [Template(nameof(ThanksgivingActivityEntranceBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Build<ThanksgivingActivityEntranceBtn>()
            .Set<ThanksgivingActivityEntranceBtn>(button =>
                button.mIcon.Node.With(
                    new ClipPlayer(
                        new Clip(Still, 0.1f).Turn("", (0, 0)),
                        new Clip(Dance, 1, loop: true).Turn("", (0, 0), (0.25f, 9), (0.75f, -9), (1, 0))
                    )
                )
            );
}
