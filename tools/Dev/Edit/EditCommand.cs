using System.Diagnostics;
using Veltrane.Desktop.Window;
using Veltrane.Dev.Checks;
using Veltrane.Dev.Shots;
using Veltrane.Editor;

namespace Veltrane.Dev.Edit;

/// <summary><c>./dev edit [ID]</c>: the level editor in a window. With <c>--play</c>, the game on a level that it saved.</summary>
public static class EditCommand
{
    public static int Run(Arguments arguments)
    {
        StageEditorConfig.DataFolder = Repository.PathOf("content/editor");
        if (arguments["play"] == null)
            return Edit(arguments[0]);
        return arguments[0] is { } id && File.Exists(StageDataManager.GameFileOf(id))
            ? VisitCommand.Show($"level {id}", player => EnterSaved(player, id))
            : throw new UsageException("--play needs the id of a level that the editor has saved.");
    }

    /// <summary>Loads the content and opens the editor, on a host that has not been started.</summary>
    public static EditorWindow Open(Host host, string dataFolder, Action<string> play)
    {
        var loading = new HeadlessHost { ProfileFolder = host.ProfileFolder };
        World.Start(loading);
        if (!ContentLoader.LoadRegistries(loading) || !ContentLoader.LoadTables(loading))
            throw new InvalidOperationException("The content does not load; see ./dev check.");
        World.Start(host);
        return EditorWindow.Open(new(dataFolder, LevelsCheck.ProblemsOf, play));
    }

    /// <summary>Deals the file as it is now, without a content build. What is no map level borrows another's prices.</summary>
    public static void EnterSaved(Player player, string id)
    {
        player.LoadSave();
        var isOnMap =
            int.TryParse(id, out var level)
            && level > 0
            && Enumerable.Range(1, level).All(StageInfoC.mDataTxt.ContainsKey);
        player.EnterLevel(
            isOnMap ? level : Player.SketchLevel,
            () => StageDataManager.StringToDataForGame(File.ReadAllText(StageDataManager.GameFileOf(id)))
        );
    }

    private static int Edit(string? id)
    {
        using var profile = new TemporaryFolder();
        using var window =
            GameWindow.TryOpen("Veltrane level editor", EditorWindow.Size, fitDisplay: true, out var problem)
            ?? throw new UsageException($"Cannot open a window: {problem}");
        var host = new WindowHost
        {
            ScreenSize = EditorWindow.Size,
            ProfileFolder = profile.Path,
            LogsToFile = true,
        };
        var editor = Open(host, StageEditorConfig.DataFolder, Play);
        if (id != null)
            editor.OpenLevel(id);
        window.SetIcon(Sprite.Named("App/Icon"));
        new FrameLoop(window, host, speaker: null).Run();
        return 0;
    }

    private static void Play(string id) =>
        Process.Start("dotnet", [typeof(EditCommand).Assembly.Location, "edit", id, "--play"]).Dispose();
}
