using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>The row of each effect and prop has the parameters that its class reads, and numbers where it wants numbers.</summary>
public sealed partial class ParametersCheck : IContentCheck
{
    private readonly List<string> sources =
    [
        .. Directory
            .EnumerateFiles(Repository.PathOf("src/Game/Battle"), "*.cs", SearchOption.AllDirectories)
            .Select(File.ReadAllText),
    ];

    public void Run(Findings findings)
    {
        foreach (var type in typeof(VisibleEffect).Assembly.GetTypes())
        {
            if (type.GetCustomAttribute<CardEffectAttribute>() is { Key: var effect })
                Compare(type, $"effect {effect}", AdditionalEffectC.Infos.GetValueOrDefault((int)effect), findings);
            if (type.GetCustomAttribute<ScenePropAttribute>() is { Key: var prop })
                Compare(type, $"prop {prop}", ScenePropsC.Infos.GetValueOrDefault((int)prop), findings);
        }
    }

    private void Compare(Type type, string where, ParameterRow? row, Findings findings)
    {
        foreach (var read in SourcesOf(type).SelectMany(source => ParameterCall().Matches(source)))
        {
            var index = int.Parse(read.Groups["index"].Value, CultureInfo.InvariantCulture);
            var value = row?.specialParameterList.ElementAtOrDefault(index);
            var isSound = read.Groups["kind"].Value switch
            {
                "Whole" => int.TryParse(value, CultureInfo.InvariantCulture, out _),
                "Number" => float.TryParse(value, CultureInfo.InvariantCulture, out _),
                _ => value != null,
            };
            findings.Require(isSound, where, $"its class cannot read parameter {index}, \"{value}\"");
        }
    }

    /// <summary>The files of a class and of the bases that it shares with its like, but not of those of every effect or prop.</summary>
    private IEnumerable<string> SourcesOf(Type? type)
    {
        for (; type != null && type != typeof(VisibleEffect) && type != typeof(VisibleProp); type = type.BaseType)
        {
            var declaration = new Regex($@"\bclass {type.Name.Split('`')[0]}\b");
            foreach (var source in sources.Where(source => declaration.IsMatch(source)))
                yield return source;
        }
    }

    [GeneratedRegex(@"\b(?<kind>Whole|Number|)Parameter\((?<index>\d+)\)")]
    private static partial Regex ParameterCall();
}
