namespace Veltrane.Game.Core;

/// <summary>Marks a pooled instance, which is to be given back and never destroyed by its user.</summary>
public sealed class Check : Component
{
    public bool mIsMangerDestroy { get; set; }
}
