using Veltrane.Game.Home;

namespace Veltrane.Game.Rewards;

/// <summary>
/// The lives. While they are unlimited, the heart says so and the timer takes the count's place. With none it can't be
/// seen: coins pay for a level just as well, and an empty heart would say that the player can't go on.
/// </summary>
public sealed class pkUIBtnLife() : BalanceButton(commonRewardType.life)
{
    private const string Heart = "Icons/Heart";
    private const string EndlessHeart = "ItemIcon/iconItem_1016";
    private const float ShineSeconds = 1.5f;

    private readonly CanvasGroup visibility = new();
    private Label mShowTimerDown = null!;
    private Node shine = null!;

    private Image heartImage => Node.Child("Icon").Require<Image>();

    public static Node Build()
    {
        var lives = new pkUIBtnLife();
        return Kit.Pill(Heart, width: 150)
            .AddChildren(
                Kit.Value("", TextLook.Light).Sized(76, 36).Pin(Edge.Left, 58).Into(out lives.mShowTimerDown),
                Kit.Glow(110).At(Edge.Left, 28).Into(out lives.shine)
            )
            .With(lives.visibility, lives);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Shine, EGameEvet.getLifeAnim);
        this.Listen(ShowTimer, EGameEvet.RefreshUIByDataChange, EGameEvet.languageRefresh, EGameEvet.LifeReflash);
        shine.Active = false;
        ShowTimer();
        CallEvery(1, 1, ShowTimer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        CancelCalls();
    }

    private void Shine()
    {
        shine.Active = true;
        CallAfter(ShineSeconds, () => shine.Active = false);
    }

    private void ShowTimer()
    {
        var unlimited = PlayerLifeManager.isLoadingLimitLessLifeTime;
        visibility.Alpha = unlimited || PlayerItemManager.GetLifeCount() > 0 ? 1 : 0;
        heartImage.Show(unlimited ? EndlessHeart : Heart);
        (mShowTimerDown.Node.Active, Amount.Node.Active) = (unlimited, !unlimited);
        mShowTimerDown.Text = PlayerLifeManager.GetLifeTimerDownFomat();
    }
}
