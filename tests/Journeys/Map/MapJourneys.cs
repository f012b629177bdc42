/*
 * Checks how the level map reacts to input and events that arrive at awkward moments: Escape,
 * locked levels, a redraw in mid-walk, a change of chapter, scrolling. The player acts through
 * taps and keys, while some journeys fire game events directly to hit a state that taps cannot
 * time. Where nothing should happen, the journey first waits long enough for the unwanted panel to
 * have appeared.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Map;

public sealed class MapJourneys
{
    [Journey]
    public void Escape_offers_to_quit_only_on_the_idle_map(Player player)
    {
        player.GivePast(5);
        player.WaitFor<MapLoadingPanel>();
        // This press falls while the map is still loading and must be ignored. The same key on the
        // idle map, just below, does open the quit window.
        player.PressEscape();
        player.DropPopups();
        Assert.False(player.IsActive<UIQuitGame>());

        player.PressEscape();
        player.WaitFor<UIQuitGame>();
        player.Tap("Stay");
        player.WaitUntilGone<UIQuitGame>();

        player.TapLevel(5);
        player.WaitFor<LevelStartPanel>();
        player.PressEscape();
        player.Wait(1);
        Assert.False(player.IsActive<UIQuitGame>());
    }

    [Journey]
    public void A_locked_level_shows_its_tip_for_two_seconds(Player player)
    {
        player.GoHome(level: 3);

        player.TapLevel(5);
        // The looks at 1.8 and 2.2 seconds bracket the two seconds that the tip should last.
        player.Wait(1.8f);
        Assert.True(player.Sees("before this one"));
        player.Wait(0.4f);

        Assert.False(player.Sees("before this one") || player.IsActive<LevelStartPanel>());
    }

    [Journey]
    public void A_map_that_is_redrawn_as_the_marker_sets_off_leads_on(Player player)
    {
        player.GoHome(level: 13);
        player.WinNextLevel();
        player.LeaveResult();
        // While the stars are counted the map is masked too, but then the queue waits.
        player.WaitUntil(() =>
            MapPanel.Instance is { IsLive: true, IsMasked: true } && WindowsTaskManager.Instance._isOpenTask
        );
        EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);

        // Both outcomes are fine: the walk survives the redraw and opens the panel, or the play
        // button still does. The journey fails only if neither leads on.
        if (!player.TryWaitUntil(player.IsActive<LevelStartPanel>, seconds: 5))
            player.Tap(World.Find<pkUIBtnNextLevel>()!);
        player.WaitFor<LevelStartPanel>();
    }

    [Journey]
    public void A_chapter_left_while_the_marker_jumps_offers_none_of_its_levels(Player player)
    {
        player.GoHome(level: 131);
        var signboard = player.Map.Content.FindDeep("previousChapter")!;
        player.ScrollMapTo(signboard);
        player.Tap(player.LevelNode(129).Node);
        // The signboard has to take the tap while the marker is still on its way to 129, so a
        // missed tap fails here instead of weakening the check below.
        Assert.True(player.TryTap(signboard));
        player.WaitUntil(() => MapLevelController.Instance.showInfo!.chapter == 1);
        player.Wait(3);

        Assert.False(player.IsActive<LevelStartPanel>());
    }

    [Journey]
    public void The_map_scrolls_by_drag_wheel_and_keys_and_an_arrow_leads_back(Player player)
    {
        player.GoHome(level: 2);
        var start = Scrolled();

        player.Drag(new(900, 200), new(500, 200));
        player.Wait(2);
        var dragged = Scrolled();
        player.Scroll(Screen.Size / 2, -3);
        player.Wait(1);
        var wheeled = Scrolled();
        player.Host.Input.PressKey(Key.Right);
        player.Wait(0.5f);
        player.Host.Input.ReleaseKey(Key.Right);
        // Each way of scrolling must add to the one before. The drag covers 400 units, of which
        // more than 350 must arrive; the wheel and the key must each add over 300.
        Assert.True(dragged > start + 350 && wheeled > dragged + 300 && Scrolled() > wheeled + 300);

        player.Tap("leftTip");
        player.Wait(2.5f);
        Assert.Equal(start, Scrolled(), 0.1f);
        Assert.False(player.CanTap("leftTip"));

        // The absolute value lets distance from the start grow, whichever sign the content's
        // offset has.
        float Scrolled() => Math.Abs(player.Map.Content.LocalPosition.X);
    }

    [Journey]
    public void A_perk_panel_closing_does_not_skip_an_unwon_level(Player player)
    {
        player.GoHome(level: 3);

        // Raises the event by hand while level 3 is unwon; the saved level must not move on to 4.
        EventListenerManager.Trigger(EGameEvet.OpenNextMapIndex, false);
        player.Wait(2);

        Assert.Equal(3, MapDataEntity.Current.LevelID);
    }
}
