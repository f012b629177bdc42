/*
 * Builds dialogs, buttons and labels with Kit, puts them on the stage and measures them or reads
 * their text. Sizes are read only after a step, so that the layout has been worked out.
 */
namespace Veltrane.Tests.Game.Look;

public class KitTests : CanvasTest
{
    private const string LongWords = "Ja, ich möchte wirklich weiterspielen";

    [Isolated]
    public void A_dialog_grows_for_a_long_text_and_keeps_long_buttons_within_its_frame()
    {
        // Eight copies overfill the small dialog. It may grow only in height: the width must stay
        // at Kit.Small.X, and no label may overflow.
        var story = string.Join(' ', Enumerable.Repeat(LongWords, 8));
        var dialog = Kit.Dialog<Blank>(
            "",
            Kit.Small,
            _ => [Kit.Body(story), Kit.Footer(Kit.Advert(LongWords), Kit.Primary(LongWords))]
        );
        Stage.AddChildren(dialog);
        Step();

        var window = dialog.Child("Window");
        Assert.Equal(Kit.Small.X, window.Size.X);
        Assert.True(window.Size.Y > Kit.Small.Y);
        Assert.True(window.FindDeep("Footer")!.Size.X <= Kit.Small.X);
        Assert.DoesNotContain(dialog.GetAllInChildren<Label>(), label => label.Overflows);
    }

    [Isolated]
    public void Words_that_nearly_fit_a_widened_button_shrink_a_little_and_stay_on_one_line()
    {
        Stage.AddChildren(Kit.Secondary("Pièces gratuites", size: Kit.SmallButton).Wide(230).Into(out Label label));
        Step();

        // The text may lose up to a quarter of its font size to fit the width of 230.
        Assert.InRange(label.ShownFontSize, label.FontSize * 0.75f, label.FontSize);
    }

    [Isolated]
    public void A_keyed_text_is_written_again_with_its_arguments_when_the_language_changes()
    {
        Stage.AddChildren(Kit.Value().Into(out Label label));
        label.SetKey("Level {0}", 12);
        // Overwriting the text by hand shows that the refresh rebuilds it from the stored key and
        // argument, not from what is displayed.
        label.Text = "in the old language";

        EventListenerManager.Trigger(EGameEvet.languageRefresh);

        Assert.Equal("Level 12", label.Text);
    }

    [Fact]
    public void A_countdown_rounds_up_and_ends_once()
    {
        var ends = 0;
        Stage.AddChildren(Kit.Countdown().Into(out CountdownLabel countdown).Into(out Label label));
        countdown.Run(TimeSpan.FromSeconds(61), () => ends++);

        Run(1.5f);
        // Of 61 seconds 59.5 are left, and rounding up shows a full minute.
        Assert.Equal(("01:00", 0), (label.Text, ends));

        // This goes 2.5 seconds past the end, where the callback must still have run only once.
        Run(62);
        Assert.Equal(("00:00", 1), (label.Text, ends));
    }

    /// <summary>
    /// Kit.Dialog needs a component type, and this one adds no behaviour of its own.
    /// </summary>
    private sealed class Blank : Component;
}
