using Veltrane.ContentBuild;

if (args is not [var source, var output])
{
    Console.Error.WriteLine("Usage: ContentBuild SOURCE_FOLDER OUTPUT_FOLDER");
    return 2;
}

var problems = ContentBuilder.Build(source, output, GameTypes.All, RenderCache.ForUser());
foreach (var problem in problems)
    Console.Error.WriteLine($"{problem.Origin}: error CONTENT: {problem.Message}");
return problems.Count == 0 ? 0 : 1;
