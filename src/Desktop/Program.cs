using Veltrane.Desktop;
using Veltrane.Desktop.Window;
using Veltrane.Engine.Drawing.Sprites;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Storage;

if (LaunchOptions.Parse(args) is not { } options)
    return Refuse(LaunchOptions.Usage);

using var profileLock = ProfileLock.TryAcquire(options.ProfileFolder);
if (profileLock == null)
    return Refuse($"The game is already running on the profile {options.ProfileFolder}.");

var size = options.Size ?? Screen.DesignSize;
using var window = GameWindow.TryOpen("Veltrane Solitaire", size, fitDisplay: options.Size == null, out var problem);
if (window == null)
    return Refuse($"Cannot open a window, as there is no usable display: {problem}");

var host = new WindowHost
{
    ScreenSize = size,
    ProfileFolder = options.ProfileFolder,
    Seed = Random.Shared.Next(),
};
using var speaker = Speaker.TryOpen();
using var session = new GameSession(host, options.Session);
window.SetIcon(Sprite.Named("App/Icon"));
new FrameLoop(window, host, speaker).Run();
return 0;

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}
