/*
 * Turns the end of a level into a BattleResultInfo with its coins and challenge outcome.
 * SetBattleInfo drives it: AddWinCoins fills in the prizes, addCoin is summed from them,
 * AddPerkCoins raises that sum, and ReportResult tells the game mode and analytics. The steps
 * build on each other's fields, so their order matters. A level that was not won skips both win
 * steps but still gets its jackpot, scene and leftover-card coins.
 */
using Veltrane.Game.Shop;
using ForceType = Veltrane.Game.Battle.UIForceOpenQueueManager.ForceType;

namespace Veltrane.Game.Battle;

// The coins of a finished level.
public static partial class GameDataCenter
{
    /// <summary>
    /// The benefit type whose value multiplies maxCoin; any other type multiplies the bet factor.
    /// </summary>
    private const int BenefitIsAShare = 1;
    private const double SecondPerkShare = 0.2;

    /// <summary>
    /// Assigned last in SetBattleInfo, so code called from ReportResult still finds the previous
    /// level's result here.
    /// </summary>
    public static BattleResultInfo? ResultInfo { get; set; }

    private static float BetFactor => LevelbetC.GetLetTypeValue(ELetType.Ewin);

    /// <summary>
    /// ChallengeTask mode always counts as having a task, ChallengeNormal only while its TaskData
    /// is set.
    /// </summary>
    private static bool HasChallengeTask =>
        GameMode == EGameMode.ChallengeTask
        || GameMode == EGameMode.ChallengeNormal && ChallengeNormalGameMode.TaskData != null;

    /// <summary>Works out <see cref="ResultInfo"/>.</summary>
    public static void SetBattleInfo(ForceType resultType)
    {
        var isWin = resultType == ForceType.winEffect;
        var props = ScenePropsManager.Instance;
        var info = new BattleResultInfo
        {
            forceType = resultType,
            challengeResultType = ChallengeResult(resultType),
            stars = isWin ? UIBattelPanel.StarCount : 0,
            starsBefore = StarsOfLevel,
            JackPotCoinNum = AdditionalEffectManager.JackPotCoinNumStack.Sum(),
            SceneGameBoxCoin = props.SceneGameBoxCoin,
        };
        // All three start from the same sum, but only maxCoin grows afterwards, in AddWinCoins;
        // subcoin stays as the base for the perks.
        info.maxCoin = info.cardCoin = info.subcoin = WinDealCoin + BattleComboReward.GetCombCoin() + GetRewardCardCoin;
        if (isWin)
            AddWinCoins(info);

        // Merges and streak rewards were credited as they happened.
        info.addCoin =
            info.coinsReward
            + info.challengeNum
            + info.vipAddCoin
            + info.JackPotCoinNum
            + info.SceneGameBoxCoin
            + props.MermaidCoin
            + WinDealCoin;
        // Has to follow the sum above, since the perks are shares of addCoin and are added to it.
        if (isWin)
            AddPerkCoins(info);
        ReportResult(info);
        ResultInfo = info;
    }

    private static EChallengeResultType ChallengeResult(ForceType resultType)
    {
        // Tested first, so it holds even in a mode without a task.
        if (resultType == ForceType.GameWinAndChallengeFailed)
            return EChallengeResultType.TaskFailed;
        if (!HasChallengeTask)
            return EChallengeResultType.Non;
        if (resultType == ForceType.winEffect)
            return EChallengeResultType.Win;
        // From here on the level was not won, so a finished task still ends as RecycleCardFailed.
        if (
            GameMode == EGameMode.ChallengeTask
                ? ChallengeTaskGameMode.TaskFinishState
                : ChallengeNormalGameMode.TaskFinishState
        )
            return EChallengeResultType.RecycleCardFailed;
        // In ChallengeNormal, TaskCollectState makes the challenge a win although the level was
        // lost.
        return GameMode == EGameMode.ChallengeNormal && ChallengeNormalGameMode.TaskCollectState
            ? EChallengeResultType.Win
            : EChallengeResultType.Failed;
    }

    private static void AddWinCoins(BattleResultInfo info)
    {
        var row = StageInfoC.GetDataById(GameStageLevelID);
        // Three stars read entry 2; no stars fall back to entry 0. Without a stage row, both this
        // prize and the task prize are skipped. The bet multiplies before the cast drops the
        // fraction.
        if (row?.CloseCoins.ElementAtOrDefault(Math.Max(UIBattelPanel.StarCount - 1, 0)) is { } prize)
            info.coinsReward = (int)(BetFactor * Rng.Range(prize.MinNum, prize.MaxNum));
        if (HasChallengeTask && row?.ChallengeTaskPro is [var taskPrize, ..])
            info.challengeNum = (int)(BetFactor * Rng.Range(taskPrize.min, taskPrize.max));
        // Must come before the VIP step, whose share is taken from maxCoin with these prizes
        // included.
        info.maxCoin += info.coinsReward + info.challengeNum;

        if (GameVipMangr.Instance.GetVipBenifit(EBenifitType.EBenifit1) is { } benefit)
            info.vipAddCoin = (int)(benefit.value * (benefit.type == BenefitIsAShare ? info.maxCoin : BetFactor));
    }

    private static void AddPerkCoins(BattleResultInfo info)
    {
        // Both sums hold the leftover cards' coins.
        int Total() => info.addCoin + info.subcoin - WinDealCoin;

        // With addCoin 300, subcoin 200 and WinDealCoin 100, Total is 400 and this perk adds 200.
        if (TalentController.Instance.CheckTalentContains(ETalentType.ETalent4))
        {
            info.addCoin += info.TalentAddCoin = Total() / 2;
            TGATrackManager.AddKeyEvent(
                "extra_coin_level",
                "extra_coin_num",
                info.TalentAddCoin,
                "end_level_id",
                GameStageLevelID
            );
            TGATrackManager.AddCoinEvent("extra_coin", info.TalentAddCoin);
        }
        // Total is worked out anew and includes the first perk: in the same example it is 600, so
        // this adds 120 and addCoin ends at 620.
        if (TalentController.Instance.CheckTalentContains(ETalentType.ETalent9))
            info.addCoin += info.TalentAddCoin1 = (int)(Total() * SecondPerkShare);
    }

    private static void ReportResult(BattleResultInfo info)
    {
        CurGameMode?.ReportResult(info.challengeResultType);
        TGATrackManager.AddCoinEvent("jackpot", info.JackPotCoinNum);
        TGATrackManager.AddCoinEvent("jackpotbox", info.SceneGameBoxCoin);
    }
}
