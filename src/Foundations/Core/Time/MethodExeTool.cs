namespace Veltrane.Game.Core;

/// <summary>Runs routines for objects that are not components.</summary>
public static class MethodExeTool
{
    public static Routine StartCoroutine(IEnumerable<Wait> routine) => ToolScript.Instance.StartRoutine(routine);
}

/// <summary>The component that carries those routines for the life of the process.</summary>
public sealed class ToolScript : HolmarSingleton<ToolScript>;
