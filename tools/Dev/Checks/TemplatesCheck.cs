namespace Veltrane.Dev.Checks;

/// <summary>Every template builds, and the art and texts that it shows exist.</summary>
public sealed class TemplatesCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        var missingArt = Sprite.MissingNames.ToHashSet();
        foreach (var path in ShippedAssets.Paths.Where(path => path.EndsWith(".prefab")))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (Build(path, findings) is not { } root)
                continue;

            foreach (var art in Sprite.MissingNames.Where(missingArt.Add))
                findings.Add(name, $"there is no sprite {art}");
            foreach (
                var text in root.GetAllInChildren<TextAutoSwitchLanguage>(includeInactive: true)
                    .Where(text => text.m_Key != "")
            )
                findings.RequireText(name, text.m_Key);
        }
    }

    private static Node? Build(string path, Findings findings)
    {
        try
        {
            var root = ShippedAssets.Load<Prefab>(path)?.Build();
            findings.Require(root is not null, path, "does not load");
            return root;
        }
        catch (Exception fault)
        {
            findings.Add(path, $"does not build: {fault}");
            return null;
        }
    }
}
