/*
 * Puts two reward widgets on the home screen without the windows that normally hold them, starts
 * each several times in a row and checks what they emit or show.
 */
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Home;

public sealed class RewardWidgetJourneys
{
    [Journey]
    public void A_coin_shower_grows_with_the_gain_and_a_lane_stops_and_starts_again(Player player)
    {
        player.GoHome(level: 5);
        var home = pkUIHomePanel.Instance.Node;
        home.AddChildren(
            CoinRewardItem.Build().Into(out CoinRewardItem shower),
            ItemMove.Build(new(-50, 80), new(50, 120)).Into(out ItemMove lane)
        );
        var (pulses, done) = (0, 0);
        EventListenerManager.Register(EGameEvet.PlayCoinAction, (_, _) => pulses++);
        // One pulse is expected for three icons, so 12, 30 and 60 icons give 4, 10 and 20. The
        // gains 2000 and 2001 sit on either side of a step.
        foreach (var (gain, icons) in ((int, int)[])[(2000, 12), (2001, 30), (10_001, 60)])
        {
            (pulses, done) = (0, 0);
            shower.Init(Vector3.Zero, Vector3.One, gain, () => done++);
            player.Wait(5);
            Assert.Equal((icons / 3, 1), (pulses, done));
        }

        // Item 0 must empty the lane, and the item after it must fill the lane again.
        foreach (var item in (int[])[1028, 0, 1027])
        {
            lane.Init(item, 1.8f);
            player.Wait(4);
            Assert.InRange(lane.Node.GetAllInChildren<Image>().Count, item == 0 ? 0 : 2, item == 0 ? 0 : 4);
        }
    }
}
