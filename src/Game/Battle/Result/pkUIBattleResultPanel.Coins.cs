/*
 * Counts the coins of a settled level up on the result panel. StartAddCoin fixes the full sum in
 * coinsWon and then runs the counters. A win goes on with one step per bonus, each with its
 * bubble, and ends in CollectAddCollectActivity; a loss just becomes settled. The sequence is kept
 * in counting, so that PayVideo can finish it early.
 */
namespace Veltrane.Game.Battle;

// The coins were credited as the level ended. The counters and the bonus steps only show how the sum was made up.
public sealed partial class pkUIBattleResultPanel
{
    private const float CountSeconds = 1;
    private const float PauseSeconds = 1;

    /// <summary>Where the bubble with a bonus stands, from the board's lower right corner.</summary>
    private static readonly Vector2 BesideSeal = new(60, 140),
        BesideBoard = new(22, 140);

    private Sequence? counting;

    /// <summary>What the total counts up to.</summary>
    private int coinsWon;

    private static BattleResultInfo Coins => GameDataCenter.ResultInfo!;

    /// <summary>
    /// The order here is the order in which the bonuses are announced. A stamp runs as its bubble
    /// appears.
    /// </summary>
    private (string Key, int Coins, Action? Stamp)[] Bonuses =>
        [
            ("RESULT_BONUS_VIP", Coins.vipAddCoin, () => VipTip.Active = true),
            ("RESULT_BONUS_JACKPOT", Coins.JackPotCoinNum, null),
            ("RESULT_BONUS_BOX", Coins.SceneGameBoxCoin, null),
            ("RESULT_BONUS_MERMAID", ScenePropsManager.Instance.MermaidCoin, null),
            ("ITEM_COIN_BONUS", Coins.TalentAddCoin, () => StampPerk(50)),
            ("ITEM_COIN_BONUS", Coins.TalentAddCoin1, () => StampPerk(20)),
            ("RESULT_BONUS_AWARD", AwardLevelManager.Instance.m_AllAward, null),
        ];

    private void StartAddCoin()
    {
        // The buttons work from here on, so the player need not sit through the counting.
        buttons.Interactable = true;
        ShowTokens();

        // With 1,000 coins and bonuses of 200 and 50 this is 1,250. A win counts to 1,000 and then
        // by steps to 1,200 and 1,250; a loss counts to 1,250 in one go.
        coinsWon = Coins.maxCoin + Bonuses.Sum(bonus => bonus.Coins);
        // A loss has no bonus steps, but keeps what a box or a mermaid has paid.
        var total = starNUm > 0 ? Coins.maxCoin : coinsWon;
        totalBlock.Active = IsWin || total > 0;
        streaksNum.Text = Kit.Grouped(Coins.cardCoin);
        counting = Tween
            .Sequence()
            .Then(ShowValueChange(0, total, youWonNum))
            .With(ShowValueChange(0, Coins.coinsReward, completionNum))
            .With(ShowValueChange(0, Coins.challengeNum, challengeRewardNum));
        if (Coins.addCoin > 0)
        {
            AudioManager.PlaySound("effect_coin_increase");
            CoinFlight.Throw(Node, from: totalIcon, to: balance.CoinIcon);
        }
        balance.CatchUp();
        BattleCenter.uiBattelPanel?.pkUIBtnCoin.EndCoinActionState();

        if (starNUm > 0)
            AddBonusSteps(counting).Then(CollectAddCollectActivity);
        else
            counting.Then(() => IsSettled = true);
    }

    private Sequence AddBonusSteps(Sequence steps)
    {
        var total = Coins.maxCoin;
        foreach (var (key, coins, stamp) in Bonuses.Where(bonus => bonus.Coins > 0))
        {
            // Arguments are evaluated from left to right, so the count starts at the old total and
            // ends at the raised one, from which the next bonus goes on.
            steps
                .Wait(PauseSeconds)
                .Then(() => Announce(key, coins, stamp))
                .Then(ShowValueChange(total, total += coins, youWonNum));
        }
        return steps;
    }

    private void Announce(string key, int coins, Action? stamp)
    {
        bonusTip.AnchoredPosition = ResultTalent.Active ? BesideSeal : BesideBoard;
        stamp?.Invoke();
        bonusName.SetKey(key);
        bonusCoins.Text = $"+{Kit.Grouped(coins)}";
        Replay(bonusTip);
        AudioManager.PlaySound("effect_coin_increase");
    }

    private void StampPerk(int percent)
    {
        // Announce picked the place before this stamp showed the seal, so the first perk has to
        // move the bubble itself.
        bonusTip.AnchoredPosition = BesideSeal;
        AddCoinPro.Text = $"+{StrUtil.Percent(percent)}";
        Replay(ResultTalent);
    }

    private static void Replay(Node stamp)
    {
        stamp.Active = true;
        stamp.Require<ClipPlayer>().Play();
    }

    /// <summary>
    /// With equal ends, as for a reward of 0, the label plays no effect.
    /// </summary>
    private static Tween ShowValueChange(int from, int to, Label text) =>
        Tween
            .Count(from, to, CountSeconds, value => text.Text = Kit.Grouped(value))
            .OnStart(from == to ? null : () => text.Node.PlayEffect("EFF_UI_JieSuanTanChuang_ShuZi"));
}
