/*
 * Builds the home-screen button that opens the task challenge map and keeps its chapter number and
 * progress bar current. Build wires the labels into the component. OnEnable then subscribes
 * Refresh to the progress and data events, and runs it once so that the button is right before an
 * event arrives. When the game mode is still the challenge's, OnEnable also schedules the map to
 * open, a call that OnDisable cancels if it is still pending.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Game.Map;

/// <summary>The task challenge's button on the home screen, with the progress of its latest chapter.</summary>
public sealed class UITaskChallengEntrance : BaseUI
{
    private Label chapterNum = null!;
    private ProgressBar progressbar = null!;

    public static Node Build()
    {
        var entrance = new UITaskChallengEntrance();
        var button = HomeEntrance.Button(
            "UITaskChallengeMap/entrance",
            "HOME_CHALLENGE",
            OpenPanelMangr.OpenUITaskChallengeMap,
            Tone.Coral
        );
        button
            .Child("Face")
            .AddChildren(
                Kit.Value("1", TextLook.Title.On(Tone.Purple).Sized(22))
                    .Sized(26, 28)
                    .At(0, 22)
                    .Into(out entrance.chapterNum),
                Kit.Progress(84, height: 24).At(0, -14).Into(out entrance.progressbar)
            );
        return button.Named(nameof(UITaskChallengEntrance)).With(entrance);
    }

    protected override void OnEnable()
    {
        this.Listen(Refresh, EGameEvet.TaskChallengeProgressUpdate, EGameEvet.RefreshUIByDataChange);
        Refresh();

        // The mode outlasts its level, which is how the player comes back to the challenge's map.
        if (GameDataCenter.GameMode == EGameMode.ChallengeTask)
            CallAfter(0, OpenPanelMangr.OpenUITaskChallengeMap);
    }

    protected override void OnDisable() => CancelCalls();

    private void Refresh()
    {
        const int levels = TaskChallengeChapterSystem.LevelCount;
        // With no chapter unlocked the count is raised to 1, so the button shows chapter 1 and its
        // wins.
        var chapter = Math.Max(TaskChallengeChapterSystem.Instance.UnlockedChapters, 1);
        var won = TaskChallengeChapterSystem.Instance.CountWon(chapter);
        // The cast keeps this from being an integer division, which would give 0 until the chapter
        // is full.
        var share = (float)won / levels;
        chapterNum.Text = $"{chapter}";
        // The bar is animated upwards only. When a new chapter begins and the share falls, say
        // from 1 to 0, it is set at once.
        if (progressbar.Value < share)
            progressbar.FillTo(share, 0.7f).OnComplete(() => progressbar.Show(won, levels));
        else
            progressbar.Show(won, levels);
    }
}
