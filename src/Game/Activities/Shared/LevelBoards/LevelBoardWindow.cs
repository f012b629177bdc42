/*
 * Shows the board first at the score the player last saw, then catches up with the new one.
 * OnOpening draws the old bar and records the new score as seen; WhileOpen then opens each due box
 * in turn and fills the bar the rest of the way. BeforeEnding runs the same box routine, and
 * OpenedBoxes keeps a box from being opened twice. The routine reads SeenScore, so MarkSeen has to
 * come before it.
 */
namespace Veltrane.Game.Activities;

/// <summary>The window of the star board or the gem board: the list, and three boxes that open as the score passes them.</summary>
public abstract class LevelBoardWindow(LevelBoard board) : LeaderboardWindow(board.Kind)
{
    private const string CoinKey = "leaderboard";
    private const float FillSeconds = 1;

    private BoxBar BoxSlider = null!;

    protected Node Bar => BoxSlider.Outline;

    protected override float RevealDelay => 0.2f;

    protected override bool RemembersCopy => true;

    protected abstract string HelpWindow { get; }

    protected virtual string BoxSound => "openBOX";

    /// <summary>The final rank's chest, without the steps that lead up to it.</summary>
    protected ActivityEnding HandOver =>
        new(EGuideID.Non, Item_position.Gemrankreward)
        {
            SaysOver = false,
            PaysLate = true,
            CoinKey = CoinKey,
            Chest = nameof(RankRewardPanel),
        };

    public void OpenRankIntroducePanel()
    {
        // Keeps the help window from covering boxes that are still opening, or the ending.
        if (IsIdle && !IsEnding)
            OpenPanelMangr.OpenUIWindow(HelpWindow);
    }

    public void OpenRewardTip(int box) => RewardTip.Show(BoxSlider.Box(box), board.RewardOf(box));

    protected static Node Build<T>(string title, string icon, Tone ribbon, string scene)
        where T : LevelBoardWindow, new() =>
        Build<T>(
            title,
            icon,
            ribbon,
            ShortList,
            scene,
            panel =>
                [
                    BoxBar
                        .Build(icon, LevelBoard.Boxes, 350)
                        .At(SideX + 16, -228)
                        .Into(out panel.BoxSlider)
                        .Set<BoxBar>(bar => bar.Tapped += panel.OpenRewardTip),
                    Kit.HelpButton(panel.OpenRankIntroducePanel).At(-122, 236),
                ]
        );

    protected override void OnOpening()
    {
        base.OnOpening();
        Activity?.CountVisit();
        Activity?.Theme.PlayTune(this);
        // Must come before MarkSeen, which overwrites SeenScore. With 40 seen last time and 90
        // now, the bar starts at 40 and is later filled to 90; the other way round it would start
        // at 90.
        BoxSlider.Show(board.SeenScore, board.FullBar, board.GoalOf, board.OpenedBoxes.Contains);
        // Without a row of their own the player keeps the old score, but the news flag is cleared
        // all the same.
        board.MarkSeen(Board.RowAtOwnRank()?.num ?? board.SeenScore);
        EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
    }

    protected override IEnumerable<Wait> WhileOpen()
    {
        IsIdle = false;
        yield return Wait.For(OpenDueBoxes());
        IsIdle = true;
        // Boxes taken above are no longer due, so the entrance has to look again at whether to
        // shake.
        EventListenerManager.Trigger(EGameEvet.RankAvtivityUpState, null);
    }

    /// <summary>The activity closes with its ending, and a box that the score has reached would be lost.</summary>
    protected override IEnumerable<Wait> BeforeEnding() => OpenDueBoxes();

    protected virtual void ReportBox(List<GeneralItemData> rewards)
    {
        if (Leaderboards.CoinsIn(rewards) is not 0 and var coins)
            TGATrackManager.AddCoinEvent(CoinKey, coins);
    }

    private IEnumerable<Wait> OpenDueBoxes()
    {
        for (var box = 1; box <= LevelBoard.Boxes; box++)
        {
            if (board.IsDue(box, board.SeenScore))
                yield return Wait.For(OpenBox(box));
        }
        // Covers what is left beyond the last goal reached. Nothing waits for this fill.
        BoxSlider.FillTo(board.SeenScore, FillSeconds);
    }

    private IEnumerable<Wait> OpenBox(int box)
    {
        BoxSlider.FillTo(board.GoalOf(box), FillSeconds);
        yield return Wait.Seconds(FillSeconds);

        // Marks the box as opened and owes the prize before the award window appears, so a later
        // pass over the boxes skips this one.
        var prize = board.TakeBox(box);
        AudioManager.PlaySound(BoxSound);
        ReportBox(board.RewardOf(box));
        BoxSlider.Box(box).Active = false;
        yield return Wait.Callback(done => OpenPanelMangr.OpenUIGeneralAward(prize, done));
    }
}
