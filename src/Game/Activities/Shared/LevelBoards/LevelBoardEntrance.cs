/*
 * Draws a level board's entrance button from the state that LevelBoard holds. InitData subscribes
 * RefreshRed to the event that the board's windows trigger, so a reward taken there restyles the
 * button here. RefreshRed works out the slider, countdown, red dot and clip afresh on each call,
 * while OpenPanel adds a tap lock before it passes the tap to the base class.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Activities;

/// <summary>
/// The entrance of the star board or the gem board. It counts the first level in place of the time, and shakes while
/// something waits to be taken.
/// </summary>
public abstract class LevelBoardEntrance : UIGameActivityEntranceBtn
{
    private const string Resting = "EFF_UI_RuKouHuangDong_TongYong_01";
    private const string Calling = "EFF_UI_RuKouHuangDong_TongYong_02";
    private const int MaxLevelCount = 1;
    /// <summary>
    /// Boxes 1 and 2 alone set the entrance shaking.
    /// </summary>
    private const int BoxesThatCall = 2;
    private const float TapLockSeconds = 3;

    private ProgressBar levelSlider = null!;
    private bool OpenClock = true;

    protected LevelBoard Board => LevelBoard.Of(ActivityId);

    private ClipPlayer rankAnim => Node.Require<ClipPlayer>();

    /// <summary>
    /// Tests the score in the list, not SeenScore, so a box counts as due before the window has
    /// been opened on that score.
    /// </summary>
    private bool HasSomethingToTake =>
        (!Board.IsUnlocked && Board.WonLevels == MaxLevelCount)
        || Enumerable.Range(1, BoxesThatCall).Any(box => Board.IsDue(box, Board.List.self_rankinglist.num));

    public override void InitData(int activityId)
    {
        OpenClock = true;
        this.Listen(EGameEvet.RankAvtivityUpState, RefreshRed);
        base.InitData(activityId);
        // The others play on while the player wins nothing, and the device may have no copy yet.
        if (Board.IsUnlocked || !Board.List.HasRows())
            RankingController.RankingListRequest(Board.Kind);
    }

    public override void RefreshRed()
    {
        base.RefreshRed();
        var isOpen = ActivitySystem?.CheckOpen() == true;
        // Can only switch off what the base call left on, so it has to follow that call.
        mRed.Active &= isOpen;
        UI["CountDown"].Active &= Board.IsUnlocked;
        levelSlider.Node.Active = isOpen && !Board.IsUnlocked;
        levelSlider.Show(Board.WonLevels, MaxLevelCount);
        rankAnim.Play(isOpen && HasSomethingToTake ? Calling : Resting);
    }

    public override void OpenPanel()
    {
        // Further taps are dropped until the delayed call below lifts the lock, 3 seconds after
        // the tap that set it.
        if (!OpenClock)
            return;
        OpenClock = false;
        CallAfter(TapLockSeconds, () => OpenClock = true);
        rankAnim.Play(Resting);
        base.OpenPanel();
    }

    protected static Node BuildFor<T>(params Node[] extras)
        where T : LevelBoardEntrance, new() =>
        Build<T>(button =>
                [Kit.Progress(HomeEntrance.Size.X - 4, height: 28).At(0, -41).Into(out button.levelSlider), .. extras]
            )
            .With(
                new ClipPlayer(
                    new Clip(Resting, 0.1f).Turn("Face/Icon", (0, 0)).Scale("Face/Icon", (0, 1)),
                    new Clip(Calling, 1.6f, loop: true)
                        .Turn("Face/Icon", (0, 0), (0.1f, 12), (0.25f, -12), (0.4f, 8), (0.55f, 0))
                        .Scale("Face/Icon", (0, 1), (0.25f, 1.15f), (0.55f, 1))
                )
            );
}
