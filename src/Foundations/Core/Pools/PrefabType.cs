namespace Veltrane.Game.Core;

/// <summary>The kind of a template. It selects the registry that knows its path, and how it is pooled.</summary>
public enum PrefabType
{
    UI = 1,
    Effect = 2,
    Sound = 3,
    Item = 4,
    Scene = 5,
    Stage = 6,
    Logic = 8,
}
