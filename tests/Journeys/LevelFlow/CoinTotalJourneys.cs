/*
 * Plays levels that pay coins from different sources and compares the balance gained with the
 * total on the result screen. A level may be lost and a treasure box may pay nothing, so both
 * tests repeat up to MostAttempts times.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.LevelFlow;

/// <summary>Every way of earning coins in a level must turn up once in the result's total, and once in the balance.</summary>
public class CoinTotalJourneys
{
    private const int MostAttempts = 12;

    [Journey]
    [Case(1, false)]
    [Case(2, true)]
    public void The_total_is_what_the_balance_gained_on_every_kind_of_level(Player player, int bet, bool withBonuses)
    {
        player.GoHome(Player.SketchLevel);
        if (withBonuses)
        {
            Player.MakeVip(5);
            PlayerItemManager.SetChangeItemCount(commonRewardType.battleResultAddCoin1, 1);
        }

        foreach (
            var file in (string[])["show_jackpot", "7", "award_9", "show_treasure_box", "show_mermaid", "show_bow"]
        )
        {
            // The sequence is lazy, so play stops at the first win and the result on screen
            // belongs to it. If all twelve attempts are lost, First throws and the test fails.
            var gained = Enumerable.Range(0, MostAttempts).Select(_ => Play(file)).First(coins => coins != null)!.Value;
            var total = player.WaitForResult().Node.FindDeep("Total")!.GetInChildren<Label>()!.Text;
            Assert.Equal((file, Kit.Grouped(gained)), (file, total));

            var (perk, award) = (GameDataCenter.ResultInfo!.TalentAddCoin, AwardLevelManager.Instance.m_AllAward);
            // The perk adds half of what was earned without the award. With 400 earned, an award
            // of 100 and a perk of 200, the gain is 700 and (700 - 100 - 200) / 2 gives 200 again.
            Assert.Equal(withBonuses ? (gained - award - perk) / 2 : 0, perk);
            Assert.Equal(file == "show_mermaid" ? 200 * bet : 0, ScenePropsManager.Instance.MermaidCoin);
        }

        // Returns the coins gained, or null for a lost level. The balance is read after entering,
        // so what the entry costs does not count against the gain.
        int? Play(string file)
        {
            player.EnterLevel(file);
            PlayerDataEntity.Current.BattleDouble = bet;
            var before = player.Coins;
            if (!player.PlayLevel().Won)
                return null;
            player.WaitForResult();
            return player.Coins - before;
        }
    }

    [Journey]
    public void A_lost_level_shows_the_coins_of_its_treasure_box_as_kept(Player player)
    {
        player.StartLevel("[GameBox:7;3] 8S KC", "7H 7D 2C");
        var before = player.Coins;
        for (var attempt = 0; attempt < MostAttempts; attempt++)
        {
            player.Tap(Prop<SceneGameBoxController>());
            if (ScenePropsManager.Instance.SceneGameBoxCoin > 0)
                break;
            // A box without coins is undone and tapped again. Should all attempts fail, the range
            // check below reports it.
            player.UndoForFree();
        }
        player.Merge("8S");
        player.GiveUp();

        var total = player.WaitForResult().Node.FindDeep("Total")!.GetInChildren<Label>()!.Text;
        Assert.InRange(player.Coins - before, 200, 600);
        Assert.Equal(Kit.Grouped(player.Coins - before), total);
    }
}
