/*
 * Plays the card game of an opened star box and hands its rewards to the award window. OpenWindow
 * draws twelve rewards, and each card turned raises an event that OnOpenClick answers with the
 * next one; the first also runs Take, which records the box and owes the rewards. When the picks
 * are used up, a video may add one more. Otherwise OpenAllItem shows the remaining cards, and the
 * claim ends in Grant, which reports, opens the award window and closes this one.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Home;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Game.Map;

/// <summary>
/// An opened star box: twelve cards, of which the player turns as many as its level allows. The rewards are drawn in
/// advance, so the n-th card turned shows the n-th reward wherever it lies, and all are owed from the first card on.
/// </summary>
public sealed class MapStarBoxRewardPanel : UiWindow
{
    public const string NumberEffect = "EFF_UI_XingJiBaoXiang_Num";

    private const int CardCount = 12;
    private const int Coins = (int)commonRewardType.coin;
    private const float RevealSeconds = 2;

    /// <summary>Pool P has its guaranteed rewards in row P times this, with coins in hundreds.</summary>
    private const int Hundred = 100;

    /// <summary>
    /// Filled by Card in grid order, so a card's place here is the index that Init gives it and
    /// that its event sends back.
    /// </summary>
    private readonly List<StarBoxRewardItem> cards = [];
    private Label CountText = null!;
    private Node Btn = null!;
    private Node WatchBtn = null!;
    private List<FRewardPro> Infos = [];
    private OwedRewards? prize;

    /// <summary>The map prop that lay in the box and that the player lacked.</summary>
    private int? prop;
    /// <summary>
    /// The reward turned after the video, kept so that ReportItems can report it apart from the
    /// others.
    /// </summary>
    private FRewardPro? adRewardPro;
    private int boxLevel;
    /// <summary>
    /// The number of picks, which is also the number of entries of Infos that the player wins. A
    /// watched video raises it by one.
    /// </summary>
    private int MaxCount;
    /// <summary>
    /// Index in Infos of the next reward to show, whether the player turns the card or OpenAllItem
    /// does.
    /// </summary>
    private int _openCount;
    /// <summary>
    /// Set when the picks are used up and no video is on offer: the other cards then open by
    /// themselves, and a claim has nothing left to wait for.
    /// </summary>
    private bool isOpenAll;
    private bool iswacth;

    /// <param name="param">The box's row and its level.</param>
    public override void OpenWindow(object?[] param)
    {
        var row = (FBoxInfo)param[0]!;
        boxLevel = (int)param[1]!;
        (MaxCount, _openCount, prize, prop, adRewardPro) = (row.CardsAt(boxLevel), 0, null, null, null);
        DebugEx.Log("box level {0}  reward count {1}", boxLevel, MaxCount);
        isOpenAll = iswacth = Btn.Active = WatchBtn.Active = false;
        Infos = Draw(row.RewardId[boxLevel].rewardId);
        ShowPicksLeft();
        foreach (var (index, card) in cards.Index())
            card.Init(index, openCardActivity: false);
    }

    public void WacthBtnLogic() =>
        RewardedVideo.Watch(
            GameAdType.star_box,
            Node,
            () =>
            {
                (iswacth, Btn.Active, WatchBtn.Active) = (true, false, false);
                // Takes the first entry that was not yet won. After three picks that is Infos[3],
                // and MaxCount becomes 4, so exactly one more card can be turned.
                prize!.Add(RewardsOf(Infos[MaxCount++]));
                ShowPicksLeft();
            }
        );

    public void OnClaimClick()
    {
        // Clearing MpaStarBoxIsShow lets MapStarBoxPanel show its tip again for a later box below
        // the top level.
        PlayerDataEntity.Current.MpaStarBoxIsShow = Btn.Active = WatchBtn.Active = false;
        if (isOpenAll)
        {
            Grant();
            return;
        }
        // The player has turned down the video, so the other cards are still closed. They are
        // shown without the claim button, and the grant follows after RevealSeconds.
        OpenAllItem(showClaim: false);
        CallAfter(RevealSeconds, Grant);
    }

    /// <summary>Closes the box, and then shows its map prop.</summary>
    public void ShowGetCollect()
    {
        // Save is false because Take has credited the prop already; the queued window only shows
        // it.
        if (prop is { } found)
        {
            var queue = WindowsTaskManager.Instance;
            queue.InsertWindowInfo(
                queue.GetTaskInfo(
                    EWindowTaskType.ENormal,
                    QueueID.UICollectPropToCoin,
                    new CollectPropToCoin.Find(found, Save: false)
                )
            );
        }
        CloseUI();
    }

    public void CloseUI()
    {
        CloseUIWindow(isAnimator: false);
        MapLevelController.Instance.OpenNextStarBox();
    }

    protected override void OnEnable() => this.Listen(EGameEvet.OpenStarBoxItemReward, OnOpenClick);

    /// <summary>
    /// Drops the delayed reveal and grant if the window is disabled first.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(MapStarBoxRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<MapStarBoxRewardPanel>(
            panel =>
                [
                    Kit.Scenery("Kit/Lagoon"),
                    Kit.Twinkles(1200, 600),
                    Kit.Ribbon("STAR_BOX_TITLE", 620).At(0, 312),
                    Kit.Row(
                            Kit.Text("STAR_BOX_CARDS_NOW", TextLook.Outlined.Sized(32)),
                            Kit.Value("0", TextLook.Prize).Into(out panel.CountText)
                        )
                        .At(0, 218),
                    Kit.Grid(6, 22, Enumerable.Range(0, CardCount).Select(panel.Card)).Named("ItemNode").At(0, -34),
                    Kit.Row(
                            Kit.Advert("STAR_BOX_ONE_MORE", panel.WacthBtnLogic).Into(out panel.WatchBtn),
                            Kit.Primary("MAP_COLLECT", panel.OnClaimClick).Into(out panel.Btn)
                        )
                        .At(0, -308),
                ],
            PanelMotion.Fade
        );

    [Template(NumberEffect, PrefabType.Effect)]
    private static Node NumberSparkle() => Kit.SparkleBurst(70);

    /// <summary>
    /// Fills all twelve places, the guaranteed rewards first, so the first cards turned pay them;
    /// the rest are drawn at random from the pool. Pool 3 reads its guaranteed entries from row
    /// 300, and without such a row every place is random. Settle makes new entries, which leaves
    /// the table's own rows unchanged.
    /// </summary>
    private static List<FRewardPro> Draw(int pool)
    {
        var guaranteed = StarBoxRewardC.GetDataByID(pool * Hundred)?.RewardPro ?? [];
        return
        [
            .. Enumerable
                .Range(0, CardCount)
                .Select(i => i < guaranteed.Count ? Settle(guaranteed[i]) : StarBoxRewardC.GetRandReward(pool)),
        ];

        // In a guaranteed entry, count and pro are the bounds of the amount.
        static FRewardPro Settle(FRewardPro entry) =>
            new()
            {
                itemId = entry.itemId,
                pro = entry.pro,
                count = Rng.Range(entry.count, entry.pro) * (entry.itemId == Coins ? Hundred : 1),
            };
    }

    private Node Card(int index) =>
        StarBoxRewardItem.Build().Named($"StarBoxRewardItem{index}").Set<StarBoxRewardItem>(cards.Add);

    private void ShowPicksLeft() => CountText.Text = $"{MaxCount - _openCount}";

    private void OnOpenClick(object? sender, EventArgs? args)
    {
        // Ignores taps beyond the allowed picks, such as those made while the video is on offer.
        if (_openCount >= MaxCount || sender is not int index)
            return;

        // Before the first card shows anything, the box is recorded and all the picks are owed.
        prize ??= Take();
        var reward = Infos[_openCount++];
        // After the video one pick is left, so the card turned then is the one the video paid for.
        adRewardPro = iswacth ? reward : null;
        cards[index].OpenItem(reward, 0, 0);
        ShowPicksLeft();
        AudioManager.PlaySound("surprise_break");
        CountText.Node.PlayEffect(NumberEffect);
        if (_openCount < MaxCount)
            return;

        // The video is offered once per box. While the offer stands the other cards stay closed,
        // as they would give away what the next pick holds.
        if (!iswacth && AdsManager.IsNeedShow(GameAdType.star_box))
        {
            Btn.Active = WatchBtn.Active = true;
            return;
        }
        isOpenAll = true;
        CallAfter(RevealSeconds, () => OpenAllItem(showClaim: true));
    }

    private void OpenAllItem(bool showClaim)
    {
        // The unopened cards match the unused entries in number: after 4 of 12 cards, eight cards
        // take Infos[4] to Infos[11].
        foreach (var card in cards.Where(card => !card.GetIsOpen()))
            card.OpenItem(Infos[_openCount++], 0, 1);
        Btn.Active = showClaim;
    }

    /// <summary>
    /// Entries with a count of 0 are left out, so nothing is owed for them.
    /// </summary>
    private static IEnumerable<GeneralItemData> RewardsOf(params IEnumerable<FRewardPro> picks) =>
        picks.Where(pick => pick.count > 0).Select(pick => new GeneralItemData(pick.itemId, pick.count));

    /// <summary>Records the box as opened, credits its map prop if the player lacks it, and owes the cards to come.</summary>
    private OwedRewards Take()
    {
        var model = MapLevelController.Instance;
        model.TakeStarBox();
        if (boxLevel == FBoxInfo.TopLevel)
            GameActivitySystemManager.Report(PlayerDeed.StarBoxFinished);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte22, 0, 1);
        // Props are keyed by the box's place among the star boxes, counted from 1. A level that is
        // not in the list gives key 0, and without an entry for the key, or with a prop already
        // owned, prop stays null.
        if (
            StarboxcollectC.Infos.GetValueOrDefault(model.StarBoxId.IndexOf(MapDataEntity.Current.LevelID) + 1)
                is { item: var found }
            && !PlayerDataEntity.Current.TimeCoinCollectProps.Contains(found)
        )
        {
            prop = found;
            CollectPropToCoin.Credit(found);
        }
        return OwedRewards.Owe(RewardsOf(Infos[..MaxCount]));
    }

    private void Grant()
    {
        // Two cards with the same item become one row for the award window, while picks keeps one
        // entry per card for the event. The prize itself goes to that window with the rows and is
        // not settled here.
        var (picks, rewards) = (Infos[..MaxCount], GeneralItemData.Merge(prize!.Items));
        ReportItems(rewards);
        OpenPanelMangr.OpenUIGeneralAward(new RewardShow(prize) { Rows = rewards });
        TGATrackManager.AddKeyEvent(
            "mapstar_reward_get",
            "star_num",
            CurrentStarBox.Stars,
            "star_level",
            boxLevel + 1,
            "star_reward_num",
            MaxCount,
            "star_reward_type",
            string.Concat(picks.Select(pick => $"|{pick.itemId}"))
        );
        ShowGetCollect();
    }

    private void ReportItems(List<GeneralItemData> rewards)
    {
        TGATrackManager.AddCoinEvent("starbox", rewards.Find(reward => reward.Id == Coins)?.Num ?? 0);
        if (adRewardPro is { count: > 0 })
            TGATrackManager.ItemChangeDot(adRewardPro.itemId, adRewardPro.count, Item_position.stagebox_receive_ad);
        foreach (var reward in rewards)
        {
            // The merged total includes the card from the video, which has just been reported. Of
            // 500 coins with 200 from that card, 300 are reported here; if the video's card was
            // the only one with this item, nothing is.
            var picked = reward.Num - (reward.Id == adRewardPro?.itemId ? adRewardPro.count : 0);
            if (picked > 0)
                TGATrackManager.ItemChangeDot(reward.Id, picked, Item_position.stagebox_receive);
        }
    }
}
