using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>How an activity looks from outside: all that its entrance, its reminders and its end panel need.</summary>
/// <param name="NameKey">The text key of its name.</param>
/// <param name="Icon">The sprite of its entrance, drawn to fill 88 pixels.</param>
/// <param name="Tone">The colour of its entrance and ribbons.</param>
public sealed record ActivityTheme(string NameKey, string Icon, Tone Tone)
{
    /// <summary>For an activity that is no longer known.</summary>
    public static readonly ActivityTheme Plain = new("ACTIVITY_PLAIN_NAME", "Icons/Trophy", Tone.Blue);

    /// <summary>The sprite of its reminders, drawn to fill 300 pixels.</summary>
    public string Poster { get; init; } = Icon;

    /// <summary>The text key of the sentence that says why to play it.</summary>
    public string PitchKey { get; init; } = "ACTIVITY_PLAIN_PITCH";

    /// <summary>The tune that plays while an <see cref="ActivityPanel{TSystem}"/> of it is open.</summary>
    public string? Music { get; init; }

    /// <summary>Plays the tune, if there is one, until the panel goes.</summary>
    public void PlayTune(Component panel)
    {
        if (Music == null)
            return;
        AudioManager.PlayBGAudio(Music);
        panel.AtNextDisable(MapPanel.ResumeTune);
    }

    /// <summary>Gives a kit dialog the activity's name and colour.</summary>
    public void Dress(BaseUI dialog)
    {
        var title = dialog.Part<Label>("Title");
        title.SetKey(NameKey);
        title.Style = TextLook.Title.On(Tone).Style;
        title.Node.Parent!.Require<Image>().Show($"Kit/Ribbon{Tone}");
    }
}
