/*
 * Checks what Player.BlemishOf says of a label in a box of a given size: null when it reads well,
 * otherwise a text that names the blemish. The box matters as much as the text: "Herausforderung"
 * shrinks in 100 by 20 but breaks in 40 by 200.
 */
using Veltrane.Tests.Engine.Drawing;

namespace Veltrane.Tests.Dev;

public class BlemishTests : DrawingTest
{
    [Theory]
    [InlineData("PLAY again", 200, 40, null)]
    [InlineData("Level QUIT_TITLE", 400, 40, "text key")]
    [InlineData("Level {0}", 200, 40, "placeholder")]
    [InlineData("Play \U0010FFF0", 200, 40, "no font")]
    [InlineData("Herausforderung", 100, 20, "has shrunk")]
    [InlineData("Herausforderung", 40, 200, "breaks a word")]
    [InlineData("Far too much to say here", 40, 12, "overflows")]
    public void A_label_that_cannot_be_read_is_reported(string text, float width, float height, string? expected)
    {
        var blemish = Player.BlemishOf(Put(new Label(text), NewCanvas(), width, height));

        if (expected == null)
            Assert.Null(blemish);
        else
            Assert.Contains(expected, blemish);
    }
}
