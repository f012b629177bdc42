/*
 * Runs the game as the command line asks, or prints the usage.
 */
using Veltrane.Desktop;

if (LaunchOptions.Parse(args) is { } options)
    return DesktopGame.Run(options, loop => loop.Run());
Console.Error.WriteLine(LaunchOptions.Usage);
return 1;
