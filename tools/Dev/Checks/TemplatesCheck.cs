/*
 * Builds the shipped prefabs one after another and inspects the node trees that result. Run
 * reports the art that turned out to be missing, looks up the text keys, and lets CheckAnimation
 * compare clips and state machines with the nodes and states that exist. Build turns an exception
 * into a finding, so one broken template does not stop the rest.
 */
namespace Veltrane.Dev.Checks;

/// <summary>Every template builds, and the art, texts, animated parts and states that it names exist.</summary>
public sealed class TemplatesCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        // Sprite.MissingNames is shared by the whole program. What it holds before the first build
        // is noted here, so that no template is blamed for it.
        var missingArt = Sprite.MissingNames.ToHashSet();
        foreach (var path in ShippedAssets.Paths.Where(path => path.EndsWith(".prefab")))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (Build(path, findings) is not { } root)
                continue;

            // Add is true only for a new name, so a missing sprite is reported once, under the
            // template after whose build it was first seen.
            foreach (var art in Sprite.MissingNames.Where(missingArt.Add))
                findings.Add(name, $"there is no sprite {art}");
            foreach (
                var text in root.GetAllInChildren<TextAutoSwitchLanguage>(includeInactive: true)
                    .Where(text => text.m_Key != "")
            )
                findings.RequireText(name, text.m_Key);
            foreach (var animated in root.GetAllInChildren<AnimatedComponent>(includeInactive: true))
                CheckAnimation(name, animated, findings);
        }
    }

    private static void CheckAnimation(string template, AnimatedComponent animated, Findings findings)
    {
        // An empty path is the animated node itself and needs no search.
        foreach (var clip in animated.Clips)
        foreach (var part in clip.Paths.Where(path => path != "" && animated.Node.Find(path) == null))
            findings.Add(template, $"the clip {clip.Name} animates \"{part}\", which is not there");

        if (animated is Animator { Machine: var machine })
        {
            // Several transitions may lead to one state; Distinct keeps it to one finding.
            foreach (var state in machine.Destinations.Distinct().Where(state => machine.Find(state) == null))
                findings.Add(template, $"a transition leads to the state {state}, which is not there");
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
