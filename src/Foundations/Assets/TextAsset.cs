namespace Veltrane.Game.Assets;

/// <summary>A loaded text file: a table, a level or the bundle map.</summary>
public sealed record TextAsset(string Name, string Text);
