/*
 * Moves a closed chest from one marker to another, offers the button that opens it, and a second
 * after the tap passes the rewards on to the general reward window. Between the tap and that
 * moment the rewards are held in contents as an owed sum. If the window is removed in this time,
 * the Removed handler settles them, so an interrupted opening does not lose them.
 */
namespace Veltrane.Game.Home;

/// <summary>The box at the end of the collection bar. A tap opens it, and the reward window pays what it holds.</summary>
public sealed class UIGetColloctBoxReward : UiWindow
{
    private const float MoveSeconds = 0.8f;

    private List<GeneralItemData> BoxRewardList = [];
    /// <summary>
    /// Set from the tap until Show hands it on; null means that this window has nothing left to
    /// settle.
    /// </summary>
    private OwedRewards? contents;
    private ClipPlayer box = null!;

    public override void OpenWindow(object?[] param)
    {
        // The first parameter must be a list of rewards. It is copied, so later changes to the
        // caller's list do not alter what the box holds.
        BoxRewardList = [.. (List<GeneralItemData>)param[0]!];
        // The button stays hidden until the chest has arrived, 0.3 + 0.8 = 1.1 seconds later, so
        // the box cannot be opened on its way.
        UI["Close"].Active = false;
        box.Play("Box_Still");
        (box.Node.LocalPosition, box.Node.LocalScale) = (UI["sign5"].LocalPosition, new Vector3(0.7f));
        box.Node.ScaleTo(1, MoveSeconds).After(0.3f);
        box.Node.MoveLocalTo(UI["sign6"].LocalPosition, MoveSeconds)
            .After(0.3f)
            .OnComplete(() =>
            {
                box.Play("Box_Idle");
                UI["Close"].Active = true;
            });
    }

    public void CollcetBtn()
    {
        // Hidden before anything else, so that a second tap cannot owe the same rewards twice.
        UI["Close"].Active = false;
        AudioManager.PlaySound("starRewardshow");
        box.Play("Box_Open");
        // The bar is emptied only now, so that a box left unopened is offered again.
        PlayerDataEntity.Current.BoxColloctCount = 0;
        contents = OwedRewards.Owe(BoxRewardList);
        Node.Require<UiObject>().Removed += () => contents?.Settle();
        CallAfter(1, Show);
    }

    /// <summary>
    /// Contents is emptied before the window closes, so that the Removed handler finds null and
    /// does not settle what the reward window now receives.
    /// </summary>
    private void Show()
    {
        (var prize, contents) = (contents!, null);
        foreach (var reward in BoxRewardList)
        {
            // Coins are reported twice, as a coin event with their source and, like the other
            // rewards, as an item change.
            if (reward.Id == (int)commonRewardType.coin)
                TGATrackManager.AddCoinEvent(UICollectCoin.CoinSource, reward.Num);
            TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.timecoin_level);
        }
        CloseUIWindow(isAnimator: false);
        OpenPanelMangr.OpenUIGeneralAward(prize);
    }

    [Template(nameof(UIGetColloctBoxReward), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Panel<UIGetColloctBoxReward>(
            panel =>
                [
                    Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                    Kit.Twinkles(700, 400),
                    Kit.Ribbon("TIMED_COINS_BOX_TITLE", 640, Tone.Gold).At(0, 268),
                    new Node().At(320, -140).Part("sign5"),
                    new Node().Part("sign6"),
                    ChestArt
                        .Build("box3", 300)
                        .With(
                            panel.box = new ClipPlayer(
                                ChestArt.Still("Box_Still"),
                                ChestArt.Eager("Box_Idle"),
                                ChestArt.Opening("Box_Open")
                            )
                        ),
                    Kit.Primary("TIMED_COINS_OPEN", panel.CollcetBtn, Kit.BigButton).At(0, -250).Part("Close"),
                ],
            PanelMotion.Fade
        );
}
