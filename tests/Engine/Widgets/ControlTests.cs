/*
 * Drives toggles, sliders and text fields through simulated taps, drags and keys, and checks their
 * state afterwards. Points are measured from the centre of the stage. Input first goes into the
 * host's queue and acts when the loop runs, which is why Type and Press each end by running it.
 */
namespace Veltrane.Tests.Engine.Widgets;

public class ControlTests : CanvasTest
{
    [Fact]
    public void A_group_keeps_exactly_one_toggle_on()
    {
        var (group, heard) = (new ToggleGroup(), new List<int>());
        Stage.AddChildren(Kit.Row(0, Block(100, 50, new Toggle()), Block(100, 50, new Toggle())).With(group));
        Stage.GetAllInChildren<Toggle>().ForEach(group.Add);
        group.Changed += heard.Add;
        // The silent choice raises no Changed, so heard holds only what the taps cause.
        group.SelectSilently(0);
        Step();

        // The second toggle spans x 0 to 100. Tapping it again neither switches it off nor raises
        // Changed a second time.
        Tap(50, 0);
        Tap(50, 0);

        Assert.Equal([1], heard);
        Assert.Equal([false, true], group.Members.Select(toggle => toggle.IsOn));
    }

    [Fact]
    public void A_slider_follows_a_drag_beyond_its_rail()
    {
        var knob = Kit.Box(10, 10);
        var slider = new Slider(knob) { Max = 10, WholeNumbers = true };
        Stage.AddChildren(Block(200, 40, slider).AddChildren(knob));

        // On a rail from -100 to 100, x -38 stands for 3.1, which rounds to 3; the knob then snaps
        // to the place of 3, at -40.
        Tap(-38, 0);
        Assert.Equal((3, -40), (slider.Value, MathF.Round(knob.LocalPosition.X)));

        // The pointer ends outside the slider in both directions, yet the slider keeps the drag
        // and stops at Max.
        Drag(Point(0, 0), Point(400, 200));
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void A_text_field_edits_whole_characters_within_its_limit_while_it_has_the_keyboard()
    {
        string? ended = null;
        Stage.AddChildren(Kit.Field(300, maxLength: 5).Into(out TextField field));
        field.EditingEnded += text => ended = text;
        Host.Input.Type("lost");
        Step();

        Tap();
        // Left puts the caret before c, and Backspace removes the emoji whole although it takes
        // two chars. That leaves "ac" with room for three, so the paste is cut to "<b>". The tap
        // outside then ends the editing.
        Host.Input.Type("a😀c");
        Host.Input.TapKey(Key.Left);
        Host.Input.TapKey(Key.Backspace);
        Host.Clipboard = "<b>\nlong";
        Host.Input.PressKey(Key.Control);
        Host.Input.TapKey(Key.V);
        Tap(400, 0);

        Assert.Equal("a<b>c", ended);
        Assert.Null(TextField.Focused);
    }

    [Fact]
    public void Tab_hands_the_keyboard_to_the_next_field_in_reach_whose_text_is_then_replaced()
    {
        // The block is added last and lies over the middle field, so Tab must pass that one by.
        Stage.AddChildren(
            Kit.Field(300).At(0, 200).Into(out TextField first),
            Kit.Field(300).At(0, 0).Into(out TextField covered),
            Kit.Field(300).At(0, -200).Into(out TextField last),
            Block(400, 100)
        );
        (first.Text, covered.Text, last.Text) = ("5", "5", "5");
        // This tap sets the caret behind the 5, so Backspace is needed to clear it. A field
        // reached with Tab has its text selected, and typing replaces it at once.
        Tap(140, 200);

        Press(Key.Backspace);
        Type("-3");
        Press(Key.Tab);
        Type("1");
        Assert.Equal(("-3", "5", "1"), (first.Text, covered.Text, last.Text));

        Press(Key.Tab, held: Key.Shift);
        Type("2");
        Assert.Equal(("2", "1"), (first.Text, last.Text));
    }

    [Fact]
    public void Selected_text_is_copied_cut_and_replaced_within_the_limit()
    {
        Stage.AddChildren(Kit.Field(300, maxLength: 9).Into(out TextField field));
        field.Text = "sand seas";
        Step();

        Drag(Point(-132, 0), Point(140, 3));
        Assert.Equal("sand seas", field.SelectedText);
        // Two taps on one spot select the word "sand". Replacing it leaves five characters, so
        // only four of "coral" fit within nine.
        Tap(-120, 0);
        Tap(-120, 0);
        Press(Key.C, held: Key.Control);
        Type("coral");
        Assert.Equal(("sand", "cora seas"), (Host.Clipboard, field.Text));

        // The cut takes "as" from the end and leaves "cora se". Left after selecting all drops the
        // selection and puts the caret at the start, where the paste goes in.
        Press(Key.End);
        Press(Key.Left, held: Key.Shift);
        Press(Key.Left, held: Key.Shift);
        Press(Key.X, held: Key.Control);
        Press(Key.A, held: Key.Control);
        Press(Key.Left);
        Press(Key.V, held: Key.Control);
        Assert.Equal("ascora se", field.Text);
    }

    private void Type(string text)
    {
        Host.Input.Type(text);
        Step();
    }

    private void Press(Key key, Key held = Key.None)
    {
        Host.Input.PressKey(held);
        Host.Input.TapKey(key);
        Host.Input.ReleaseKey(held);
        Drain();
    }
}
