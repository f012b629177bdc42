/*
 * Checks the two kinds of singleton: one found among the components in the scene, and one read
 * from shipped settings or filled with defaults.
 */
namespace Veltrane.Tests.Game.Core;

public class SingletonTests : WorldTest
{
    [Fact]
    public void The_first_component_is_the_instance_until_it_is_destroyed()
    {
        var first = new Node().Spawn().Add<InScene>();
        new Node().Spawn().Add<InScene>();
        Assert.Same(first, InScene.Instance);

        first.Node.DestroyNow();
        // The second component is still there, but it does not move up. Only a component added
        // after the destruction becomes the instance.
        Assert.False(InScene.Exists);
        Assert.Same(new Node().Spawn().Add<InScene>(), InScene.Instance);
    }

    [Isolated]
    public void Shipped_settings_are_read_and_missing_ones_give_defaults_and_one_warning()
    {
        var settings = GameSetting.Instance;
        Assert.Equal(
            ("Veltrane Solitaire", false, false),
            (settings.GameName, settings.IsEnableLog, settings.IsEnableGmMode)
        );
        Assert.EndsWith("/", settings.UserServerAddress?.URL);

        // Warnings are written only while the log is on, so it must be on before the first access.
        settings.EnableLog = true;
        // Two reads give one object and one warning, so the defaults are kept after the first
        // read.
        Assert.Same(Unshipped.Instance, Unshipped.Instance);
        Assert.Equal(
            (LogLevel.Warning, "No instance of Unshipped found, using default values"),
            Assert.Single(Host.Logged)
        );
    }

    private sealed class InScene : Singleton<InScene>;

    private sealed class Unshipped : ScriptableSingleton<Unshipped>;
}
