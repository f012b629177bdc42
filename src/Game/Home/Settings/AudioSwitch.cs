/*
 * Ties a toggle and its caption to one saved setting, which each subclass reaches through IsOn. A
 * tap goes to Change, which writes the setting and then calls Show; Show draws from the stored
 * value, not from the tap. Enabling the component also calls Show.
 */
namespace Veltrane.Game.Home;

/// <summary>A switch for one of the saved audio settings, which it reads afresh each time it is shown.</summary>
public abstract class AudioSwitch : Component
{
    private Toggle toggle = null!;
    private Label stateText = null!;

    protected abstract bool IsOn { get; set; }

    public static Node Build(AudioSwitch setting) =>
        Kit.Row(
                10,
                Kit.Caption("").Into(out setting.stateText),
                Kit.Switch(setting.Change).Named(setting.GetType().Name).Into(out setting.toggle)
            )
            .With(setting);

    protected override void OnEnable() => Show();

    private void Change(bool on)
    {
        IsOn = on;
        Show();
    }

    private void Show()
    {
        // Set silently, because a toggle that reported this change would lead back into Change and
        // write the setting again.
        toggle.SetSilently(IsOn);
        stateText.SetKey(IsOn ? "SETTING_ON" : "SETTING_OFF");
    }
}

public sealed class pkUISoundButton : AudioSwitch
{
    protected override bool IsOn
    {
        get => SetDataEntity.Current.SoundState;
        set => SetDataEntity.Current.SoundState = value;
    }
}

public sealed class pkUIMusicButton : AudioSwitch
{
    protected override bool IsOn
    {
        get => SetDataEntity.Current.BgmState;
        set => SetDataEntity.Current.SaveBGMSoundState(value);
    }
}
