using Veltrane.Desktop;

var refusal = LaunchOptions.Parse(args) is { } options
    ? DesktopGame.Run(options, loop => loop.Run())
    : LaunchOptions.Usage;
if (refusal == null)
    return 0;
Console.Error.WriteLine(refusal);
return 1;
