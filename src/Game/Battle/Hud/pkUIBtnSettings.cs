/*
 * Builds the gear button of a level and runs the fan of four buttons that unfolds below it. Toggle
 * opens or folds the fan, and isShow records which of the two it is. Opening it or tapping a
 * switch starts a timer that folds it again. The end of a level, the disabling of the component
 * and the two buttons that open a panel fold it too. The tweens run on unscaled time, so a changed
 * game speed doesn't affect them.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Battle;

/// <summary>The gear of a level, which fans out the sound and music switches, the settings and the way out.</summary>
public sealed class pkUIBtnSettings : Component
{
    private const float OpenSeconds = 0.8f;
    private const float CloseSeconds = 0.3f;
    private const float Stagger = 0.05f;
    private const float StaysOpenSeconds = 5;
    private const float Spacing = 72;

    private static readonly EGameEvet[] LevelEnds = [EGameEvet.GameWin, EGameEvet.GameFailed, EGameEvet.ExitGameFail];

    private ButtonLook soundBtn = null!,
        musicBtn = null!;
    private Node[] fan = [];

    public bool isShow { get; private set; }

    private static SetDataEntity Settings => SetDataEntity.Current;

    public static Node Build()
    {
        var gear = new pkUIBtnSettings();
        gear.fan =
        [
            Kit.RoundButton("Kit/GlyphSound", gear.SwitchSound, size: 64).AsSwitch().Into(out gear.soundBtn),
            Kit.RoundButton("Kit/GlyphMusic", gear.SwitchMusic, size: 64).AsSwitch().Into(out gear.musicBtn),
            Kit.RoundButton("Kit/GlyphGear", () => gear.SetButtonClick(isGameing: true), size: 64).Named("Settings"),
            Kit.RoundButton("Hud/GlyphFlag", gear.BtLeaveGame, Tone.Coral, 64).Named("Leave"),
        ];
        // The order in the array sets the place: the first button sits at -72, the fourth at -288.
        // The gear is added outside the fan, so it stays visible when the fan folds.
        return new Node(
            nameof(pkUIBtnSettings),
            gear.fan.Select((button, i) => button.At(0, -Spacing * (i + 1)).Scaled(0).Hidden())
        )
            .AddChildren(Kit.IconButton("Kit/GlyphGear", gear.Toggle, size: 64).AsSwitch())
            .With(gear);
    }

    public void animateOpenBtn()
    {
        isShow = true;
        ShowSwitches();
        foreach (var (i, button) in fan.Index())
        {
            // Stops a fold that is still running, which would otherwise shrink the button and
            // deactivate it after the reopening.
            button.KillTweens();
            button.Active = true;
            button.ScaleTo(1, OpenSeconds).Eased(Ease.OutElastic).After(i * Stagger).Unscaled();
        }
    }

    public void animateCloseBtn()
    {
        // Several events can ask for a fold, even when the fan is already closed; the closing
        // tweens then must not start again.
        if (!isShow)
            return;
        isShow = false;
        CancelCalls();
        foreach (var (i, button) in fan.Index())
        {
            button.KillTweens();
            // The farthest button goes first: the fourth starts at once and the first after 0.15
            // seconds. Each stays active until it has shrunk to nothing.
            button
                .ScaleTo(0, CloseSeconds)
                .Eased(Ease.OutQuint)
                .After((fan.Length - 1 - i) * Stagger)
                .Unscaled()
                .OnComplete(() => button.Active = false);
        }
    }

    public void SetButtonClick(bool isGameing)
    {
        // Outside the Operation state the tap does nothing, and the fan stays open.
        if (GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        animateCloseBtn();
        pkUISettingsPanel.Open(isGameing);
    }

    /// <summary>
    /// Opens the exit panel and doesn't end the level itself; the tracking event is sent as the
    /// panel opens.
    /// </summary>
    public void BtLeaveGame()
    {
        if (GameMain.CurGameFsmState != EGameFsmState.Operation)
            return;
        animateCloseBtn();
        OpenPanelMangr.OpenExitLevelPanel();
        TGATrackManager.TGATrackEvent(ETGAEvent.end_type, new() { ["endType"] = "1" });
    }

    protected override void OnEnable() => Array.ForEach(LevelEnds, end => this.Listen(end, OnLevelEnd));

    protected override void OnDisable() => animateCloseBtn();

    private void OnLevelEnd(object? sender, EventArgs? args) => animateCloseBtn();

    private void Toggle()
    {
        if (isShow)
            animateCloseBtn();
        else
            animateOpenBtn();
    }

    private void SwitchSound()
    {
        Settings.SoundState = !Settings.SoundState;
        ShowSwitches();
    }

    private void SwitchMusic()
    {
        Settings.SaveBGMSoundState(!Settings.BgmState);
        ShowSwitches();
    }

    /// <summary>Also gives the player the full time again before the fan folds.</summary>
    private void ShowSwitches()
    {
        soundBtn.Tone = Settings.SoundState ? Tone.Green : Tone.Grey;
        musicBtn.Tone = Settings.BgmState ? Tone.Green : Tone.Grey;
        // Drops the previous timer first, so that an earlier one can't fold the fan too soon. The
        // new one runs 0.8 + 5 = 5.8 seconds: a tap at second 4 moves the fold to 9.8.
        CancelCalls();
        CallAfter(OpenSeconds + StaysOpenSeconds, animateCloseBtn);
    }
}
