/*
 * Checks that LaunchOptions.Parse takes its options in any order and gives null for a line it
 * can't use: a value left out, a size without a height, a size of zero or an unknown option.
 */
using Veltrane.Desktop;

namespace Veltrane.Tests.Desktop;

public class LaunchOptionsTests
{
    [Fact]
    public void Options_come_in_any_order() =>
        Assert.Equal(
            new LaunchOptions(
                Path.GetFullPath("mine"),
                new Vector2(1024, 768),
                new SessionOptions(Offline: true, Dev: true)
            ),
            LaunchOptions.Parse(["--dev", "--size", "1024x768", "--offline", "--profile", "mine"])
        );

    [Theory]
    [InlineData("--profile")]
    [InlineData("--size 1024")]
    [InlineData("--size 0x0")]
    [InlineData("--dev --fast")]
    public void Anything_else_is_refused(string line) => Assert.Null(LaunchOptions.Parse(line.Split(' ')));
}
