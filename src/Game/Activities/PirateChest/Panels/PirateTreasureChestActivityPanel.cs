/*
 * Runs the deck on which the pirate's levels are started: it lays out the chests, the bar and the
 * price, takes the payment and enters the battle. Lay draws the state that was last counted, from
 * which the arrival animation goes on. SetCost picks the way of paying and shares it with TryPay
 * through _startGameStage and startCoin. A timer keeps the buff's countdown current until the
 * panel is disabled.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.PirateChest;

/// <summary>The pirate's deck, from which his levels are started and on which his chests are won.</summary>
public sealed partial class PirateTreasureChestActivityPanel : AdventurePanel<PirateTreasureChestActivitySystem>
{
    private StartGameStage _startGameStage;
    private int startCoin;

    /// <summary>How the next start is paid.</summary>
    private enum StartGameStage
    {
        Coin = 0,
        Free = 1,
        Life = 2,
    }

    /// <summary>
    /// Needs a run to exist.
    /// </summary>
    private PirateTreasureChestActivityData Record => Activity.Record!;

    public void StartGameBtn()
    {
        // The order matters: TryPay takes the payment, so it is reached after the other checks
        // have passed.
        if (IsPerforming || !Activity.CheckOpen() || !TryPay())
            return;
        TGATrackManager.TGATrackEvent(
            ETGAEvent.piratechest_start,
            new()
            {
                ["piratechest_level"] = Record.TreasureChestStage,
                ["piratechest_id"] = Record.GameLevelId,
                ["piratechest_type"] = Activity.IsBuffInEffect ? 2 : 1,
            }
        );
        // The level has to be set before the battle is entered.
        GameDataCenter.GameStageLevelID = Record.GameLevelId;
        GameDataCenter.ActiveMode.EnterBattle();
    }

    public void OpenUnlockRewardTips() => UIUnlockRewardTip.InitData(Boxjindu.Node.Position, Activity.Rewards());

    public void OpenHowToPlay() => HowToPlayPanel.Active = true;

    public void CloseHowToPlay() => HowToPlayPanel.Active = false;

    protected override void Lay()
    {
        TGATrackManager.TGATrackEvent(ETGAEvent.piratechest_show);
        // A gained or lost talent or life can change how the next start is paid, so the tag
        // follows these events.
        foreach (
            var change in (EGameEvet[])[EGameEvet.RemoveTalentType, EGameEvet.AddTalentType, EGameEvet.LifeReflash]
        )
            this.Listen(change, SetCost);
        CloseHowToPlay();
        UIUnlockRewardTip.Close();

        // Has to come before ShowBar, which divides by the goal of the stage that is set here.
        InitTreasure();
        Activity.RefreshLevelInfo();
        SetCost();
        ShowBar(Record.currentStageMusketsNum);
        // Drawn once now, as the timer first fires after a second.
        UpdateTime();
        CallEvery(1, 1, UpdateTime);
    }

    protected override void OnDisable()
    {
        // Stops the countdown and the tweens bound to this panel, such as the bar's slide, so that
        // they don't go on drawing on it while it is disabled.
        CancelCalls();
        Tween.KillAll(this);
    }

    private void SetCost()
    {
        var lives = PlayerItemManager.GetLifeCount();
        // A free start comes before a life, and a life before coins: with the talent and 3 lives
        // nothing is spent, without it a life goes, and at 0 lives the level's coin price applies.
        _startGameStage =
            TalentController.Instance.CheckTalentContains(ETalentType.ETalent2) ? StartGameStage.Free
            : lives > 0 ? StartGameStage.Life
            : StartGameStage.Coin;
        // A level without a row costs 0 coins.
        startCoin = StageInfoC.GetDataById(Record.GameLevelId)?.challengeStartCoins ?? 0;

        LifeTalentTip.Active = _startGameStage == StartGameStage.Free;
        LeftCount.Active = _startGameStage == StartGameStage.Life;
        pkBTChallengeLine.Active = _startGameStage == StartGameStage.Coin;
        LeftNum.SetKey("LEFT_COUNT", lives);
        costValue.Text = Kit.Grouped(startCoin);
    }

    private bool TryPay()
    {
        // Works the price out again at the tap, so that the charge doesn't rest on an older
        // display.
        SetCost();
        if (_startGameStage == StartGameStage.Free)
            return true;
        var (item, price) =
            _startGameStage == StartGameStage.Life ? (commonRewardType.life, 1) : (commonRewardType.coin, startCoin);
        // Having exactly the price is enough. A life start passes, as SetCost chose it with at
        // least one life left; so a refusal concerns coins, and the coin tag shakes.
        if (PlayerItemManager.GetItemCount((int)item) < price)
        {
            DebugEx.Log("没钱了");
            pkBTChallengeLine.Require<ClipPlayer>().Play();
            return false;
        }
        EntryDeposit.Take(() => PlayerStageManager.ChangeItem(item, -price, Item_position.pirateTreasureChestActivity));
        return true;
    }

    private void UpdateTime()
    {
        // Comes first, so that the visibility below already reflects a buff that has just run out.
        Activity.EndBuffIfRunOut();
        buff.Active = Activity.IsBuffInEffect;
        bufftime.Text = CountdownLabel.Precise(Activity.BuffLeft);
    }
}
