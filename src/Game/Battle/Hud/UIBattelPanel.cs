namespace Veltrane.Game.Battle.Hud;

/// <summary>The level's HUD.</summary>
// Pending: HUD
public sealed class UIBattelPanel : Component
{
    public static int StarCount { get; set; }

    public int maxBranch { get; set; }

    public Component? m_BtSkillJoker { get; set; }

    public Node? CollectCardIcon { get; set; }

    public Node? PassBgPoint { get; set; }

    public static Vector2 GetCoinPosUIPos() => default;

    public static Vector2 GetCoinPosUIPosa() => default;

    public Node CoinBtnTrans => Node;

    public static Vector3 GetCombCardPos(int index) => default;

    public static void CheckInitComb() { }

    public void Init() { }

    public void BattleOver() { }

    public void ShowWinEffect(float seconds) { }

    public void SetStageSimuText(string content) { }

    public void PlayStarSliderAnim() { }

    public Vector3 GetstarSliderBattlePos() => new(0, 4, 0);

    [Template("pkUIFightPanel", PrefabType.UI, UiType = UiType.Full)]
    private static Node Build() => new Node().Stretch().With(new Canvas(), new UIBattelPanel());
}
