namespace Veltrane.Game.Battle;

/// <summary>Flies the coins of an award level's card, which are credited already, to the HUD's counter.</summary>
public sealed class UILevelAward : UiWindow<UILevelAward.Flight>
{
    private const int SortOrder = 500;
    private const float FirstPulse = 1.5f;
    private const float PulseGap = 0.1f;

    private CoinRewardItem shower = null!;

    /// <summary>Where the coins set off.</summary>
    public Node CoinRewardItem => shower.Node;

    public override bool IsAutoOpenPanel() => false;

    public sealed record Flight(Vector3 Start, Vector3 End, int Streak);

    protected override void OpenWindow(Flight flight)
    {
        var (start, end, combo) = flight;
        Node.Require<Canvas>().SortOrder = SortOrder;
        shower.Init(start, end, combo * AwardLevelManager.Instance.GetBaseAward, Close);
        CallEvery(FirstPulse, PulseGap, PlayAddCoinAction);
    }

    public static void PlayAddCoinAction() => BattleCenter.uiBattelPanel?.pkUIBtnCoin.PlayAddCoinAction();

    public void Close() => UIManager.Instance.RemoveUI(Node, true);

    protected override void OnDisable() => CancelCalls();

    // A cell to the pool, which hands out any other panel only once, while quick merges overlap.
    [Template(nameof(UILevelAward), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Panel<UILevelAward>(panel => [Rewards.CoinRewardItem.Build().Into(out panel.shower)], PanelMotion.None);
}
