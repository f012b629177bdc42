namespace Veltrane.Game.Core;

/// <summary>A registry row: the short name of a template or texture, and its asset path.</summary>
public abstract class PrefabData
{
    public string PrefabName { get; init; } = "";
    public string PrefabPath { get; init; } = "";
}

/// <summary>A registry of templates of one kind, or of textures.</summary>
public abstract class PrefabDataGroup<T, TRow> : DataGroup<T, TRow>
    where T : PrefabDataGroup<T, TRow>
    where TRow : PrefabData
{
    protected override (string Name, string Path) KeysOf(TRow row) => (row.PrefabName, row.PrefabPath);
}

public sealed class ItemData : PrefabData;

public sealed class ItemDataGroup : PrefabDataGroup<ItemDataGroup, ItemData>;

public sealed class EffectData : PrefabData;

public sealed class EffectDataGroup : PrefabDataGroup<EffectDataGroup, EffectData>;

public sealed class AudioData : PrefabData;

public sealed class AudioDataGroup : PrefabDataGroup<AudioDataGroup, AudioData>;

public sealed class LogicData : PrefabData;

public sealed class LogicDataGroup : PrefabDataGroup<LogicDataGroup, LogicData>;

public sealed class TextureData : PrefabData;

public sealed class TextureDataGroup : PrefabDataGroup<TextureDataGroup, TextureData>;
