/*
 * Works the settings panel through its buttons, from the home screen and from inside a level.
 * Effects are read where a player would meet them, in the sound output, the visible texts and the
 * opened mail link, and in places also in the saved data. Panels stay open between steps, so the
 * order of taps matters.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Home;

public sealed class SettingsJourneys
{
    [Journey(Launches = 2)]
    public void German_and_silence_take_hold_at_once_and_survive_a_restart(Player player)
    {
        // Each launch gets its own mixer before the home screen loads, so the music started there
        // can be read from it.
        var mixer = Mixer.Device = new Mixer();
        player.GoHome(level: 5);
        player.Tap("Gear");
        Assert.Equal(player.Launch == 1, IsHeard());
        if (player.Launch == 1)
        {
            player.Tap(nameof(pkUIMusicButton));
            player.Tap(nameof(pkUISoundButton));
            player.Tap("Language");
            player.Tap("Deutsch");
        }

        // Both launches run these checks: the first shows that the choices act at once, the second
        // that they were saved. "5.000" also proves German digit grouping.
        player.WaitToSee("Einstellungen");
        player.WaitToSee("Aus");
        player.WaitToSee("5.000");
        var saved = SetDataEntity.Current;
        Assert.Equal((15, false, false), ((int)saved.ChooseLanguage, saved.BgmState, saved.SoundState));
        if (player.Launch == 1)
            return;

        // Turning the music on again shows that the silence after the restart came from the saved
        // setting and not from a dead mixer.
        player.Tap(nameof(pkUIMusicButton));
        Assert.True(IsHeard());

        // Takes half of SampleRate in samples and looks for one above 0.01, so tiny remainders
        // count as silence.
        bool IsHeard()
        {
            var buffer = new float[Mixer.SampleRate / 2];
            mixer.Read(buffer);
            return buffer.Any(sample => Math.Abs(sample) > 0.01f);
        }
    }

    [Journey]
    public void Every_language_can_be_chosen_and_reaches_the_home_screen(Player player)
    {
        (string Cell, string Music, string Play)[] languages =
        [
            ("Deutsch", "Musik", "Level 5"),
            ("Français", "Musique", "Niveau 5"),
            ("Pусский", "Музыка", "Уровень 5"),
            ("Italiano", "Musica", "Livello 5"),
            ("Português", "Música", "Nível 5"),
            ("Espanol", "Música", "Nivel 5"),
            ("汉 语", "音乐", "第5关"),
            ("Korean", "음악", "레벨 5"),
            ("Japanese", "音楽", "レベル 5"),
            ("English", "Music", "Level 5"),
        ];
        player.GoHome(level: 5);
        player.Tap("Gear");
        // Each language is chosen while the previous one is active. English stands last, so it too
        // is reached by a switch.
        foreach (var (cell, music, play) in languages)
        {
            player.Tap("Language");
            player.Tap(cell);
            player.WaitUntilGone<pkUILanguagesPanel>();
            // Both texts are needed: Portuguese and Spanish share "Música", German and English
            // share "Level 5".
            player.WaitToSee(music);
            player.WaitToSee(play);
        }
    }

    [Journey]
    public void The_name_the_feedback_mail_and_the_help_pages_work(Player player)
    {
        player.GoHome(level: 5);
        player.Tap("Gear");
        player.Tap("Edit");
        player.Tap("Field");
        player.Type("Coral");
        player.Tap("OK");
        player.WaitUntilGone<pkUIEditNamePanel>();
        player.WaitToSee("Coral");
        Assert.Equal("Coral", UserManager.Instance.GetUserName());

        player.Tap("Feedback");
        var mail = Assert.Single(player.Host.OpenedLinks);
        Assert.StartsWith($"mailto:{SDKManager.feedbackEmail}?subject=System%3AAndroid%20App%20Version", mail);
        Assert.Contains($"userID%3A{UserDataEntity.Current.UserId}%0A", mail);
        // Uri would escape any unescaped character, so equality shows that the link was already
        // fully escaped.
        Assert.Equal(mail, new Uri(mail).AbsoluteUri);
        Assert.DoesNotContain(PlatformServices.Device.UniqueId, mail);
        player.WaitToSee(SDKManager.feedbackEmail);

        player.Tap("How to play");
        // Six presses of Next lead from the first page to the seventh, where "Got it!" takes over.
        for (var page = 1; page < 7; page++)
            player.Tap("Next");
        player.Tap("Got it!");
        player.WaitUntilGone<pkPlayerMethodPanel>();
    }

    [Journey]
    public void In_a_level_the_settings_offer_to_quit_it(Player player)
    {
        player.StartLevel(field: "8H 9S", pile: "7C 2D");
        player.PressEscape();
        player.Wait(1);
        // Escape inside a level must not bring up the window for quitting the game.
        Assert.False(player.IsActive<UIQuitGame>());

        player.Tap("Gear");
        player.Tap("Settings");
        player.Tap("Quit level");
        player.WaitFor<pkUIExitLevelPanel>();
    }
}
