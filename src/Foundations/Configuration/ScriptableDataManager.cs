namespace Veltrane.Game.Configuration;

/// <summary>Loads the asset-name registries at start-up.</summary>
public sealed class ScriptableDataManager : DravikSingletion<ScriptableDataManager>
{
    private static readonly (string Name, Func<object, Action<string, bool>, Type> Load)[] Registries =
    [
        (nameof(UIDataGroup), UIDataGroup.loader.LoadAsync),
        (nameof(ItemDataGroup), ItemDataGroup.loader.LoadAsync),
        (nameof(AudioDataGroup), AudioDataGroup.loader.LoadAsync),
        (nameof(EffectDataGroup), EffectDataGroup.loader.LoadAsync),
        (nameof(LogicDataGroup), LogicDataGroup.loader.LoadAsync),
        (nameof(TextureDataGroup), TextureDataGroup.loader.LoadAsync),
        (nameof(StagePokerDataGroup), StagePokerDataGroup.loader.LoadAsync),
    ];

    /// <summary>
    /// Starts all loads. <paramref name="callBack"/> runs once all have succeeded; <paramref name="onFailed"/> gets the
    /// name of each registry that fails, and the callback then never runs.
    /// </summary>
    public static void ReadScriptableDatas(Action<bool>? callBack, Action<string>? onFailed = null)
    {
        var batch = new LoadBatch(
            "ReadScriptableDatas",
            Registries.Select(registry => registry.Name),
            callBack,
            onFailed
        );
        foreach (var (name, load) in Registries)
            load(Instance, (_, success) => batch.Report(name, success));
    }
}
