using Veltrane.Engine.Drawing;
using Veltrane.Game.Configuration;
using Veltrane.Game.Core;
using Veltrane.Game.Data;
using Veltrane.Game.Home;

namespace Veltrane.Desktop;

/// <summary>
/// Slow first uses that are made on other threads while the window opens. Nothing else may touch the engine or the game
/// until they have ended.
/// </summary>
internal static class HeadStart
{
    /// <summary>The task never fails: what goes wrong here does so again, and is reported, when the game needs it.</summary>
    public static Task Begin()
    {
        Task.Run(LearnTypes);
        return Task.WhenAll(
                Task.Run(Painter.LoadFonts),
                Task.Run(() => Painter.DecodeAhead(pkUILoadingPanel.TitleArt)),
                Task.Run(() => GameSetting.Instance)
            )
            .ContinueWith(_ => { });
    }

    /// <summary>Reflection that loading the tables and the save needs. It only looks at classes, so nobody waits for it.</summary>
    private static void LearnTypes()
    {
        _ = FormManager.FormNames;
        foreach (var type in GameTypes.All)
        {
            if (type.IsSubclassOf(typeof(BaseEntity)) && !type.IsAbstract)
                StoredJson.Learn(type);
        }
    }
}
