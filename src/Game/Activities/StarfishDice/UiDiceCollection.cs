/*
 * Shows on the result screen how a level's starfish turn into dice. Build makes the card, and Init
 * must follow to fill it in. Init takes the old counts, converts the real balance at once, and
 * lets SliderAni replay the change from those copies, so the animation never writes to the
 * balance.
 */
using static Veltrane.Game.Activities.StarfishDice.DiceActivitySystem;

namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>The result screen's bar, which fills with a level's starfish and counts a die for each full ten.</summary>
public sealed class UiDiceCollection : Component
{
    private const float StartAfter = 1.2f;
    private const float FillSeconds = 0.8f;

    private ProgressBar slider = null!;
    private Label diceText = null!;

    public static Node Build()
    {
        var bar = new UiDiceCollection();
        return Kit.Card(330, 76)
            .AddChildren(
                Kit.Row(
                        6,
                        Kit.Picture("ItemIcon/iconItem_1027", 52),
                        Kit.Progress(140, Tone.Gold).Into(out bar.slider),
                        Kit.Amount("ItemIcon/iconItem_1032", style: TextLook.Outlined).Into(out bar.diceText)
                    )
                    .At(0, 2)
            )
            .With(bar);
    }

    /// <summary>The dice are credited here, so that leaving the screen early loses none.</summary>
    public void Init()
    {
        // Both counts must be read before ConvertStarfish changes them. With 14 starfish and 3
        // dice the balance becomes 4 and 4, while the animation still starts from 14 and 3.
        var (starfish, dice) = (DiceActivityData.CollectionItem, DiceActivityData.DiceCount);
        ConvertStarfish();
        diceText.Text = $"{dice}";
        slider.Show(_lastAllCollectedNum % StarfishPerDie, StarfishPerDie);
        // A second Init would otherwise leave two animations writing to the same labels.
        StopRoutines();
        StartRoutine(SliderAni(starfish, dice));
    }

    private IEnumerable<Wait> SliderAni(int starfish, int dice)
    {
        yield return Wait.Seconds(StartAfter);
        // The fill time is shared among the passes: 14 starfish need two passes of 0.4 seconds,
        // the first to a full bar and the second to 4 of 10. With no starfish the loop is skipped.
        var seconds = FillSeconds / MathF.Ceiling((float)starfish / StarfishPerDie);
        for (; starfish > 0; starfish -= StarfishPerDie)
        {
            yield return slider
                .FillTo(Math.Min((float)starfish / StarfishPerDie, 1), seconds)
                .OnUpdate(() => slider.Label.Text = $"{(int)(slider.Value * StarfishPerDie)}/{StarfishPerDie}")
                .Ended();
            var isFull = starfish >= StarfishPerDie;
            diceText.Text = $"{(isFull ? ++dice : dice)}";
            if (isFull)
                Celebrate();
            // A full bar empties for the next pass, and a partial one ends on its exact count.
            slider.Show(isFull ? 0 : starfish, StarfishPerDie);
        }
    }

    private void Celebrate()
    {
        AudioManager.PlaySound("dicePrize");
        diceText.Node.Scaled(1.6f).ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }
}
