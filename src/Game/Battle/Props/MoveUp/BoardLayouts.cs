namespace Veltrane.Game.Battle;

/// <summary>The stacks of boards that a level can lay its cards on, by template name. Each board fills the screen.</summary>
public static class BoardLayouts
{
    /// <summary>The height of each board above the one before.</summary>
    public const float Spacing = 9;

    private static readonly Rect Area = CardOutline.FreeArea;

    /// <summary>How many boards each layout has.</summary>
    public static IReadOnlyDictionary<string, int> All { get; } =
        new Dictionary<string, int>
        {
            ["Boards2"] = 2,
            ["Boards3"] = 3,
            ["Boards4"] = 4,
        };

    private static string[] Names => [.. All.Keys];

    [Template("{0}", PrefabType.Item, Each = nameof(Names))]
    private static Node Build(string name) =>
        new("", new Node("Orgin", new Node("Boards", [.. Enumerable.Range(0, All[name]).Select(Board)])));

    private static Node Board(int index) =>
        new Node($"Board{index + 1}") { LocalPosition = (Area.Center + Vector2.UnitY * index * Spacing).WithZ() }.With(
            ScenePropsBasic.BoxOf(Area.Size)
        );
}
