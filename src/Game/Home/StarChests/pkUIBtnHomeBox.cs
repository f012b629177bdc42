/*
 * Shows on the home screen how many stars the player has towards the next chest, and opens the
 * chest when there are enough. ReflashData redraws everything from PlayerStarManager, on enabling
 * and on star or data events. BtnClick either opens a full chest or toggles a hint bubble, and
 * uses the component's delayed calls both to hide the bubble and to hold off further taps.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Home;

/// <summary>The chest on the home screen, which fills with stars and opens when it is full.</summary>
public sealed class pkUIBtnHomeBox : Component
{
    private const float ToastSeconds = 1;

    /// <summary>Over the other entrances, and under every pop-up.</summary>
    private const int ToastOrder = 1;

    private Label text_Progress = null!;
    private ProgressBar mProgress = null!;
    private BoxController boxController = null!;
    private Node toastPanel2 = null!,
        backImage = null!;

    private static bool IsFull => PlayerStarManager.Stars >= PlayerStarManager.Required;

    /// <summary>
    /// The bubble sits beside the tappable face and not in it, with a canvas of its own so that its
    /// sorting order can differ from that of the entrance.
    /// </summary>
    public static Node Build()
    {
        var (chest, size) = (new pkUIBtnHomeBox(), HomeEntrance.Size);
        var face = Kit.Box(
            size.X,
            size.Y,
            Kit.Rays(180).At(0, 18).Into(out chest.backImage),
            BoxController.Build(84).At(0, 22).Into(out chest.boxController),
            Kit.Progress(98, Tone.Gold, 24).At(6, -15).Into(out chest.mProgress),
            Kit.Picture("Icons/Star", 32).At(-42, -14),
            Kit.Text("TEXT_PROGRESS", TextLook.Outlined.Sized(17))
                .Sized(76, 24)
                .At(12, -15)
                .Into(out chest.text_Progress),
            HomeEntrance.Caption("STAR_CHEST")
        );
        return Kit.Box(
                size.X,
                size.Y,
                Kit.Tappable(face, chest.BtnClick).AsSwitch().Named("STAR_CHEST"),
                Kit.Bubble(Edge.Left, Kit.Body("STAR_COLLECT", 300))
                    .Pin(Edge.Left, size.X + 16, -6)
                    .With(new Canvas { OwnSorting = true, SortOrder = ToastOrder })
                    .Hidden()
                    .Into(out chest.toastPanel2)
            )
            .Named(nameof(pkUIBtnHomeBox))
            .With(chest);
    }

    public void ReflashData()
    {
        var (stars, required) = (PlayerStarManager.Stars, PlayerStarManager.Required);
        // The cast keeps the fraction: 5 stars of 20 give 0.25, where whole-number division would
        // give 0.
        mProgress.Value = (float)stars / required;
        backImage.Active = IsFull;
        boxController.ChangeCondition(IsFull ? EBoxCondition.Idel : EBoxCondition.stop);
        text_Progress.SetKey("TEXT_PROGRESS", stars, required);
    }

    public void BtnClick()
    {
        // The panel takes a step or two to load, and a second opening meanwhile would spend stars for nothing.
        if (!MapLevelController.OpenTouchEvent || IsCallPending(ReflashData))
            return;

        if (IsFull)
        {
            AudioManager.PlaySound("uiBoxOpene");
            PlayerStarManager.SetOpenOneBox();
            // This pending call is also the lock that BtnClick tests, so taps do nothing for one
            // second. It must be given as ReflashData itself, since the test looks for that
            // method.
            CallAfter(ToastSeconds, ReflashData);
            return;
        }
        toastPanel2.Active = !toastPanel2.Active;
        // Drops the timer of an earlier tap. With taps at 0, 0.4 and 0.8 seconds the bubble opens,
        // closes and opens again; the first timer would hide it at 1 second, but now it stays
        // until 1.8.
        CancelCalls(hiddenToast);
        CallAfter(ToastSeconds, hiddenToast);
    }

    public void hiddenToast() => toastPanel2.Active = false;

    protected override void OnEnable()
    {
        ReflashData();
        this.Listen(ReflashData, EGameEvet.StarReflash, EGameEvet.RefreshUIByDataChange);
    }
}
