/*
 * Adds a counter cell to its row for each kind of prop that has a template, and hands it that
 * kind's list. Cells arrive through a callback, so a release may come between request and arrival.
 * InitSceneProps does not remove earlier cells; Release does.
 */
namespace Veltrane.Game.Battle;

/// <summary>Holds the HUD's counter for each kind of prop in the level that has one.</summary>
public sealed class UIScenePropsManager : Component
{
    private readonly List<Node> _uiSceneProps = [];
    private int _timesReleased;

    public static Node Build() => Kit.Row().Named(nameof(UIScenePropsManager)).With(new UIScenePropsManager());

    public void InitSceneProps()
    {
        var askedAt = _timesReleased;
        foreach (var (kind, props) in ScenePropsManager.Instance.GetScenePropsTypeDic())
        {
            // The kind picks the template by name: one printed as Mermaid leads to
            // UIScenePropsMermaid.
            var name = $"UISceneProps{kind}";
            if (UIManager.IsExitAsset(name))
                UIManager.Instance.AddUI(
                    name,
                    Node,
                    UIBattelPanel.Instance.Node,
                    UiType.Cell,
                    (cell, _) => Adopt(cell, props)
                );
        }

        void Adopt(Node cell, List<ScenePropsBasic> props)
        {
            // If Release ran once since the request, askedAt is 0 and the count 1, so the late
            // cell is removed instead of joining the current ones.
            if (askedAt != _timesReleased)
            {
                UIManager.Instance.RemoveUI(cell);
                return;
            }
            _uiSceneProps.Add(cell);
            cell.Require<UIScenePropsBase>().Init([props]);
        }
    }

    public void Release()
    {
        _timesReleased++;
        _uiSceneProps.ForEach(cell => UIManager.Instance.RemoveUI(cell));
        _uiSceneProps.Clear();
    }
}
