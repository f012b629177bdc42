using System.Text.RegularExpressions;
using Veltrane.ContentBuild.Tables;
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>However far the player has come and however high the bet is, the game does not refuse a prize as too large.</summary>
public sealed partial class CreditsCheck : IContentCheck
{
    /// <summary>Perks, VIP benefits, jackpots and the cards left over add less than this to a level's own prize.</summary>
    private const int MostExtras = 10;

    public void Run(Findings findings)
    {
        var topBet = LevelbetC.GetDataList().Max(row => row.win);
        foreach (var stage in StageInfoC.mDataTxt.Keys.Select(id => StageInfoC.GetDataById(id)!))
            RequireCreditable(
                findings,
                $"table stageInfo, row {stage.id}",
                stage.CloseCoins.Max(prize => prize.MaxNum) * topBet * MostExtras
            );

        var topScale = ActivityCoinRewardbetC.GetData().Max(row => row.coinRewardbet / 10000.0);
        foreach (var path in ShippedAssets.Paths.Where(path => path.Contains("/Form/")))
        {
            var asset = ShippedAssets.Load<TextAsset>(path)!;
            foreach (var row in Sheet.Parse(asset.Name, asset.Text).Rows)
            foreach (var coins in row.Cells.SelectMany(cell => CoinEntry().Matches(cell)))
                RequireCreditable(
                    findings,
                    $"table {asset.Name}, row {row.Cells[0]}",
                    int.Parse(coins.Groups["count"].Value) * topScale
                );
        }
    }

    private static void RequireCreditable(Findings findings, string where, double coins) =>
        findings.Require(
            coins <= PlayerItemDataEntity.LargestCredit,
            where,
            $"its prize can grow to {coins} coins, which is more than one credit may be"
        );

    [GeneratedRegex(@"(?<!\d)1008,(?<count>\d+)")]
    private static partial Regex CoinEntry();
}
