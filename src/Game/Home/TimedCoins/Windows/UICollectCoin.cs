/*
 * Opens with the stored collection row, starts an endless loop of pictures, places the boxes along
 * the bar and counts the coins up to the gift's total. The running count is kept in tween, and a
 * new count ends the one before it. A watched video sets GetCoinDouble, after which the buttons
 * are placed again and the count goes on by the bonus. While clickBtn is set, neither the video
 * nor Leave does anything.
 */
namespace Veltrane.Game.Home;

/// <summary>Shows what the timed gift is worth and how near the next box is. The payment is in the Collect file.</summary>
public sealed partial class UICollectCoin : UiWindow
{
    /// <summary>
    /// Turns 0 to 6 show the names in order; from turn 7 they are shuffled.
    /// </summary>
    private const int LastOrderedTurn = 6;
    private const float CountSeconds = 1.5f;
    private const float ButtonY = -234;

    private FMapCollectData collection = null!;
    private Tween? tween;

    /// <summary>A collection is under way.</summary>
    private bool clickBtn;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private static bool OffersVideo => Player.GetCoinDouble == 0 && AdsManager.IsNeedShow(GameAdType.story_collect);

    /// <summary>
    /// The cast comes before the division, so 3 of 12 gives 0.25 and not 0.
    /// </summary>
    private float BoxShare => (float)Player.BoxColloctCount / collection.collectNum;

    public override void OpenWindow(object?[] param)
    {
        (collection, clickBtn) = (MapCollection.Row, false);
        ShowContainer();
        StopRoutines();
        StartRoutine(CycleElements());
        ShowBoxes();
        PlaceButtons();
        ShowAmount(TimedCoinGift.Current);
    }

    public void WatchBtn()
    {
        if (!clickBtn && OffersVideo)
            RewardedVideo.Watch(GameAdType.story_collect, Node, AddVideoBonus);
    }

    /// <summary>Whatever lay over the window has stopped the pictures and the count.</summary>
    public override void PassiveOpenPanelOver()
    {
        StopRoutines();
        StartRoutine(CycleElements());
        // Equal ends make RewardCountChange stop the running count and write the total at once,
        // without sound or movement.
        var coins = TimedCoinGift.Current.Total;
        RewardCountChange(coins, coins);
    }

    protected override void OnDisable() => tween?.Kill();

    private static void Explain() => OpenPanelMangr.OpenUIWindow(nameof(UIFirstStoryGuide));

    private void Leave()
    {
        if (!clickBtn)
            CloseUIWindow();
    }

    private void AddVideoBonus()
    {
        Player.GetCoinDouble = 1;
        PlaceButtons();
        var gift = TimedCoinGift.Current;
        // The count starts from the total without the bonus: with a total of 300 and a bonus of
        // 100 it runs from 200 to 300.
        RewardCountChange(gift.Total - gift.VideoBonus, gift.Total);
        TGATrackManager.AddCoinEvent("timecoin_rv", gift.VideoBonus);
    }

    private void ShowContainer()
    {
        var isFirst = MapCollection.HasFirstLook;
        Part<Image>("Element").Show(isFirst ? "UIMapCollect/yugang_sj" : "UIMapCollect/shoujirongqi");
        Part<Image>("Element").SetNativeSize();
        UI["Element"].LocalPosition = new Vector3(isFirst ? -179 : -237, 27, 0);
        UI["point"].LocalPosition = isFirst ? Vector3.Zero : new Vector3(19, -15, 0);
    }

    /// <summary>First the collection's pictures pass in their order, then at random.</summary>
    private IEnumerable<Wait> CycleElements()
    {
        for (var index = 0; ; index++)
        {
            // Each ordered turn begins one name later, so turn 2 starts with the third name. Zip
            // ends at the shorter list, so images beyond the remaining names keep their last
            // picture.
            var names = collection.CollectIcon.Skip(index <= LastOrderedTurn ? index : 0).ToList();
            if (index > LastOrderedTurn)
                Rng.Shuffle(names);
            foreach (var (image, name) in elementIamge.Zip(names))
                image.Show($"{ItemIcon.Atlas}/{name.Value}");
            yield return Wait.Seconds(1);
            foreach (var image in elementIamge)
                Tween.Sequence().Then(image.FadeTo(0, 0.5f)).Wait(0.2f).Then(image.FadeTo(1, 0.5f));
            // Fading out takes 0.5 s and the pause 0.2 s, so after these 0.7 s the next turn swaps
            // the pictures while they are invisible. Its one-second wait then covers the fade back
            // in.
            yield return Wait.Seconds(0.7f);
        }
    }

    private void ShowBoxes()
    {
        boxSlider.Value = BoxShare;
        foreach (var box in Milestones)
        {
            ShowLid(box);
            // The middle of the bar is 0, so a box at half of collectNum stands at 0 and one at
            // the full number at half of BarWidth.
            UI[box.Part].LocalPosition = new Vector3(
                BarWidth * ((float)box.Count / collection.collectNum - 0.5f),
                10,
                0
            );
        }
    }

    private void ShowLid(Milestone box) =>
        Part<Image>(box.Part).Show($"Chests/{box.Art}{(Player.BoxColloctCount >= box.Count ? "opened" : "closed")}");

    private void PlaceButtons()
    {
        // The one result decides both the video button and the place of Collect, which moves to
        // the middle when it stands alone.
        var offersVideo = UI["Watch"].Active = OffersVideo;
        UI["Watch"].LocalPosition = new Vector3(-206, ButtonY, 0);
        (UI["Collect"].Active, UI["Collect"].LocalPosition) = (true, new Vector3(offersVideo ? 202 : 0, ButtonY, 0));
    }

    /// <summary>
    /// With extras the count has two legs. A base of 100, no video, props of 20, extras of 30 and a
    /// total of 180 run from 100 to 150, then from 150 to 180.
    /// </summary>
    private void ShowAmount(TimedCoinGift gift)
    {
        var hasExtras = UI["up"].Active = gift.Extras != 0;
        Part<Image>("tiaofu").Show(hasExtras ? "UIMapCollect/sidai_coin_sj_2" : "UIMapCollect/sidai_coin_sj_1");
        var start = gift.Base + gift.VideoBonus;
        var beforePerk = start + gift.Props + gift.Extras;
        if (hasExtras)
            RewardCountChange(start, beforePerk, () => RewardCountChange(beforePerk, gift.Total));
        else
            RewardCountChange(start, gift.Total);
        if (gift.HasPerk)
            CallAfter(0.8f, () => ArrivalPulse.Play(UI["tiaofu"], UI["firstCountShow"], 3));
    }

    private void RewardCountChange(int from, int to, Action? then = null)
    {
        // The old count must end first, or it would go on writing its own numbers into the same
        // label. With equal ends the method returns before a tween exists, so then is not called.
        tween?.Kill();
        Write(from);
        if (from == to)
            return;

        AudioManager.PlaySound("effect_coin_increase");
        Part<ParticleEmitter>("cion").Play();
        tween = Tween.Count(from, to, CountSeconds, Write).OnComplete(then);

        void Write(int coins) => Part<Label>("firstCountShow").Text = $"x{Kit.Grouped(coins)}";
    }
}
