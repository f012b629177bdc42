/*
 * Checks which control a press reaches and when it counts as a click. Taps are fed through the
 * simulated input of the host and take effect as the world steps. The shared button is 200 × 100
 * in the middle of the stage and carries a small child; tests lay covers over it, tap, and look at
 * the click count or the button's state. Several cases turn on timing, since a press shortly after
 * another may be the second half of a double press.
 */
namespace Veltrane.Tests.Engine.Input;

public class PointerTests : CanvasTest
{
    private readonly Button button;
    private int clicks;

    public PointerTests()
    {
        button = new Button(() => clicks++);
        Stage.AddChildren(Block(200, 100, button).AddChildren(Block(20, 20)));
    }

    [Fact]
    public void Two_taps_between_steps_are_two_clicks_and_bubble_up_from_a_child()
    {
        // Queued without a step, so it is handled together with the next tap. It lands on the
        // 20-unit child and has to bubble up to the button; 110 lies beyond the button's edge at
        // 100.
        Host.Input.Tap(Point(0, 0));
        Tap(90, 0);
        Tap(110, 0);

        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_press_that_ends_elsewhere_is_no_click_but_a_shaky_one_is()
    {
        Drag(Point(0, 0), Point(300, 0));
        Drag(Point(300, 0), Point(0, 0));
        Assert.Equal(0, clicks);

        // Both ends lie on the button, so moving 40 units in between doesn't spoil the click.
        Drag(Point(0, 0), Point(40, 0));
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData("plain", false)]
    [InlineData("faded out", false)]
    [InlineData("not blocking", true)]
    [InlineData("switched off", true)]
    [InlineData("sorted behind", true)]
    [InlineData("clipped away", true)]
    [InlineData("hole over the button", true)]
    [InlineData("hole beside the button", false)]
    public void An_overlay_decides_whether_a_tap_gets_through(string overlay, bool getsThrough)
    {
        // The tap goes to the middle. Alpha 0 still blocks it; the clipped block is only present
        // from x 150 to 250; and a hole at 60 with radius 50 begins at x 10, so the veil still
        // covers the middle.
        Stage.AddChildren(
            overlay switch
            {
                "plain" => Block(800, 600),
                "faded out" => Block(800, 600, new CanvasGroup { Alpha = 0 }),
                "not blocking" => Kit.Layer("Group", Block(800, 600)).With(new CanvasGroup { BlocksPointer = false }),
                "switched off" => Block(800, 600).Hidden(),
                "sorted behind" => Block(800, 600, new Canvas { OwnSorting = true, SortOrder = -1 }),
                "clipped away" => Kit.Box(100, 100, Block(800, 600)).At(200, 0).With(new ClipMask()),
                "hole over the button" => Veil(holeX: 0),
                _ => Veil(holeX: 60),
            }
        );

        Tap();

        Assert.Equal(getsThrough ? 1 : 0, clicks);
        // Holds in either outcome, since the tap meets the overlay or else the button.
        Assert.True(Pointer.IsOverUI);

        static Node Veil(float holeX) =>
            Kit.Layer("Veil")
                .With(
                    new HoleMask
                    {
                        Center = new Vector2(holeX, 0),
                        Radius = 50,
                        PointerPassesHole = true,
                    }
                );
    }

    [Fact]
    public void A_button_that_cannot_be_used_swallows_the_tap()
    {
        // Adds 10 rather than 1, so that a failure tells which button fired. In the second round
        // the group on the stage disables both.
        var cover = new Button(() => clicks += 10) { Interactable = false };
        Stage.AddChildren(Block(50, 50, cover));
        Tap();

        cover.Interactable = true;
        Stage.Add(new CanvasGroup { Interactable = false });
        Tap();

        Assert.Equal(0, clicks);
    }

    [Fact]
    public void Hover_ends_when_something_covers_a_resting_pointer()
    {
        Host.Input.Move(Point(0, 0));
        Step();
        Assert.Equal(ControlState.Hovered, button.State);

        Stage.AddChildren(Block(800, 600));
        // The pointer doesn't move again, so hover has to be worked out anew as time passes and
        // not only on movement.
        Run(0.2f);
        Assert.Equal(ControlState.Normal, button.State);
    }

    [Fact]
    public void A_button_switched_off_under_a_press_neither_clicks_nor_stays_down()
    {
        Host.Input.Press(Point(0, 0));
        Step();
        // The button is inactive when the release arrives, so it must drop its pressed state
        // without having seen the pointer go up.
        button.Node.Active = false;
        Host.Input.Release(Point(0, 0));
        Step();
        button.Node.Active = true;

        Assert.Equal((0, ControlState.Normal), (clicks, button.State));
    }

    /// <summary>
    /// The first tap hits the cover, which then disappears. A second tap on the same spot is
    /// ignored after 0.2 s but counts after 0.6 s, or when the cover's press was 2 s ago. At 60 it
    /// is outside the cover, which reaches only to 25, but still on the button. Equal names let it
    /// count at once.
    /// </summary>
    [Theory]
    [InlineData("Buy", 0, 0.2f, 0, false)] // the second half of a double press
    [InlineData("Buy", 0, 0.6f, 0, true)]
    [InlineData("Buy", 0, 0.2f, 60, true)] // a press elsewhere is meant
    [InlineData("Buy", 2, 0, 0, true)] // a single press on what has come to lie under a resting hand
    [InlineData("Tile", 0, 0, 0, true)] // one tile after the other
    public void A_press_does_not_count_on_what_the_one_before_has_just_brought_up(
        string below,
        float coveredFor,
        float pause,
        float aside,
        bool counts
    )
    {
        button.Node.Name = below;
        var cover = Block(50, 50, new Button()).Named("Tile");
        Stage.AddChildren(cover);

        Tap();
        Run(coveredFor);
        cover.Active = false;
        Run(pause);
        Tap(aside);

        Assert.Equal(counts ? 1 : 0, clicks);
    }

    [Fact]
    public void A_press_counts_at_once_on_a_neighbour_that_the_hand_moves_on_to()
    {
        button.Node.Name = "Buy";
        Stage.AddChildren(Block(200, 100, new Button()).Named("Look").At(-200, 0));

        // The two taps are only 10 units apart, on either side of the shared edge at -100. The
        // button was in view before the first, so nothing was brought up and the second counts.
        Tap(-105);
        Tap(-95);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_double_press_does_not_turn_a_switch_back()
    {
        var light = new Toggle();
        Stage.AddChildren(Block(50, 50, light));

        Tap();
        // Comes straight after the first and must be ignored, or the switch would be off again.
        Tap();
        Assert.True(light.IsOn);

        Run(0.6f);
        Tap();
        Assert.False(light.IsOn);
    }
}
