/*
 * Plays a short timed scene in which one more shell lights up, then closes and passes control on.
 * GameDataCenter.WinCount still holds the count from before this win, so the scene opens with that
 * number and steps to the next. One sequence drives the light, the step and the closing. A tap on
 * the backdrop acts on this sequence, and disabling the window kills it.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Activities.WinStreak.ContinuousWinActivitySystem;

namespace Veltrane.Game.Activities.WinStreak;

/// <summary>Shows a won level's shell joining the streak, before the result screen. The win has been counted already.</summary>
public sealed class ContinuousWinReward : UiWindow
{
    private const string StepEffect = "EFF_UI_LianSheng_ShuZi";
    private const float LightAt = 0.5f;
    private const float StepAt = 1.4f;
    private const float CloseAt = 3;
    private const float ReadingSeconds = 2.5f;

    private readonly List<Node> shells = [];
    private ClipPlayer fish = null!;
    private Node light = null!;
    private Label count = null!;
    private GuideSpeech introduction = null!;
    private Sequence? show;

    /// <param name="param">The activity, and what follows when it has closed.</param>
    public override void OpenWindow(object?[] param)
    {
        // Capped one below the goal, so that the step to wins + 1 stays within the shells. With a
        // count of 2 the window opens at 2/5 and moves to 3/5 after 1.4 seconds.
        var wins = Math.Min(GameDataCenter.WinCount, Goal - 1);
        ShowCount(wins);
        fish.PlayThen(FlyingFish.Leap, FlyingFish.Swim);
        light.Scaled(0);
        // An introduction needs time to be read, so the window then closes after 5.5 seconds
        // instead of 3.
        var reading = ((ContinuousWinActivitySystem)param[0]!).Introduce(introduction) ? ReadingSeconds : 0;
        show = Tween
            .Sequence()
            .At(LightAt, light.ScaleTo(1, 0.5f))
            .At(LightAt, () => AudioManager.PlaySound("shell_appear"))
            .At(StepAt, () => Step(wins + 1))
            .At(CloseAt + reading, () => CloseUIWindow(isAnimator: false, (Action)param[1]!));
    }

    /// <summary>
    /// Keeps the remaining steps from running on a window that has gone.
    /// </summary>
    protected override void OnDisable() => show?.Kill();

    private void ShowCount(int wins)
    {
        count.Text = $"{wins}/{Goal}";
        StreakArt.Light(shells, wins);
    }

    private void Step(int wins)
    {
        // Lights the new shell before the effect is played on it, as it has been inactive until
        // now.
        ShowCount(wins);
        AudioManager.PlaySound(wins == Goal ? "streakFull" : "streakStep");
        foreach (var node in (Node[])[count.Node, shells[wins - 1]])
        {
            node.PlayEffect(StepEffect);
            node.Scaled(1.7f).ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        }
    }

    [Template(StepEffect, PrefabType.Effect)]
    private static Node BuildStep() => Kit.SparkleBurst(100);

    /// <summary>
    /// The skipper is given a function, not the sequence, because none exists yet at build time and
    /// each opening creates a new one.
    /// </summary>
    [Template(nameof(ContinuousWinReward), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<ContinuousWinReward>(panel =>
            [
                Kit.Backdrop().With(new TapToSkip(() => panel.show)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Rays(720).Named("Light").At(0, 50).Into(out panel.light),
                    Kit.Ribbon("WIN_STREAK_TITLE", 620, Tone.Blue).At(0, 290),
                    StreakArt.Fish(1.15f).At(24, 40).Into(out panel.fish),
                    StreakArt.Shells(128, panel.shells).At(0, -140),
                    Kit.Value("", TextLook.Prize.Sized(76)).At(0, -264).Into(out panel.count),
                    GuideSpeech.Build("Introduction", 240).Pin(Edge.Left, 24, 60).Into(out panel.introduction)
                ),
            ]
        );
}
