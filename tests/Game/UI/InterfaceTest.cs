/*
 * Gives interface tests a started game and short ways to open, inspect and tap panels. A test
 * calls Start first, since the other helpers rely on the scene, tables and save that it sets up.
 * Register then changes how a name opens, Open brings up a panel and waits for it, and Tap sends
 * input through the simulated host.
 */
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Game.UI;

/// <summary>Base of tests that open real panels in the main scene, with tables and a new save but no lobby.</summary>
public abstract class InterfaceTest : WorldTest
{
    protected const string Quit = nameof(UIQuitGame);
    protected const string Download = nameof(DownLoadTipPanel);

    protected static UIManager Panels => UIManager.Instance;

    protected static WindowsTaskManager Queue => WindowsTaskManager.Instance;

    protected static Vector2 Centre => Screen.Size / 2;

    protected void Start()
    {
        MainScene.Spawn();
        new Node(nameof(Config)).Spawn().Add<Config>();
        // Taken from World at the time of the call, so a test may start a world with its own host
        // beforehand.
        var host = (HeadlessHost)World.Host;
        Assert.True(ContentLoader.LoadRegistries(host) && ContentLoader.LoadTables(host));
        SaveDataManager.Instance.Init();
    }

    /// <summary>Registers a shipped template under a name, ahead of any row that has the name already.</summary>
    protected static void Register(string name, string template, LoadType curtain = LoadType.None)
    {
        // A template without a row is used as the path itself, which lets a test register a panel
        // that cannot load.
        var path = UIDataGroup.ResolveData(template)?.PrefabPath ?? template;
        UIDataGroup.Instance!.All.Insert(
            0,
            new UIData
            {
                PrefabName = name,
                PrefabPath = path,
                Type = UiType.Top,
                MatchType = UIMatchType.Auto,
                LoadType = curtain,
            }
        );
        // The list was changed directly, so the lookups built from it have to be refreshed.
        UIDataGroup.Instance.RefreshListAndMap();
    }

    /// <summary>
    /// Half a second lets the opening finish before the panel is returned. A panel that did not
    /// come throws here instead of failing later as a null.
    /// </summary>
    protected T Open<T>(UiType layer = UiType.Top, params object?[] param)
        where T : UiWindow
    {
        Panels.AddUI(typeof(T).Name, UIMatchType.Auto, layer, OpenPanelMangr.LoadUiWindow, param);
        Run(0.5f);
        return World.Find<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} did not open.");
    }

    protected static bool IsOpen<T>()
        where T : class => World.Find<T>() != null;

    /// <summary>
    /// A popup hidden by another stays alive at scale 0, so being open is not enough to be in view.
    /// </summary>
    protected static bool IsInView(Component panel) => panel.IsLive && panel.Node.LocalScale.X > 0;

    protected void Tap(Node node)
    {
        // Taps the middle of the node as the interface camera shows it, then gives the input three
        // frames to take effect.
        Host.Input.Tap(UIManager.CameraUI.ScreenRectOf(node).Center);
        Step(3);
    }
}
