using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Monkey;

// Going into the activities and offers, and what happens around the player meanwhile: runs end, and the server fails.
public sealed partial class MonkeyPlayer
{
    private const int LongestStay = 70;
    private const int MostTokens = 600;

    private static readonly TimeSpan LastDay = TimeSpan.FromHours(20);

    /// <summary>The activity that was entered last, and so the one whose end is worth being at.</summary>
    private BaseGameActivitySystem? _entered;
    private float _staysUntil;

    /// <summary>For a while after going in somewhere, the ways out come last.</summary>
    private bool IsStaying => Clock.RealTime < _staysUntil;

    private static bool IsWayOut(Node control) => control.Name.Contains("Close") || control.Name.Contains("Back");

    /// <summary>Goes into each running activity with some tokens, taps about in it, and finds the way back to the map.</summary>
    public void TourActivities(float secondsInEach)
    {
        foreach (var system in GameActivitySystemManager.Running<BaseGameActivitySystem>())
        {
            if (pkUIHomePanel.ActivityEntrance((EGameActivityId)system.ActivityId) is not { } entrance)
                continue;
            if (system.TokenId != 0)
                PlayerItemManager.SetChangeItemCount(system.TokenId, MostTokens / 10);
            GoIn(entrance, secondsInEach);
            while (IsStaying && !IsOnFreeMap)
            {
                TapControl();
                player.Step(dice.Next(40));
            }
            for (FindWayOn(); !IsOnFreeMap; FindWayOn())
                player.PlayLevel();
        }
    }

    /// <summary>The next launch would give up a run that play has brought into such a state.</summary>
    private static void CheckRecords()
    {
        if (
            GameActivitySystemManager.Running<BaseGameActivitySystem>().Find(system => !system.IsRecordUsable) is
            { } broken
        )
            throw new InvalidOperationException($"The record of {broken.GetType().Name} counts as damaged.");
    }

    /// <summary>Taps the home screen's button that was tapped least, be it scrolled out of view.</summary>
    private void GoInSomewhere()
    {
        var entrances = World.FindAll<UIBaseGameActivityEntranceBtn>().Select(entrance => entrance.Node).ToList();
        var choices =
            entrances.Count > 0 && dice.Next(3) > 0
                ? entrances
                : Controls().FindAll(control => control.GetInParents<pkUIHomePanel>() != null);
        if (Shuffled(choices).MinBy(control => _taps.GetValueOrDefault(KeyOf(control))) is not { } chosen)
            return;

        _taps[KeyOf(chosen)] = _taps.GetValueOrDefault(KeyOf(chosen)) + 1;
        _entered = GameActivitySystemManager
            .GetSystems<BaseGameActivitySystem>()
            .Find(system => pkUIHomePanel.ActivityEntrance((EGameActivityId)system.ActivityId) == chosen);
        if (_entered is { TokenId: not 0 and var token } && _entered.CheckOpen() && dice.Next(5) > 0)
            PlayerItemManager.SetChangeItemCount(token, dice.Next(1, dice.Next(3) == 0 ? 30 : MostTokens));
        GoIn(chosen, dice.Next(_entered == null ? LongestStay / 4 : LongestStay));

        // Most entrances are copies of one template.
        static string KeyOf(Node control) => $"{control.Path}{control.Parent?.Children.ToList().IndexOf(control)}";
    }

    private void GoIn(Node entrance, float stay)
    {
        if (entrance.GetInParents<EntranceColumn>() is { } column && entrance.Parent == column.Content)
        {
            column.BringIntoView(entrance);
            player.Wait(0.5f);
        }
        TapIfInReach(entrance);
        player.Wait(0.5f);
        _staysUntil = Clock.RealTime + stay;
    }

    /// <summary>Most offers wait for a day, a level or a purse that a short run never has.</summary>
    private void StartSomeOffer()
    {
        var offer = Shuffled(GameFestivalActivityC.GetDataList())[0];
        if (!GameActivityController.IsSoldInActivity(offer) && GameActivityController.CheckOpenActivity(offer.id))
            GameActivityController.OpenActivity(offer.id, isOpen: true, isTop: false);
    }

    /// <summary>
    /// Sleeps until a few seconds before a run ends, so that the end comes in the middle of things, or into its last day.
    /// </summary>
    private void SleepUntilRunEnds()
    {
        var early = dice.Next(3) == 0 ? LastDay : TimeSpan.FromSeconds(dice.Next(15));
        var running = GameActivitySystemManager.Running<BaseGameActivitySystem>();
        var ending = running.Find(system => system == _entered) ?? running.MinBy(system => system.GetCountDownTime());
        if (ending?.GetCountDownTime() - early is { Ticks: > 0, Days: < 28 } left)
            Minimise(left);
    }

    /// <summary>Random taps never win many levels in a row.</summary>
    private void GiveStreaks()
    {
        foreach (var streak in GameActivitySystemManager.Running<IWinCounter>())
        {
            for (var wins = dice.Next(4); wins > 0; wins--)
                streak.CountFirstAttempt(true);
        }
    }

    private void ToggleServer()
    {
        if (player.IsServerStopped)
            player.RestartServer();
        else if (!player.Options.Offline && dice.Next(3) == 0)
            player.StopServer();
    }

    /// <summary>The adventures' levels are as hard for random taps as the map's. A challenge's task needs its own level.</summary>
    private void MakeAdventureEasy()
    {
        if (GameDataCenter.ActiveMode.Host != null && GameDataCenter.GameMode != EGameMode.ChallengeNormal)
            Player.DealAdventureSketch(EasyField, EasyPile);
    }
}
