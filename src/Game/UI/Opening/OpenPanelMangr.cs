namespace Veltrane.Game.UI;

/// <summary>
/// The front door through which the game opens panels. This file opens any <see cref="UiWindow"/> by name; the other
/// parts fix the template and parameters of one panel each. A panel's layer and fit are its template's.
/// </summary>
public static partial class OpenPanelMangr
{
    private const string GeneralAward = "UIGeneralAward";
    private const string RankAward = "GetRewardSlotRankPanel";
    private const string ExchangeProps = "UIGeneralExchangProps";
    private const string BrokenBank = "BrokenPiggyPanel";

    /// <summary>The windows that credit a reward, and so wait their turn instead of being refused.</summary>
    private static readonly Dictionary<string, PanelLine> RewardWindows = new[]
    {
        GeneralAward,
        RankAward,
        ExchangeProps,
        nameof(GetRewardByRateNowPanel),
        BrokenBank,
    }.ToDictionary(name => name, name => new PanelLine(name));

    /// <summary>A reward is on screen, or about to be.</summary>
    public static bool IsShowingReward => RewardWindows.Values.Any(line => line.IsTaken);

    /// <summary>True while the player is on the home screen.</summary>
    public static bool IsOpenMainPanel { get; set; }

    public static void OpenUIWindow(string uiname, params object?[] param) => Open(uiname, param);

    /// <summary>Only for a panel whose place depends on who opens it.</summary>
    public static void OpenUIWindow(string uiname, UIMatchType matchType, UiType uiType, params object?[] param) =>
        Open(uiname, param, matchType, uiType);

    /// <summary>Opens a tip inside a node or the uppermost pop-up. Without either, it is a pop-up itself.</summary>
    public static void OpenGameTextTip(string uiname, Node? obj, params object?[] param)
    {
        obj ??= UIManager.Instance.CurTopActiveUI?.Node;
        if (obj.IsAlive())
            UIManager.Instance.AddUI(uiname, obj, obj.GetInParents<UiObject>()?.Node, UiType.Cell, LoadUiWindow, param);
        else
            OpenUIWindow(uiname, param);
    }

    public static void OpenActivityPane(string? panelName, params object?[] param)
    {
        if (string.IsNullOrEmpty(panelName))
            DebugEx.LogError($"该活动面板{panelName}不存在");
        else
            OpenUIWindow(panelName, param);
    }

    /// <summary>The usual callback of <see cref="UIManager"/>: initialises the window that has arrived.</summary>
    public static void LoadUiWindow(Node obj, object?[] param) => obj.Require<UiWindow>().Init(param);

    /// <summary>A fit or a layer that is given takes the place of the template's.</summary>
    /// <param name="opened">Runs after the window has been initialised; not at all when it is refused.</param>
    internal static void Open(
        string uiname,
        object?[] param,
        UIMatchType? matchType = null,
        UiType? uiType = null,
        Action? opened = null
    )
    {
        var own = UIManager.PlaceOf(uiname);
        var (fit, layer) = (matchType ?? own.Fit, uiType ?? own.Layer);
        if (RewardWindows.TryGetValue(uiname, out var line))
        {
            // A caller that listens for the opening keeps the reward due by itself until then.
            if (opened == null && uiname != ExchangeProps)
                param = [RewardShow.From(param)];
            line.Open(fit, layer, Initialise, Refused);
        }
        else
            UIManager.Instance.AddUI(uiname, fit, layer, (panel, _) => Initialise(panel), refused: Refused);

        void Refused() => SettleUnshown(param);

        void Initialise(Node panel)
        {
            LoadUiWindow(panel, param);
            opened?.Invoke();
        }
    }

    /// <summary>Credits the ledger entries among the parameters of a panel that will not open.</summary>
    internal static void SettleUnshown(object?[] param)
    {
        foreach (var argument in param)
        {
            var owed = argument switch
            {
                OwedRewards entry => entry,
                RewardShow show => show.Rewards,
                ExchangedItems exchanged => exchanged.Coins,
                _ => null,
            };
            owed?.Settle();
        }
    }
}
