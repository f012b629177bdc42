/*
 * Plays the game against remote settings that come late, too large or not at all, and against a
 * network that comes and goes. The settings journeys write a file into the host's profile folder
 * before LoadSave, then read the life limit to see which values took effect. Those two run twice,
 * and player.Launch tells the runs apart. SlowRemoteConfig supplies the late answer by putting a
 * delay before the local service.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Online;

public class ServiceJourneys
{
    [Journey(Launches = 2)]
    [Case(false)]
    [Case(true)]
    public void Remote_values_apply_during_start_up_and_late_ones_after_a_restart(Player player, bool isLate)
    {
        File.WriteAllText(
            Path.Combine(player.Host.ProfileFolder, LocalRemoteConfig.FileName),
            """{"constConfigInfo": {"lifeLimit": 6}}"""
        );
        if (isLate)
            FireBaseConfigManager.Instance.Service = new SlowRemoteConfig();
        player.LoadSave();
        // Read between loading and start-up, while the shipped limit still holds; were it 6 as
        // well, the later check would prove nothing.
        var shipped = PlayerLifeManager.MaxLifeCount;
        Assert.NotEqual(6, shipped);

        player.StartUp();
        player.Wait(SlowRemoteConfig.Delay);

        // A late answer leaves the first launch on the shipped limit and shows only in the second.
        // A prompt one gives 6 in both.
        Assert.Equal(isLate && player.Launch == 1 ? shipped : 6, PlayerLifeManager.MaxLifeCount);
        Assert.Equal(!isLate, FireBaseConfigManager.Instance.IsLoadOnlineConfig);
    }

    [Journey(Launches = 2)]
    public void An_oversized_constant_costs_only_itself_until_it_is_withdrawn_and_no_failing_listener_hides_the_map(
        Player player
    )
    {
        var file = Path.Combine(player.Host.ProfileFolder, LocalRemoteConfig.FileName);
        // The first launch must drop the huge time yet keep the limit of 6 beside it. Without the
        // file, the second is back at 5.
        if (player.Launch == 1)
            File.WriteAllText(file, """{"constConfigInfo": {"collectorTaskTime": 999999999, "lifeLimit": 6}}""");
        else
            File.Delete(file);
        player.LoadSave();
        EventListenerManager.Register(EGameEvet.GameToHome, (_, _) => throw new InvalidDataException());

        // The listener's exception reaches the caller, but the map must still finish loading.
        Assert.Throws<InvalidDataException>(() => player.GoHome(level: 60));

        player.WaitUntil(() => MapPanel.IsMapLoadFinish);
        Assert.Equal(player.Launch == 1 ? 6 : 5, PlayerLifeManager.MaxLifeCount);
    }

    [Journey]
    public void A_lost_network_is_noticed_at_once_and_its_return_within_five_seconds(Player player)
    {
        player.StartUp();
        player.Host.IsOnline = false;
        player.Step();
        Assert.Equal(EHttpNetState.NoNetwork, HttpNetController.CurHttpNetState);

        player.Wait(3);
        player.Host.IsOnline = true;
        // 3 + 1.8 = 4.8 seconds after the loss the return is still unnoticed; 0.4 more passes the
        // five-second mark.
        player.Wait(1.8f);
        Assert.Equal(EHttpNetState.NoNetwork, HttpNetController.CurHttpNetState);
        player.Wait(0.4f);
        Assert.Equal(EHttpNetState.Connection, HttpNetController.CurHttpNetState);
    }

    [Journey(Offline = true)]
    public void The_no_network_panel_retries_only_when_asked_to(Player player)
    {
        player.SkipTutorial();
        player.StartUp();
        player.Wait(6);
        var retries = 0;
        // The counter is shared by both rounds, so a total of 1 after Retry also shows that Close
        // added nothing.
        foreach (var (button, expected) in new[] { ("Close", 0), ("Retry", 1) })
        {
            OpenPanelMangr.OpenUnConnectTipPanel(() => retries++);
            player.WaitFor<UnconnectInternetPanel>();
            player.Tap(button);
            player.WaitUntilGone<UnconnectInternetPanel>();
            Assert.Equal(expected, retries);
        }
    }

    private sealed class SlowRemoteConfig : IRemoteConfig
    {
        public const float Delay = 10;

        private readonly LocalRemoteConfig service = new();

        public bool IsDeveloperMode { get; set; }

        /// <summary>
        /// Not delayed: whatever the inner service already holds can be read before Fetch has
        /// answered.
        /// </summary>
        public IReadOnlyDictionary<string, string> Values => service.Values;

        public void Fetch(Action<Task> done) => GameMain.Instance.CallAfter(Delay, () => service.Fetch(done));

        public void Activate(Action done) => service.Activate(done);
    }
}
