namespace Veltrane.Dev.Monkey;

// Other people: what they and the operator send, and what the monkey writes.
public sealed partial class MonkeyPlayer
{
    private const string Gift = "1008,500;1003,1";

    /// <summary>Some of it shows only after the next login.</summary>
    private void HearFromOthers()
    {
        if (player.Options.Offline || player.IsServerStopped || Player.UserId == 0)
            return;
        var id = $"{Player.UserId}";
        string[][] sent =
        [
            ["mail", id, Gift, "A gift", "From the lagoon."],
            ["news", "High tide", "The pier is closed."],
            ["feedback", id, Gift],
            ["fan-reward", id, "700"],
            ["fan-event", "A party on the beach!"],
        ];
        if (dice.Next(2) == 0)
            player.Operate(Shuffled(sent)[0]);
        else
            MakeFriends(dice.Next(1, 4));
    }

    private void MakeFriends(int count)
    {
        for (; count > 0; count--)
        {
            using var other = player.OtherDevice().Join($"Shelly {count}");
            other.Send("POST", "st/invite/friends", new { inviter_id = Player.UserId });
            other.Send("POST", "st/add/friends", new { invitee_id = Player.UserId });
        }
    }

    /// <summary>
    /// Signs in with a new account or with one that has been played elsewhere, and now and then loses the server on the
    /// way. Whoever is signed in already is asked whether to sign out.
    /// </summary>
    private void UseAccount()
    {
        if (player.Options.Offline || player.IsServerStopped || Player.UserId == 0)
            return;
        var platform = dice.Next(2) == 0 ? LoginPlatformType.FaceBook : LoginPlatformType.Google;
        var isVisitor = UserDataEntity.Current.LoginPlatformType == LoginPlatformType.Visitors;
        if (!TapIfShown(isVisitor ? ProviderLook.NameKeyOf(platform) : "Gear"))
            return;
        if ((!isVisitor || platform == LoginPlatformType.FaceBook) && !TapIfShown("LOGIN"))
            return;
        if (!player.IsActive<LocalSignInDialog>())
            return;
        if (dice.Next(2) == 0)
        {
            if (!WriteIfShown("Name", "Coral") || !TapIfShown("ACCOUNT_CREATE") || !player.CanTap("Continue"))
                return;
            if (dice.Next(3) == 0)
                player.StopServer();
            TapIfShown("Continue");
            return;
        }
        using var other = player.OtherDevice();
        var account = other.CreateAccount(platform, "Finn");
        other.StoreProgress(level: 6, dice.Next(RichPlayerCoins));
        if (WriteIfShown("Code", account.code))
            TapIfShown("LOGIN");
    }

    private bool WriteIfShown(string field, string text)
    {
        if (!TapIfShown(field) || TextField.Focused is not { } focused)
            return false;
        focused.Text = "";
        player.Type(text);
        return true;
    }

    /// <summary>Taps unless a pop-up has come up in between, and gives the screen time to change.</summary>
    private bool TapIfShown(string target)
    {
        var isShown = player.TryTap(target);
        player.Wait(1.5f);
        return isShown;
    }

    /// <summary>A name, an address, or the number of some player.</summary>
    private void Write() => player.Type(Shuffled((string[])["Coral", "a@b.example", $"{dice.Next(1, 9)}"])[0]);
}
