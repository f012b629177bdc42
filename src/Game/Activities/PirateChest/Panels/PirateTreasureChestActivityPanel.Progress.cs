/*
 * Plays the gain of muskets and the opening of chests on the pirate's deck. Arrive compares the
 * tokens held with those already counted, lets the difference fly to the bar, and passes on to
 * RefershProgressBar, which hands over chests until CountMuskets gives none. The record can be a
 * stage ahead of the screen meanwhile, so drawing goes by shownRow, which InitTreasure renews. The
 * methods are wait sequences that run one inside the other, so their order is also the order on
 * screen.
 */
using static Veltrane.Game.Activities.PirateChest.PirateTreasureChestActivitySystem;

namespace Veltrane.Game.Activities.PirateChest;

// The muskets' flight to the bar, and the chests that a full bar opens.
public sealed partial class PirateTreasureChestActivityPanel
{
    private const float BarSeconds = 0.5f;
    private const float FlightSeconds = 1.1f;
    private const float LatestTakeOff = 0.6f;
    private const float PrizePause = 0.4f;

    /// <summary>The stage that is shown, which stays behind the record's until its chest has been handed over.</summary>
    private FPirateTreasureChestProgressRewardData shownRow = null!;

    protected override IEnumerable<Wait> Arrive()
    {
        // Both numbers are read before CountMuskets runs, since the bar has to start from the
        // count that the player last saw.
        var (counted, held) = (Record.currentStageMusketsNum, Activity.Tokens);
        if (held > counted)
            yield return Wait.For(FlyMusketsToJindu(held - counted));

        // With nothing new, the muskets left over from one chest may still fill the next.
        if (held > counted || held >= shownRow.collectNum)
            yield return Wait.For(RefershProgressBar(counted));
    }

    private void InitTreasure()
    {
        shownRow = Activity.StageRow;
        var stage = shownRow.id;
        // The three items stand for the previous, current and next stage. At stage 1 the left one
        // is hidden, and at the final stage the right one.
        TreasureChestItems[0]
            .SetState(stage > 1 ? TreasureChestItemState.Collected : TreasureChestItemState.NotShown, stage - 1);
        TreasureChestItems[1].SetState(TreasureChestItemState.Collecting, stage);
        TreasureChestItems[2]
            .SetState(
                stage < FinalStage ? TreasureChestItemState.WaitingCollect : TreasureChestItemState.NotShown,
                stage + 1
            );
        boxlevel.Text = $"{stage}/{FinalStage}";
        Boxjindu.Show(TreasureChestItem.SpriteOf(shownRow.sliderBox));
        Animators.SetAnimatorStart();
    }

    private void ShowBar(float muskets)
    {
        // The tween passes fractions: 7.6 of 10 fills the bar to 0.76 and reads 7/10. The text is
        // capped at the goal, because the count can exceed it.
        Slider.Value = muskets / shownRow.collectNum;
        Slider.Label.Text = $"{Math.Min((int)muskets, shownRow.collectNum)}/{shownRow.collectNum}";
    }

    private Wait RefreshSlider(int from, int to) =>
        Tween.Value(from, Math.Min(to, shownRow.collectNum), BarSeconds, ShowBar).For(this).Ended();

    private IEnumerable<Wait> FlyMusketsToJindu(int count)
    {
        AudioManager.PlaySound("uifly");
        for (var musket = 0; musket < count; musket++)
        {
            // Take-offs are spread evenly and stay below LatestTakeOff: three muskets leave at 0,
            // 0.2 and 0.4 seconds. The wait at the end therefore has the same length for any
            // count.
            var delay = LatestTakeOff * musket / count;
            PoolManager.Instance.GetPrefab(
                nameof(MusketFlyItem),
                ItemParent,
                PrefabType.Item,
                item => Fly(item, delay)
            );
        }
        yield return Wait.Seconds(LatestTakeOff + FlightSeconds);
    }

    private void Fly(Node musket, float delay)
    {
        musket.SetLayerDeep(Node.Layer);
        musket.Require<MusketFlyItem>().InitData(Activity.TokenId);
        // Position and scale are set anew on each use, because a musket goes back to the pool
        // shrunk to nothing. The same scatter, tripled, bends its path on the way to the icon.
        var scatter = Rng.InsideUnitCircle().WithZ() * 70;
        (musket.LocalPosition, musket.LocalScale) = (ItemParent.ToLocal(startgame.Position) + scatter, Vector3.Zero);
        Tween
            .Sequence()
            .Wait(delay)
            .Then(musket.ScaleTo(1, 0.2f))
            .With(
                musket
                    .MoveLocalAlong([scatter * 3, ItemParent.ToLocal(itemicon1.Position)], FlightSeconds)
                    .Eased(Ease.InSine)
            )
            .Then(() => AudioManager.PlaySound("effect_ui_collect"))
            .Then(musket.ScaleTo(0, 0.3f))
            .Then(() => PoolManager.Instance.RetrunPrefab(musket));
    }

    private IEnumerable<Wait> RefershProgressBar(int shown)
    {
        Animators.SetAnimatorHited();
        // If the bar stood at 3 and the chest needs 10, it runs from 3 to 10, the chest is handed
        // over, and the next stage starts from 0. The loop goes on while leftover muskets fill
        // another chest.
        while (Activity.CountMuskets() is { } chest)
        {
            // Hooked up before the first wait, so that the prize is settled even if the panel is
            // removed during the animation.
            Node.Require<UiObject>().Removed += chest.Prize.Settle;
            yield return RefreshSlider(shown, chest.Row.collectNum);
            yield return Wait.For(HandOver(chest));
            // Handing over the last chest can end the activity. The panel then finishes here,
            // without sliding to a further stage.
            if (Activity.State == EActivityState.EActivityHide)
            {
                Finish();
                yield break;
            }
            yield return Wait.For(TreasureShow());
            shown = 0;
        }
        SetCost();
        yield return RefreshSlider(shown, Record.currentStageMusketsNum);
    }

    private IEnumerable<Wait> HandOver(OpenedChest chest)
    {
        // The bar's slide has just taken BarSeconds, so that much is taken off the pirate's hit
        // time.
        yield return Wait.Seconds(SharkPirate.HitSeconds - BarSeconds);
        yield return Animators.SetAnimatorEnd().Ended();
        TreasureChestItems[1].Open(chest.Row);
        yield return Wait.Seconds(PrizePause);
        // Resumes when the award window calls back on closing, so the next chest waits for the
        // player.
        yield return Wait.Callback(closed => OpenPanelMangr.OpenUIGeneralAward(chest.Prize, closed));
    }

    /// <summary>Slides the row of chests one place to the left.</summary>
    private IEnumerable<Wait> TreasureShow()
    {
        TreasureChestItems[0].SlideTo(TreasureChestItemState.NotShown);
        TreasureChestItems[1].SlideTo(TreasureChestItemState.Collected);
        yield return TreasureChestItems[2].SlideTo(TreasureChestItemState.Collecting).Ended();
        // The items are not swapped in the list: after the slide each is redrawn in its own place
        // for the new stage. ShowBar has to follow, because it divides by the new row's goal.
        InitTreasure();
        ShowBar(0);
        TreasureChestItems[2].PopIn();
    }
}
