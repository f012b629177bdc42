/*
 * Tests what depends on the screen and its input: camera and canvas choice, window size, the
 * Escape key, the guide mask and text that follows the language, along with features that unlock
 * by level. Tests set the state through the host, the game state or the save, let frames run where
 * needed, and read the visible outcome. A different screen shape needs a new world before Start,
 * since the camera is set up there.
 */
namespace Veltrane.Tests.Game.UI;

public class ScreenTests : InterfaceTest
{
    /// <summary>
    /// Both wide shapes share one camera size and canvas, and 4:3 gets a larger size and the other
    /// canvas.
    /// </summary>
    [Isolated]
    [Case(1920, 1080, 4.4f, "HeightCanvas")]
    [Case(2400, 1080, 4.4f, "HeightCanvas")]
    [Case(1024, 768, 5.8f, "WidthCanvas")]
    public void The_screens_shape_picks_the_camera_size_and_the_canvas(int width, int height, float size, string canvas)
    {
        World.Start(
            new HeadlessHost { ScreenSize = new Vector2(width, height), ProfileFolder = World.Host.ProfileFolder }
        );
        Start();

        Assert.Equal(size, CameraManager.Instance.BattleCamera.Size);
        Assert.Equal(canvas, Open<UIQuitGame>().Node.Parent?.Name);
    }

    /// <summary>
    /// The base is 1366 by 768, and the screen grows from it to match the window. A 1366 by 600
    /// window in the lobby gives 768 * 1366 / 600, about 1748 wide. Narrow windows add height only
    /// down to a ratio of about 1.25 at login, hence 1093, and about 1.7 in the lobby, hence 804.
    /// In Operation the size stays put.
    /// </summary>
    [Isolated]
    [Case(EGameFsmState.Login, 1024, 768, 1366, 1024)]
    [Case(EGameFsmState.Login, 960, 1080, 1366, 1093)]
    [Case(EGameFsmState.LobbyFinish, 1366, 600, 1748, 768)]
    [Case(EGameFsmState.LobbyFinish, 1024, 768, 1366, 804)]
    [Case(EGameFsmState.Operation, 1366, 600, 1366, 768)]
    public void The_screen_follows_the_window_as_far_as_what_is_open_allows(
        EGameFsmState state,
        int windowWidth,
        int windowHeight,
        int width,
        int height
    )
    {
        Start();
        GameMain.CurGameFsmState = state;
        Host.WindowSize = new Vector2(windowWidth, windowHeight);
        Run(0.1f);

        Assert.Equal(new Vector2(width, height), Screen.Size);
    }

    [Isolated]
    public void Escape_offers_to_quit_only_on_the_idle_home_screen()
    {
        Start();
        InputController.Instance.Init();
        OpenPanelMangr.IsOpenMainPanel = true;
        Assert.False(EscapeOpensDialog());

        GameMain.CurGameFsmState = EGameFsmState.LobbyFinish;
        var popup = Open<DownLoadTipPanel>();
        Assert.False(EscapeOpensDialog());

        popup.CloseUIWindow(isAnimator: false);
        // A free ticket in hand makes the dialog show ToRetain in place of Content.
        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket, 1);
        Assert.True(EscapeOpensDialog());
        Assert.Equal(
            (true, false),
            (UIQuitGame.Instance!.UI["ToRetain"].Active, UIQuitGame.Instance.UI["Content"].Active)
        );

        // Reports whether the dialog is open at all, so a true result means something only if it
        // was closed before the key.
        bool EscapeOpensDialog()
        {
            Host.Input.TapKey(Key.Escape);
            Run(0.5f);
            return IsOpen<UIQuitGame>();
        }
    }

    [Isolated]
    public void The_guide_mask_lets_taps_through_its_hole_once_it_has_settled()
    {
        Start();
        var target = Panels.HeightCanvas.AddChild(() => Kit.Box(200, 100)).At(300, -100);
        // The hole takes 1.5 seconds to settle, so a tap at its centre is still caught after 1
        // second and passes after 2.
        var hole = TolvikTools.GuideMaskInfo(Panels.HeightCanvas, target, dailyTime: 1.5f);
        var middle = Centre + new Vector2(300, -100);
        Panels.AddUI(
            nameof(pkGuideMask),
            UIMatchType.Auto,
            UiType.Cell,
            (mask, param) => mask.Require<pkGuideMask>().Init(param),
            [hole]
        );

        Run(1);
        Assert.NotNull(HitTest.At(middle));
        Run(1);
        // The target is 200 by 100, yet the hole reaches 100 up from its centre, half the longer
        // side. A tap 99 away passes and one 101 away is caught.
        Assert.Null(HitTest.At(middle + new Vector2(0, 99)));
        Assert.NotNull(HitTest.At(middle + new Vector2(0, 101)));

        // Calling Init without a hole closes the mask again, and the same panel stays in use.
        World.Find<pkGuideMask>()!.Init();
        Assert.NotNull(HitTest.At(middle));
    }

    [Isolated]
    public void An_open_panel_follows_a_change_of_language()
    {
        Start();
        var title = Open<UIQuitGame>().Part<Label>("Title");
        Assert.Equal("Leaving?", title.Text);

        SetDataEntity.Current.SaveLanguage(SystemLanguage.French);
        // Saving the language alone is not relied on: this event makes open panels reload their
        // text, and the label is read without a frame in between.
        EventListenerManager.Trigger(EGameEvet.languageRefresh);
        Assert.Equal("Tu pars ?", title.Text);
    }

    [Isolated]
    public void A_feature_stays_open_once_its_level_was_reached()
    {
        Start();
        var rule = FunctionOpenC.GetDataByID((int)FunctionOpenID.Pass)!;
        bool IsOpenAt(int level, int threshold)
        {
            (MapDataEntity.Current.LevelID, rule.function_inf) = (level, threshold);
            return FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Pass);
        }

        // The tuple is evaluated from left to right. Level 9 must be asked first, because reaching
        // 10 opens the feature for good.
        Assert.Equal((false, true), (IsOpenAt(9, 10), IsOpenAt(10, 10)));
        SaveDataManager.Instance.SaveAllData();
        SaveDataManager.Instance.Init();
        // The threshold is now far above the level, so the answer can only come from the opening
        // kept in the save.
        Assert.True(IsOpenAt(10, 50));
    }
}
