/*
 * Shows the ladder's progress in the shop with either a watch button or a countdown in the same
 * place. Init chooses between them from the rest that is left, and runs again when a run ends.
 * While enabled, the component hears each watched step from the video system and has it paid with
 * its own bar. OnEnable only subscribes, so the first drawing depends on a call to Init.
 */
using static Veltrane.Game.Shop.MotivationalVideoSystem;

namespace Veltrane.Game.Shop;

/// <summary>The video ladder as a column of the shop. Unlike the window, it rests for a while after the fifth video.</summary>
public sealed class VideoItem : Component, IShopEntrance
{
    public const string TemplateName = "pkUiMotivationalVideoEnter";

    private const float Width = ShopColumn.Width;

    private Node adBtn = null!;
    private Node restBox = null!;
    private CountdownLabel endTime = null!;
    private ProgressBar jindutiao = null!;
    private Image rewardItem = null!;

    private static MotivationalVideoSystem Ladder => MotivationalVideoSystem.Instance;

    public void Init()
    {
        var isResting = RestLeft > TimeSpan.Zero;
        (adBtn.Active, restBox.Active) = (!isResting, isResting);
        // The label reads the time left through the function, and gets Init as its callback so
        // that the button can return after the rest.
        if (isResting)
            endTime.Run(() => RestLeft, Init);
        ShowProgress();
        // The picture at the bar's end is the item of step 5, whatever the current step is.
        if (RowOf(Steps) is { } last)
            ItemIcon.Show(rewardItem, last.itemId);
    }

    public void ViewADOver(int LastViewNum, int ViewNum)
    {
        // Payment has to come first: on step 5 it sets the end of the rest and resets the count to
        // 0. Init then finds the rest running and draws an empty bar.
        PayStep(ViewNum, jindutiao, ShowProgress);
        if (ViewNum >= Steps)
            Init();
    }

    protected override void OnEnable()
    {
        Ladder.ViewADOver += ViewADOver;
        this.Listen(EGameEvet.NewDay, ShowProgress);
    }

    protected override void OnDisable()
    {
        Ladder.ViewADOver -= ViewADOver;
        // Stops the countdown, which would otherwise still hold Init as its callback while the
        // column is hidden.
        endTime.Stop();
    }

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var item = new VideoItem();
        // Shared by the button and the countdown, which is why Init activates just one of them.
        const float buttonY = 59;
        return ShopColumn
            .Build(
                "VIDEO_LADDER_TITLE",
                Kit.Glow(250).At(0, 100),
                Kit.Picture("Icons/CoinsLarge", 160).At(-22, 110),
                Kit.Picture("StartGamePanel/VideoTicket", 110).At(62, 62).Pulsing(),
                Kit.Body("VIDEO_LADDER_TIP").Sized(Width - 44, 64).At(0, -30),
                Kit.Progress(Width - 90).At(-20, -106).Into(out item.jindutiao),
                Kit.Picture("Icons/Gift", 72).At(Width / 2 - 56, -102).Into(out item.rewardItem),
                Kit.Advert("START_RV_WATCH", () => Ladder.ADClick(), new Vector2(220, 76))
                    .Named("adBtn")
                    .At(Edge.Bottom, 0, buttonY)
                    .Into(out item.adBtn),
                Kit.Countdown().At(Edge.Bottom, 0, buttonY).Into(out item.restBox).Into(out item.endTime)
            )
            .With(item);
    }

    private void ShowProgress() => jindutiao.Show(MotivationalVideoData.Current.ViewNum, Steps);
}
