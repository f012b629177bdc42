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
        group.SelectSilently(0);
        Step();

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

        Tap(-38, 0);
        Assert.Equal((3, -40), (slider.Value, MathF.Round(knob.LocalPosition.X)));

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
}
