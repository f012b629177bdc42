namespace Veltrane.Game.Battle;

/// <summary>Ends a level whose locks no card can open any more.</summary>
public sealed class UIStandOffPanel : UiWindow
{
    /// <summary>The panel while it is open.</summary>
    public static UIStandOffPanel? Instance { get; private set; }

    /// <param name="param">The keys of the title and of the explanation.</param>
    public override void OpenWindow(object?[] param)
    {
        if (param is not [string title, string content, ..])
            return;
        Instance = this;
        Part<Label>("Title").SetKey(title);
        Part<Label>("content").SetKey(content);
    }

    public void EndGameClick()
    {
        // A question about leaving may lie beneath, and would come back over a level that has ended.
        if (UIManager.Instance.CurTopUICount > 1)
            UIManager.Instance.RemvoeCurTopRootUI();
        else
            CloseUIWindow();
        BattleCenter.GameFailed(EEnd_type.settingExit);
    }

    protected override void OnDisable() => Instance = null;

    [Template(nameof(UIStandOffPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UIStandOffPanel>(
            "T-UNLOCK",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Icons/Lock", 130),
                    Kit.Body("UNLOCK").Part("content"),
                    Kit.Footer(Kit.Warning("END_LEVEL_BUTTON", panel.EndGameClick).Part("EndButton")),
                ],
            closable: false
        );
}
