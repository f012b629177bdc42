/*
 * Plays the opening of a bought star chest and sees that its rewards are paid. OpenWindow starts a
 * chain of delayed calls: the chest hops and opens, Deal lays out up to three cards, and
 * ShowButtons offers the claim button or first leads to a fourth card. The claim button only
 * closes the window; payment happens in Settle, when the panel's node is removed. rewardDatas
 * holds what is shown, and mItems the cards that have been dealt.
 */
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;
using static Veltrane.Game.Core.commonRewardType;

namespace Veltrane.Game.Home;

/// <summary>The star chest as it opens and deals three reward cards, and a fourth to a VIP.</summary>
public sealed class pkUINewStarBoxPanel : UiWindow<OwedRewards>
{
    private const int UsualCards = PlayerStarManager.UsualCards;
    /// <summary>
    /// Seconds, each counted from the step before. The chest opens at 3.3 and the cards are dealt
    /// at 3.5; the buttons come at 5.5, and a fourth card at 6.5.
    /// </summary>
    private const float DealAfter = 3.5f,
        ButtonsAfter = 2,
        VipCardAfter = 1,
        MoveSeconds = 1;
    private const float itemY = 250;
    private const float CardPitch = 195;

    private readonly List<pkUINewStarCardReward> mItems = [];
    private List<CommonRewardData> rewardDatas = [];

    private Node mContent = null!,
        okBtn = null!,
        boxShine = null!;
    private VipTip VipTip = null!;
    private BoxController boxController = null!;

    protected override void OpenWindow(OwedRewards cards)
    {
        rewardDatas = [.. cards.Items.Select(card => new CommonRewardData((commonRewardType)card.Id, card.Num))];
        mItems.Clear();
        // Hidden until their step comes, so that the player cannot claim before the cards are out.
        okBtn.Active = boxShine.Active = VipTip.Node.Active = false;
        boxController.ChangeCondition(EBoxCondition.jump);
        CallAfter(BoxController.JumpSeconds, () => boxController.ChangeCondition(EBoxCondition.Open));
        CallAfter(DealAfter, Deal);
        // The stars are spent, so the rewards are paid however the panel goes.
        Node.Require<UiObject>().Removed += () => Settle(cards);
    }

    /// <summary>
    /// Pays nothing itself. It counts the daily task and sends a coin flying to the home screen's
    /// counter; closing the window is what leads to Settle.
    /// </summary>
    public void ClaimClick()
    {
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte11, 0, 1);
        if (rewardDatas.Exists(reward => reward.rewardType == coin))
        {
            Vector3[] path = [Vector3.Zero, pkUIHomePanel.GetCoinPosUIPos().WithZ()];
            OpenPanelMangr.OpenUIResMoveEffectPanel(coin, 1, path, PathShape.Linear);
        }
        // The cards were added through UIManager one by one, so they are removed the same way
        // before the window closes.
        mItems.ForEach(card => UIManager.Instance.RemoveUI(card.Node));
        CloseUIWindow(isAnimator: false);
    }

    private static void Report(GeneralItemData reward)
    {
        var (item, count) = ((commonRewardType)reward.Id, reward.Num);
        if (item == coin)
            TGATrackManager.AddCoinEvent("star", count);
        if (item == life)
        {
            EventListenerManager.Trigger(EGameEvet.getLifeAnim);
            TGATrackManager.AddLiveEvent("star", count);
        }

        TGATrackManager.TGATrackEvent(ETGAEvent.star_reward_get, new() { ["star_reward"] = ReportLabel(item, count) });
    }

    /// <summary>
    /// The first match wins, so the amounts in the top arm decide before the item is looked at.
    /// 1500 coins give "1500coins", life gives "energy_one" for other counts, and a pair not listed
    /// gives an empty label.
    /// </summary>
    private static string ReportLabel(commonRewardType item, int count) =>
        (item, count) switch
        {
            (_, 1000 or 1500 or 2000) => $"{count}coins",
            (goBackItem, 3) => "return_three",
            (life, _) => "energy_one",
            (addCardItem, 1) => "add_one",
            (addCardItem, 2) => "add_two",
            (masterCard, 1) => "wild_one",
            (masterCard, 2) => "wild_two",
            _ => "",
        };

    private void Settle(OwedRewards cards)
    {
        // The panel may go before its steps have run, and a late Deal or ShowButtons would then
        // work on a removed node.
        CancelCalls();
        foreach (var card in cards.Items)
        {
            Report(card);
            cards.Settle(card);
        }
    }

    private void Deal()
    {
        boxShine.Active = true;
        AudioManager.PlaySound("starRewardshow");
        // A chest may hold fewer than three rewards; two are then dealt as a centred pair.
        var count = Math.Min(UsualCards, rewardDatas.Count);
        for (var index = 0; index < count; index++)
            DealCard(index, count);
        CallAfter(ButtonsAfter, ShowButtons);
    }

    private void ShowButtons()
    {
        // A fourth reward exists only if the draw allowed for it, so the number of rewards tells
        // whether to show the VIP step. Without one, the claim button appears at once.
        VipTip.Node.Active = rewardDatas.Count > UsualCards;
        if (VipTip.Node.Active)
            CallAfter(VipCardAfter, DealVipCard);
        else
            okBtn.Active = true;
    }

    private void DealVipCard()
    {
        VipTip.StopHuangDong();
        okBtn.Active = true;
        AudioManager.PlaySound("starRewardshow");
        TGATrackManager.AddKeyEvent("star_vip", "vip_star", (int)rewardDatas[UsualCards].rewardType);
        // The dealt cards move to their places in a row of four before the new one is added, so
        // this loop handles only the earlier cards.
        foreach (var (index, card) in mItems.Index())
            MoveToPlace(card, index, rewardDatas.Count);
        DealCard(UsualCards, rewardDatas.Count);
    }

    private void DealCard(int index, int count)
    {
        var reward = rewardDatas[index];
        // The card is set up in the callback, because its node exists only once UIManager has made
        // it.
        UIManager.Instance.AddUI(
            nameof(pkUINewStarCardReward),
            mContent,
            Node,
            UiType.Cell,
            (node, _) =>
            {
                var card = node.Require<pkUINewStarCardReward>();
                mItems.Add(card);
                card.Init(reward);
                card.ToFront();
                // A tween still running on the node would pull against the start position and
                // scale set next.
                node.KillTweens();
                (node.LocalPosition, node.LocalScale) = (Vector3.Zero, new Vector3(0.2f));
                // Full size is reached in half a second, halfway through the move.
                node.ScaleTo(1, MoveSeconds / 2);
                MoveToPlace(card, index, count).OnComplete(card.Shine);
            }
        );
    }

    /// <summary>
    /// Centres the row on x = 0. Three cards stand at -195, 0 and 195, four at -292.5, -97.5, 97.5
    /// and 292.5. Dividing by 2f keeps the half step that an even count needs.
    /// </summary>
    private static Tween MoveToPlace(pkUINewStarCardReward card, int index, int count) =>
        card.Node.MoveLocalTo(new Vector3((index - (count - 1) / 2f) * CardPitch, itemY, 0), MoveSeconds);

    /// <summary>
    /// The card holder and the chest share the position (0, -130), so cards that start at zero seem
    /// to come out of the chest before they rise by itemY.
    /// </summary>
    [Template(nameof(pkUINewStarBoxPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUINewStarBoxPanel>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Twinkles(900, 460).Into(out panel.boxShine),
                    BoxController.Build(250).At(0, -130).Into(out panel.boxController),
                    Kit.Ribbon("STAR_CHEST", 560, Tone.Purple).At(0, 304),
                    new Node("Cards").At(0, -130).Into(out panel.mContent),
                    new VipTip(EBenifitType.EBenifit2).Build(100).At(292, -60).Into(out panel.VipTip),
                    Kit.Primary("REWARD_CLAIM", panel.ClaimClick, Kit.BigButton).At(0, -306).Into(out panel.okBtn)
                ),
            ]
        );
}
