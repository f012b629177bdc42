using System.Reflection;

namespace Veltrane.Game.Core;

/// <summary>Every class of the game, for those who look for marked ones. The runtime is slow to list them, so that is done once.</summary>
public static class GameTypes
{
    public static IReadOnlyList<Type> All { get; } =
    [.. typeof(GameTypes).Assembly.GetTypes(), .. Assembly.Load("Veltrane.Game").GetTypes()];
}
