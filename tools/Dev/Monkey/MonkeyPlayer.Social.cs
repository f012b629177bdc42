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

    /// <summary>A name, an address, or the number of some player.</summary>
    private void Write() => player.Type(Shuffled((string[])["Coral", "a@b.example", $"{dice.Next(1, 9)}"])[0]);
}
