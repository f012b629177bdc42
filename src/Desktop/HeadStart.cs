using Veltrane.Engine.Drawing;
using Veltrane.Game.Core;
using Veltrane.Game.Home;

namespace Veltrane.Desktop;

/// <summary>
/// Slow first uses that are made on other threads while the window opens. Nothing else may touch the engine or the game
/// until they have ended.
/// </summary>
internal static class HeadStart
{
    /// <summary>The task never fails: what goes wrong here does so again, and is reported, when the game needs it.</summary>
    public static Task Begin() =>
        Task.WhenAll(
                Task.Run(Painter.LoadFonts),
                Task.Run(() => Painter.DecodeAhead(pkUILoadingPanel.TitleArt)),
                Task.Run(() => GameSetting.Instance)
            )
            .ContinueWith(_ => { });
}
