/*
 * Plays the count of a won level's bonus into the piggy bank, then opens the battle result.
 * OpenWindow takes the deposit that the bank recorded and draws the savings as they were before
 * it. OpenPanelOver then starts the count, after the guide if one opens, and StartAddAnim runs it
 * and closes the window. Build fills the node fields that these methods use.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>Between a won level and its result: shows the level's bonus dropping into the bank, which has it already.</summary>
public sealed class StorageCoinPanel : UiWindow
{
    private const float CountSeconds = 1.5f;
    private const float StaySeconds = 2;

    private StorageCoinSystem bank = null!;
    private Node Obj_HaveState = null!;
    /// <summary>
    /// MaxCoin shows the running savings, not the capacity. It is the same pill as Obj_HaveState,
    /// which the guide is given as its target.
    /// </summary>
    private Label AddCoin = null!,
        MaxCoin = null!;
    private Piggy pigAnim = null!;

    /// <summary>The bonus of this level.</summary>
    private int maxCoin;
    private int before;

    /// <param name="param">The bank's system.</param>
    public override void OpenWindow(object?[] param)
    {
        // LastDeposit must hold a value here; ShowBeforeResult opens this window just when it is
        // not null.
        bank = (StorageCoinSystem)param[0]!;
        (before, maxCoin) = bank.LastDeposit!.Value;
        pigAnim.Show(bank);
        ShowSavings(before);
        AddCoin.Text = Kit.Grouped(maxCoin);
        TGATrackManager.AddKeyEvent(
            "level_piggy_show",
            "level_piggy_coin",
            maxCoin,
            "piggy_coin",
            StorageCoinSystem.Coins
        );
        GameDotting.SetAfDotting("piggy_level_show");
    }

    public override void OpenPanelOver()
    {
        var guide = NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.StorageCoin)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = Obj_HaveState })
            .OnComplete(StartAddAnim);
        // With no guide there is no completion to wait for, so the count starts at once.
        if (guide == null)
            StartAddAnim();
    }

    private void StartAddAnim()
    {
        // The bonus is counted in full even if part of it did not fit. With 950 of 1,000 inside
        // and a bonus of 100, this label runs from 100 to 0 while the savings rise from 950 to
        // 1,000.
        Tween.Count(maxCoin, 0, CountSeconds, left => AddCoin.Text = Kit.Grouped(left));
        Tween.Count(before, StorageCoinSystem.Coins, CountSeconds, ShowSavings);
        pigAnim.Play(bank.IsFull ? Piggy.Failed : Piggy.Success);
        AudioManager.PlaySound("effect_ui_piggybank");
        // The time runs from the start of the count, so the final figures stand for half a second.
        // The result opens after the window has closed.
        CallAfter(
            StaySeconds,
            () =>
                CloseUIWindow(closeFinish: () =>
                    OpenPanelMangr.OpenBattleResultPanel(GameDataCenter.ResultInfo!.forceType)
                )
        );
    }

    private void ShowSavings(int coins)
    {
        // The cast keeps the fraction: 250 of 1,000 gives 0.25, where integer division would give
        // 0.
        pigAnim.Fill = (float)coins / bank.Capacity;
        MaxCoin.Text = coins < StorageCoinSystem.Coins ? Kit.Grouped(coins) : Piggy.Describe(bank);
    }

    [Template(nameof(StorageCoinPanel), PrefabType.UI, UiType = UiType.FullTop)]
    private static Node Build() =>
        Kit.Panel<StorageCoinPanel>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.85f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Rays(680).At(0, -30),
                    Kit.Picture("PiggyBank/cushion").Scaled(0.85f).At(0, -220),
                    Piggy.Build(0.85f).At(0, -30).Into(out panel.pigAnim),
                    Kit.Amount("Icons/Coin", "0", TextLook.Prize).At(0, 300).Into(out panel.AddCoin),
                    Kit.Pill("PiggyBank/entrance", width: 210)
                        .Scaled(1.4f)
                        .At(0, -318)
                        .Into(out panel.MaxCoin)
                        .Into(out panel.Obj_HaveState)
                ),
            ]
        );
}
