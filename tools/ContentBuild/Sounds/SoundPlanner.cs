/*
 * Reads the recipes in the sound files and enters each in the plan twice: as an AudioData row that
 * gives its path, and as a rendered asset at that same path. The samples come from Synthesiser and
 * go straight to SamplePacker, in a function that is handed to the plan.
 */
namespace Veltrane.ContentBuild.Sounds;

/// <summary>Makes a Sound template of each recipe. Effects share a bundle for each file; a tune has its own.</summary>
internal static class SoundPlanner
{
    private static readonly string Code = Keys.OfCode("Sounds");

    public static void AddTo(Plan plan) =>
        plan.ForEach(
            plan.Files("sounds", "*.txt"),
            file => file.FullName,
            file =>
            {
                foreach (var recipe in RecipeReader.Read(file.FullName, File.ReadAllLines(file.FullName)))
                    Add(
                        plan,
                        recipe,
                        recipe.IsMusic ? $"music/{recipe.Name}" : $"sounds/{plan.NameOf(file, "sounds")}"
                    );
            }
        );

    private static void Add(Plan plan, Recipe recipe, string bundle)
    {
        var path = AssetPaths.Template(PrefabType.Sound, recipe.Name);
        plan.Registries.Add(
            nameof(AudioDataGroup),
            recipe.Name,
            new AudioData { PrefabName = recipe.Name, PrefabPath = path },
            recipe.Origin
        );
        // The channel count goes along as a number of its own because the packed bytes don't hold
        // it. The key is made of Code and the recipe's description.
        plan.AddRendered(
            bundle,
            path,
            recipe.Origin,
            AssetKind.Sound,
            [recipe.Channels],
            Keys.Of(Code, recipe.Describe()),
            () => SamplePacker.Pack(Synthesiser.Render(recipe), recipe.Channels)
        );
    }
}
