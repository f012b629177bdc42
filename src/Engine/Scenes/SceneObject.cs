using System.Diagnostics.CodeAnalysis;

namespace Veltrane.Engine.Scenes;

/// <summary>A node or a component: something that can be destroyed while others still hold it.</summary>
public abstract class SceneObject
{
    internal bool Destroyed { get; set; }

    /// <summary>Destroys this at the end of the step. Until then it is still there.</summary>
    public void Destroy() => World.DestroyLater(this);

    public abstract void DestroyNow();
}

/// <summary>The one spelling of "a destroyed object counts as absent".</summary>
public static class Aliveness
{
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? thing) => thing is { Destroyed: false };

    /// <summary>The object, or null when it is absent or destroyed: <c>panel.Alive()?.Close()</c>.</summary>
    public static T? Alive<T>(this T? thing)
        where T : SceneObject => thing.IsAlive() ? thing : null;
}
