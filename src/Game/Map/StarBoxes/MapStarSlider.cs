/*
 * Animates the stars just won towards the box's next goal, then hands control on. Init expects
 * CurrentStarBox to include the new stars already and subtracts them to find the starting point.
 * One bar fill and one number count run side by side, and timed calls play the vanishing clip and
 * then Finish. Finish removes the bubble and either opens the level-up panel or lets the pop-up
 * queue go on.
 */
namespace Veltrane.Game.Map;

/// <summary>The bubble over a level that counts its new stars into the star box. It is a step of the pop-up queue.</summary>
public sealed class MapStarSlider : Component
{
    private const string Appear = "E_UI_MapStarSlider_A_01";
    private const string Vanish = "E_UI_MapStarSlider_A_02";
    private const float CountSeconds = 1.5f;
    private const float ShownSeconds = 2;
    private const float VanishSeconds = 0.5f;

    private ProgressBar slider = null!;
    private Image box = null!;
    /// <summary>
    /// Held so that OnDisable can stop it; otherwise it would go on writing to the slider of a
    /// disabled bubble.
    /// </summary>
    private Tween? counting;

    public void Init(int addCount)
    {
        DebugEx.Log("CheckNextActivity  MapStarSlider Init!");
        var clips = Node.Require<ClipPlayer>();
        clips.Play(Appear);

        var (row, stars) = (CurrentStarBox.Row, CurrentStarBox.Stars);
        var start = row.LevelOf(stars - addCount);
        // Picks the level whose goal the bar shows. With steps of 10, 20, 30 and 40 and a gain
        // from 7 to 12 stars, start is -1, aim begins at 0 and moves to 1 because 12 reaches 10,
        // so the bar runs from 7 to 12 out of 20. At level 3 aim stays put, as there is no later
        // step.
        var aim = Math.Max(start, 0);
        if (aim < FBoxInfo.TopLevel && stars >= row.StarsFor(aim))
            aim++;
        var (before, goal) = (Math.Max(stars - addCount, 0), row.StarsFor(aim));

        box.Show($"MapBox/rukou_baoxiang_{aim + 1}");
        slider.Show(before, goal);
        // The cast keeps the fraction; dividing whole numbers would give 0 for 12 of 20.
        slider.FillTo((float)stars / goal, CountSeconds);
        counting = Tween.Count(before, stars, CountSeconds, count => slider.Write(count, goal));
        CallAfter(ShownSeconds, () => clips.Play(Vanish));
        // Runs at 2.5 seconds, after the vanishing clip, which starts at 2 and lasts 0.35. A rise
        // from below the first level counts too, since 0 is greater than -1.
        CallAfter(ShownSeconds + VanishSeconds, () => Finish(start, hasRisen: row.LevelOf(stars) > start));
    }

    protected override void OnDisable()
    {
        counting?.Kill();
        CancelCalls();
    }

    [Template(nameof(MapStarSlider), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var cell = new MapStarSlider();
        var bubble = Kit.Bubble(
            Edge.Bottom,
            Kit.Row(
                6,
                Kit.Picture("Icons/Star", 44),
                Kit.Progress(170, Tone.Gold).Into(out cell.slider),
                Kit.Picture("MapBox/rukou_baoxiang_1", 62).Into(out cell.box)
            )
        );
        return Kit.Box(0, 0, bubble.Pin(Edge.Bottom, 0, 34))
            .With(
                new ClipPlayer(
                    new Clip(Appear, 0.35f).Scale("Bubble", (0, 0), (0.35f, 1, Ease.OutBack)),
                    new Clip(Vanish, 0.35f).Scale("Bubble", (0, 1), (0.35f, 0, Ease.InBack))
                ),
                cell
            );
    }

    private void Finish(int start, bool hasRisen)
    {
        UIManager.Instance.RemoveUI(Node);
        // The panel opens only over a free screen and outside the beginner's guide; otherwise the
        // rise goes uncelebrated and the queue moves on. When it does open, this method leaves the
        // queue where it is.
        if (hasRisen && UIManager.Instance.CurTopUICount == 0 && !NoviceGuideManager.Instance.IsRun)
        {
            DebugEx.Log("CheckNextActivity  Open MapStarBoxUpLevel");
            OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxUpLevelPanel), start);
            return;
        }
        DebugEx.Log("CheckNextActivity  MapStarSlider End!");
        WindowsTaskManager.Instance.OpenNextWindow();
    }
}
