/*
 * Runs one of two commands: "notices" writes the licence file through NoticeWriter, and two
 * folders alone start a content build. Mistakes go to standard error in the form that MSBuild
 * recognises as errors, and any exit code but 0 means failure.
 */
using Veltrane.ContentBuild;
using Veltrane.ContentBuild.Notices;

if (args is ["notices", var file, var packages, var list, .. var licences])
{
    var silent = NoticeWriter.Write(
        file,
        File.ReadLines(list).Select(package => Path.Combine(packages, package.ToLowerInvariant())),
        licences
    );
    foreach (var package in silent)
        Console.Error.WriteLine(
            $"{package}: error NOTICE: The package tells no licence under which it may be passed on."
        );
    return silent.Count;
}
if (args is not [var source, var output])
{
    Console.Error.WriteLine("Usage: ContentBuild SOURCE_FOLDER OUTPUT_FOLDER");
    return 2;
}

var problems = ContentBuilder.Build(source, output, GameTypes.All, RenderCache.ForUser());
foreach (var problem in problems)
    Console.Error.WriteLine($"{problem.Origin}: error CONTENT: {problem.Message}");
return problems.Count == 0 ? 0 : 1;
