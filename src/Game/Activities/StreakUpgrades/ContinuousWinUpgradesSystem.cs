/*
 * Counts wins in a row and turns the count into free items for the next level. CountFirstAttempt
 * raises or clears the streak, GetWinCount caps it to a step, and Param gives that step's items.
 * CheckOpenContinuousExit is the common gate: Grants, GiveAtLevelStart and WarnOfExit all ask it,
 * so the gift shown, the items granted and the warning on leaving follow the same condition.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>A win streak of up to three steps, each of which makes a list of helpers free in the next new level.</summary>
[Activity(EGameActivitType.ContinuousWinUpgrades)]
public sealed class ContinuousWinUpgradesSystem
    : BaseGameActivitySystem<ContinuousWinData, OpenItemInfo>,
        IWinCounter,
        ILevelGiftGiver,
        IExitWarner
{
    public const int TopStep = 3;

    public override ActivityTheme Theme { get; } =
        new("STREAK_GIFTS_TITLE", "StreakUpgrades/Entrance", Tone.Purple)
        {
            PitchKey = "STREAK_GIFTS_TEXT",
            Music = "bgm_streakUpgrades",
        };

    protected override bool HasResult => false;

    public override bool IsHaveRed() => false;

    public override void HomeEntranceShow()
    {
        if (!CheckOpen())
            CloseActivity();
    }

    /// <summary>
    /// The record may count on past the top, so five wins still give step 3. Without a record the
    /// step is 0.
    /// </summary>
    public int GetWinCount() => Math.Min(Record?.WinCount ?? 0, TopStep);

    /// <summary>The items of the step reached, whether or not the activity is open.</summary>
    public List<int> GetOpenItem() => GameDataCenter.GameMode == EGameMode.Normal ? Param.At(GetWinCount()) : [];

    public bool CheckOpenItems(int itemId) => GetOpenItem().Contains(itemId);

    /// <summary>Whether the chosen level gets the gift, and losing it would end a streak.</summary>
    public bool CheckOpenContinuousExit() => CheckOpen() && GetWinCount() > 0 && WinStreakRules.IsAtStake;

    public bool Grants(int itemId) => CheckOpenContinuousExit() && CheckOpenItems(itemId);

    /// <summary>
    /// Needs a record, and a single loss ends the whole streak, not just one step of it.
    /// </summary>
    public void CountFirstAttempt(bool isWin)
    {
        var record = Record!;
        if (isWin)
        {
            record.AddWinCount();
            TGATrackManager.AddKeyEvent("streak_win", "count", record.WinCount);
            return;
        }
        // Has to come before ClearData, as it logs the length of the streak that is ending.
        if (record.WinCount > 0)
            TGATrackManager.AddKeyEvent("streak_giveup", "count", record.WinCount);
        record.ClearData();
    }

    public void GiveAtLevelStart(Action done)
    {
        if (!CheckOpenContinuousExit())
        {
            done();
            return;
        }

        MarkIntroduced();
        var bringsTank = CheckOpenItems((int)commonRewardType.StorageTank);
        // Start serves both as the panel's last step and as the answer to a refusal, so the level
        // begins either way.
        UIManager.Instance.AddUI(
            nameof(ContinuousWinUpgradesOpenBoxPanel),
            panel => panel.Require<UiWindow>().Init(GetOpenItem().FindAll(Arrives), (Action)Start),
            refused: Start
        );

        // Not every level has a place for every booster.
        static bool Arrives(int item) =>
            ItemInfoC.GetDataByID(item) is not { IsBooster: true } || GameDataCenter.StareSkillList.Contains(item);

        void Start()
        {
            // The tank is unlocked before done lets the level go on.
            if (bringsTank)
                BattleFieldStorageTank.Unlock();
            done();
        }
    }

    public Node? ShowTip(Node place, bool isResult)
    {
        if (!WinStreakRules.IsNewestLevel)
            return null;
        // Searches hidden children too, or a tip that is merely inactive would get a second one
        // beside it.
        if (place.GetInChildren<ContinuousWinUpgradesTip>(includeInactive: true) == null)
            place.AddChildren(ContinuousWinUpgradesTip.Build()).SetLayerDeep(place.Layer);
        place.Into(out ContinuousWinUpgradesTip tip);
        tip.Init(this, isResult);
        return tip.Node;
    }

    /// <summary>
    /// On true the warning window holds the way out, so the caller must not leave by itself. On
    /// false nothing was opened and leave was not called.
    /// </summary>
    public bool WarnOfExit(Action leave)
    {
        var warns = CheckOpenContinuousExit();
        if (warns)
            OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinUpgradesExit), leave, GetOpenItem());
        return warns;
    }

    /// <summary>
    /// Each listed item id has to be known to ItemInfoC. A step with an empty list passes.
    /// </summary>
    protected override bool IsUsable(OpenItemInfo param) =>
        Enumerable.Range(1, TopStep).SelectMany(param.At).All(ItemInfoC.Infos.ContainsKey);
}

/// <summary>The items that each step of the streak unlocks.</summary>
public sealed class OpenItemInfo
{
    public List<int> OpenItems1 = [];
    public List<int> OpenItems2 = [];
    public List<int> OpenItems3 = [];

    /// <summary>
    /// Step 0 and anything outside 1 to 3 give a new empty list. The other steps return the
    /// configured list itself, so callers must not change it.
    /// </summary>
    public List<int> At(int step) =>
        step switch
        {
            1 => OpenItems1,
            2 => OpenItems2,
            3 => OpenItems3,
            _ => [],
        };
}
