/*
 * Plays random input for 120 seconds per launch with a new, a middle and a late profile. The
 * profile is given once, and the second launch goes on from the save.
 */
using Veltrane.Dev.Monkey;

namespace Veltrane.Tests.Journeys.Endurance;

/// <summary>A short slice of <c>./dev monkey</c>.</summary>
public sealed class MonkeyJourneys
{
    [Journey(Launches = 2)]
    [Case(MonkeyProfile.New)]
    [Case(MonkeyProfile.Middle)]
    [Case(MonkeyProfile.Late)]
    public void Random_input_raises_no_exception_and_finds_no_dead_end(Player player, MonkeyProfile profile)
    {
        // The seed differs by launch yet repeats from run to run: a profile of value 2 uses 21,
        // then 22.
        var monkey = new MonkeyPlayer(player, new Random((int)profile * 10 + player.Launch));
        if (player.Launch == 1)
            monkey.GiveProfile(profile);

        monkey.Play(seconds: 120);
    }
}
