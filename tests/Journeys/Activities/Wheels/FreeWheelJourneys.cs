/*
 * Checks the prize wheel in four settings: at a stop on the map, built by itself over the map, as
 * the collect card wheel and inside a level. RigWheel fixes which slice of a table wins, so the
 * slice under the pointer or the coins paid can be compared with a known result. Some journeys
 * also rewrite reward tables, which has to happen before the wheel reads them. CardTable gives the
 * collect card wheel the activity that names the price of a spin.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Activities;

public class FreeWheelJourneys
{
    /// <summary>
    /// Index of the slice that is rigged to win, worth 1,000 coins before the video raises it by
    /// half.
    /// </summary>
    private const int ThousandCoins = 2;

    [Journey]
    public void A_video_raises_the_prize_and_the_map_moves_on(Player player)
    {
        player.GoToWheelStop();
        Player.RigWheel(SpinCoinC.Infos[1].SpinPro, ThousandCoins);
        // Both are kept from before the spin, since the map goes on to its next stop afterwards.
        var (coins, stop) = (player.Coins, MapLevelController.Instance.showInfo!);

        player.Tap("HOME_WHEEL");
        player.WatchVideo("WHEEL_VIDEO");
        player.WaitToSee("1,500");
        player.Tap("ButtonSpin");
        player.Wait(4.2f);
        Assert.False(player.CanTap("ButtonSpin"));
        // The award must not be up 6.1 seconds after the tap, but has to be there by 6.8. A change
        // to the wheel's timing has to stay within that window.
        player.Wait(1.9f);
        Assert.False(player.IsActive<UIGeneralAward>());
        player.WaitFor<UIGeneralAward>(seconds: 0.7f);
        player.ClaimReward();

        player.WaitFor<LevelStartPanel>();
        Assert.Equal((coins + 1_500, 1), (player.Coins, TurntableData.Current.UseTurnableCount));
        Assert.Equal(stop.levelIndex + 1, MapDataEntity.Current.MapItemIndex);
        Assert.DoesNotContain(World.FindAll<MapMiniGame>(), node => node.State == BoxStateType.StateOpen);
        // Clears what lies over the map, so that a popup in front of the wheel's button cannot be
        // the reason why it takes no tap.
        player.DropPopups();
        Assert.False(player.CanTap("HOME_WHEEL"));
    }

    [Journey]
    public void The_sector_that_is_drawn_stops_under_the_pointer(Player player)
    {
        player.GoHome();
        foreach (var pointerAngle in (float[])[0, 45])
        {
            // One wheel serves all sectors of a pointer angle, so Init also has to make it ready
            // again after a finished spin.
            var wheel = new UITurntableController();
            var screen = Player.ShowOverMap(wheel.Build(WheelLook.Lagoon with { PointerAngle = pointerAngle }));
            for (var sector = 0; sector < WheelSpinner.SectorCount; sector++)
            {
                Player.RigWheel(SpinCoinC.Infos[1].SpinPro, sector);
                wheel.Init(ETurntableType.Normal);
                wheel.OnStartClick();
                player.Wait(4.1f);

                // Two separate checks: the sector that the wheel reports, and the place where that
                // sector's cell really stands. A wheel turned by a wrong angle could pass the
                // first and fail the second.
                Assert.Equal(sector, wheel.SlotUnderPointer);
                Assert.InRange(Vector3.Distance(wheel.Cells[sector].Node.Position, wheel.PrizePosition), 0, 0.01f);
            }
            screen.Destroy();
        }
    }

    [Journey]
    public void The_collect_card_wheel_pays_from_the_row_that_it_shows(Player player)
    {
        player.GoHome(level: 75);
        // Rows exist for levels 1, 50 and 100. At level 75 the row for 50 counts, the highest that
        // is not above the player's level. Each row gives as many items as its level, so a prize
        // of 50 names its row.
        SpinCoin_CollectCardC.SetRows(((int[])[1, 50, 100]).ToDictionary(level => level, Row));
        GameActivitySystemManager.Register(900, new CardTable());
        PlayerItemManager.ResetItemCount(commonRewardType.CollectCard, 5);
        var wheel = new UITurntableController();
        Player.ShowOverMap(wheel.Build(WheelLook.Lagoon));

        wheel.Init(ETurntableType.CollectCardActivity);
        player.Tap("ButtonSpin");
        // A second Init during the spin must neither charge again nor give the button back: 5
        // cards less the price of 3 leave 2.
        wheel.Init(ETurntableType.CollectCardActivity);
        player.Step(2);

        Assert.False(player.CanTap("ButtonSpin"));
        Assert.Equal(2, PlayerItemManager.GetItemCount(commonRewardType.CollectCard));
        Assert.Equal(50, TurntableSystem.Instance.Prize!.Items.Single().Num);

        static FSpin_Coin_CollectCardCData Row(int level)
        {
            var row = new FSpin_Coin_CollectCardCData
            {
                level = level,
                SpinPro =
                [
                    new()
                    {
                        // This is the row's single slice, so the draw has just one possible
                        // result.
                        Id = 1008,
                        Num = level,
                        Pro = 1,
                    },
                ],
            };
            row.InitData();
            return row;
        }
    }

    [Journey]
    public void A_second_spin_in_a_level_does_not_take_the_first_ones_prize(Player player)
    {
        player.StartLevel(field: "8H 9S", pile: "7C");
        var slices = TurntableRewardC.Infos[1].SpinPro;
        Player.RigWheel(slices, 0);
        // With the same prize on all slices, the amount does not depend on where the second spin
        // stops. The list belongs to the table itself, so the change reaches the wheel in the
        // level.
        slices.ForEach(slice => (slice.Id, slice.Num) = (1008, 150));
        var coins = player.Coins;

        OpenPanelMangr.OpenUIWindow("UIInstallTurntablePanel", 1, true);
        // Find gives null until the wheel exists. The comparison is then false and the wait goes
        // on.
        player.WaitUntil(() => World.Find<WheelSpinner>()?.CurState == WheelSpinner.State.Start);
        player.WatchVideo("WHEEL_AGAIN");
        player.ClaimReward();
        player.ClaimReward();

        player.WaitUntilGone<UIInstallTurntableController>();
        // The rise is more than a single slice of 150 gives, so the first prize was not lost to
        // the second.
        Assert.Equal(coins + 400, player.Coins);
    }

    /// <summary>
    /// Holds the little that the collect card wheel needs, above all the price of 3 cards. It has
    /// to be registered before the wheel's Init.
    /// </summary>
    private sealed class CardTable : BaseGameActivitySystem, ICollectCardWheel
    {
        public int OneLuckCount => 3;

        public override void Init(int activityId) => ActivityId = activityId;

        public override bool IsHaveRed() => false;
    }
}
