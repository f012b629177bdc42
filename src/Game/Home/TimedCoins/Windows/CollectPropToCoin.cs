/*
 * Shows a collected prop and its worth, then sends a second copy of the icon along a bent path to
 * the widget on the home panel. OpenWindow sets up the still view, CloseBtn swaps it for the
 * flying copy and credits the prop if asked to, and Land raises the event on which the widget ends
 * its wait. Credit is static and needs no open window.
 */
namespace Veltrane.Game.Home;

/// <summary>Announces a map prop, then flies it into the timed-coin widget, whose gifts it raises from now on.</summary>
public sealed class CollectPropToCoin : UiWindow<CollectPropToCoin.Find>
{
    private const float FlightSeconds = 1.5f;
    private const float IconSize = 190;

    /// <summary>
    /// At half the time only a quarter of the path is covered, so the prop sets off slowly and
    /// speeds up.
    /// </summary>
    private static readonly Curve ChangeScale = new((0, 0), (0.5f, 0.25f), (1, 1));

    private int itemId;
    private bool save;

    /// <param name="Save">Whether the prop is yet to be credited.</param>
    /// <param name="Gone">Runs when the window has gone, also if a guide took it away.</param>
    public sealed record Find(int ItemId, bool Save = true, Action? Gone = null);

    protected override void OpenWindow(Find find)
    {
        (itemId, save, var gone) = find;
        Node.Require<UiObject>().Removed += gone;
        ShowFlight(false);
        // A flight leaves this node at the widget, turned and shrunk, so it is reset before it can
        // be shown again.
        UI["MoveItem"].ResetLocal();
        ItemIcon.Show(Part<Image>("Icon"), itemId);
        ItemIcon.Show(Part<Image>("MoveItem"), itemId);
        Part<Label>("name").Text = MapCollection.NameOfProp(itemId);
        Part<Label>("worth").Text = $"+{Kit.Grouped(ConstConfig.mData.newplant)}";
        AudioManager.PlaySound("rewardShown");
    }

    public void CloseBtn()
    {
        ShowFlight(true);
        Fly(UI["MoveItem"], pkUIHomePanel.UITimingCoinEndPos.Position).OnComplete(Land);
        // Credited at the start of the flight, so the prop counts by the time Land refreshes the
        // widget, and is kept if the window goes early.
        if (save)
            Credit(itemId);
    }

    public static void Credit(int prop)
    {
        PlayerItemManager.SetChangeItemCount(prop, 1);
        TGATrackManager.ItemChangeDot(prop, 1, Item_position.cdCoinGetItem);
        var player = PlayerDataEntity.Current;
        // Union keeps an id once and in its old place: [3, 5] with 3 stays [3, 5]. A repeated prop
        // therefore raises its item count but does not become the newest.
        player.TimeCoinCollectProps = [.. player.TimeCoinCollectProps.Union([prop])];
    }

    private static Tween Fly(Node prop, Vector3 end)
    {
        var start = prop.Position;
        // The bend lies above the start whether the target is higher or lower: from (0, 0) to
        // (400, -300) it is (200, 180).
        var middle = start + new Vector3((end.X - start.X) * 0.5f, Math.Abs(end.Y - start.Y) * 0.6f, 0);
        prop.RotateTo(new Vector3(0, 0, 60), FlightSeconds);
        // Starts at 0.9 seconds and takes 0.6, so the shrinking ends with the flight.
        prop.ScaleTo(0.3f, 0.6f).After(0.9f);
        return prop.MoveAlong([middle, end with { Z = start.Z }], FlightSeconds).Eased(ChangeScale);
    }

    private void ShowFlight(bool isFlying) =>
        (UI["pkUICommonBG"].Active, UI["parent"].Active, UI["MoveItem"].Active) = (!isFlying, !isFlying, isFlying);

    private void Land()
    {
        AudioManager.PlaySound("effect_ui_reward");
        EventListenerManager.Trigger(EGameEvet.UITimingByPropForceRefresh, null, new EventInt(itemId));
        CloseUIWindow(isAnimator: false);
    }

    [Template("UICollectPropToCoin", PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<CollectPropToCoin>(
            panel =>
                [
                    Kit.HitArea().Stretch(),
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)).Part("pkUICommonBG"),
                    new Node(
                        "",
                        Kit.Rays(440),
                        Kit.Ribbon("MAP_PROP_TITLE", 600, Tone.Green).At(0, 268),
                        Kit.Value("", TextLook.Prize.Sized(48)).Sized(700, 64).At(0, 150).Part("name"),
                        Kit.Picture("Icons/Gift", IconSize).Pulsing().Part("Icon"),
                        Kit.Twinkles(260, 240),
                        Kit.Row(6, Kit.Picture("Icons/Coin", 44), Kit.Value("", TextLook.Prize.Sized(38)).Part("worth"))
                            .At(0, -136),
                        Kit.Text("MAP_PROP_INFO", TextLook.Light).Sized(900, 40).At(0, -190),
                        Kit.Primary("TIMED_COINS_COLLECT", panel.CloseBtn, Kit.BigButton).At(0, -285)
                    ).Part("parent"),
                    Kit.Picture("Icons/Gift", IconSize).Part("MoveItem"),
                ],
            PanelMotion.Fade
        );
}
