/*
 * Switches the widget between waiting and due. RefreshUI is the hub: it reads the clock and the
 * player's data, sets which parts show, and during a wait starts a routine that calls it again at
 * the end. OnEnable does the first refresh and then ties the events to handlers that redraw, end
 * the wait early or play an effect.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>The widget on the home screen that counts down to the next gift of coins, and then opens it.</summary>
public sealed partial class UITimingCoin : BaseUI
{
    private const int MostPropWords = 20;
    private const float FirstWordAfter = 0.5f,
        WordGap = 1.9f,
        WordRiseSeconds = 8,
        WordFadesAfter = 6;

    private Routine? countdown;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public static void GetCoin()
    {
        if (TimingCoinSystem.IsDue)
            OpenPanelMangr.OpenUIWindow(nameof(UICollectCoin));
    }

    /// <summary>Hides all but the container, for the widget's first appearance.</summary>
    public void Yincang()
    {
        // RefreshUI sets these four parts again, so the next refresh ends this state.
        foreach (var part in (string[])["Coin", "CountDown", "TimeHalve", "VipTab"])
            UI[part].Active = false;
    }

    public void RefreshUI()
    {
        // Read once, so that the parts agree even if the wait runs out during the refresh.
        var isDue = TimingCoinSystem.IsDue;
        UITimingIconRefresh();
        elements.Node.Active = Player.TimeCoinCollectProps.Count > 0;
        UI["Coin"].Active = ItemMoveManager.Node.Active = isDue;
        UI["VipTab"].Active = isDue && TimedCoinGift.GetCointByTimingId((int)TimingCoinC.TimingId.Vip) > 0;
        UI["CountDown"].Active = !isDue;
        UI["TimeHalve"].Active = Player.IsTriggerTimingCoinTime;
        // Several events lead here, and without this stop each would leave one more countdown
        // running. A hidden widget starts none, as OnEnable refreshes again.
        countdown?.Stop();
        if (isDue)
            ItemMoveManager.Init(Player.TimeCoinCollectProps);
        else if (Node.ActiveInTree)
            countdown = StartRoutine(CountDown());
    }

    public void UITimingIconRefresh() => ShowContainer(MapCollection.HasFirstLook);

    /// <summary>A new chapter ends the wait, once the clock has been seen to ring.</summary>
    public void SwitchMapTimeToNow()
    {
        if (TimingCoinSystem.IsDue)
        {
            Player.CollectLastReward = true;
            return;
        }

        // The ring starts after one second and lasts one, so the wait ends at two seconds, just as
        // the clock comes to rest.
        CallAfter(1, () => Part<ClipPlayer>("CountDown").Play("Start"));
        CallAfter(
            2,
            () =>
            {
                Player.CollectLastReward = true;
                GetPropTimeToNow();
            }
        );
        if (!Player.CollectLastReward)
            ShowContainer(isFirstLook: false);
    }

    public void GetPropTimeToNow()
    {
        // A gift that is already due keeps its stored time.
        if (!TimingCoinSystem.IsDue)
            TimingCoinSystem.EndWait();
        RefreshUI();
    }

    public void reduceTime()
    {
        UI["TimeHalve"].Active = true;
        ArrivalPulse.Play(UI["AnimatorScale"], UI["TimeHalve"], 2);
    }

    public void FloatingWord(int baseAmount)
    {
        // Words of an earlier call are still rising, and a second set would overlap them.
        if (UI["guadian"].Children.Count > 0)
            return;

        FloatWord(0, StrUtil.GetText("CHAPTER_WORD"), baseAmount);
        // The filter runs after the cut to the newest twenty, so worthless props among them are
        // not replaced by older ones.
        var props = Player.TimeCoinCollectProps.TakeLast(MostPropWords).Where(id => TimedCoinGift.WorthOfProp(id) > 0);
        foreach (var (index, id) in props.Index())
            FloatWord(index + 1, MapCollection.NameOfProp(id), TimedCoinGift.WorthOfProp(id));
    }

    protected override void OnEnable()
    {
        // The static members of the clock do not touch Instance, so it is read here to have the
        // singleton there to hear of a gained perk.
        _ = TimingCoinSystem.Instance;
        RefreshUI();
        this.Listen(RefreshUI, EGameEvet.UITimingRefresh);
        this.Listen(SwitchMapTimeToNow, EGameEvet.UITimingForceRefresh);
        this.Listen(UITimingIconRefresh, EGameEvet.UITimingIconRefresh);
        this.Listen(GetPropTimeToNow, EGameEvet.UITimingByPropForceRefresh);
        this.Listen(reduceTime, EGameEvet.reduceTime);
        // The event has to carry an EventInt, or the cast or the read of Value throws.
        this.Listen(EGameEvet.UITimingByFloatingWord, (_, amount) => FloatingWord(((EventInt)amount!).Value));
    }

    /// <summary>A guide shuts pop-ups out, so this one waits until the home screen is idle.</summary>
    private void ExplainHalvedWait()
    {
        var isIdle = MapLevelController.OpenTouchEvent && UIManager.Instance.CurTopUICount == 0;
        if (Player.IsTriggerTimingCoinTime && isIdle)
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(EGuideID.CoinTimeTalent)
                ?.OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = Node, IsTargetFree = true });
    }

    private IEnumerable<Wait> CountDown()
    {
        while (!TimingCoinSystem.IsDue)
        {
            _CountDownTime.Text = TolvikTools.Format(TimingCoinSystem.TimeLeft);
            yield return Wait.Seconds(1);
            ExplainHalvedWait();
        }
        RefreshUI();
    }

    private void ShowContainer(bool isFirstLook)
    {
        Show("Image (3)", isFirstLook ? "Map/yugang_sj3" : "Map/shoujirongqi3", new(isFirstLook ? 11 : 0, 11, 0));
        Show("Image (4)", isFirstLook ? "Map/yugang_sj1" : "Map/shoujirongqi1", new(0, isFirstLook ? 69 : 65, 0));
        elements.Sprites = [Sprite.Named(isFirstLook ? "Map/E_XuLie_045" : "Map/E_XuLie_046")];

        void Show(string part, string sprite, Vector3 position)
        {
            // The sprite comes first, because the native size is taken from it.
            Part<Image>(part).Show(sprite);
            Part<Image>(part).SetNativeSize();
            UI[part].LocalPosition = position;
        }
    }

    private void FloatWord(int turn, string name, int count)
    {
        var word = WordItem.Build().Hidden();
        UI["guadian"].AddChildren(word);
        word.SetLayerDeep(Node.Layer);
        word.Position = UI["point1"].Position;
        word.Require<WordItem>().InitShow(name, count);
        // Turns 0, 1 and 2 start at 0.5, 2.4 and 4.3 seconds. A word begins to fade 6 seconds
        // after its start and is destroyed at 7, so it covers seven eighths of the 8-second rise.
        var start = FirstWordAfter + WordGap * turn;
        // The word may be gone when the delay ends, for instance with the widget, and is then left
        // alone.
        Tween.Delay(start, () => word.Alive()?.Active = true);
        word.MoveTo(UI["point"].Position, WordRiseSeconds).Eased(Ease.Linear).After(start);
        word.Require<CanvasGroup>().FadeTo(0, 1).After(start + WordFadesAfter).OnComplete(word.Destroy);
    }
}
