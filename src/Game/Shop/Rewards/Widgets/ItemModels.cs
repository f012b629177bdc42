namespace Veltrane.Game.Shop;

/// <summary>The collectable items as objects of the board, where they sit on cards and fly to their counters.</summary>
internal static class ItemModels
{
    private const float Scale = 0.5f;

    private static readonly int[] Ids =
    [
        1026,
        1027,
        1028,
        1029,
        1030,
        1032,
        1039,
        1041,
        1042,
        1043,
        1049,
        1051,
        1059,
        1061,
        1063,
        1064,
        1073,
        1074,
        1108,
        1109,
        1141,
        1142,
    ];

    [Template("pkItem{0}", PrefabType.Item, Each = nameof(Ids))]
    private static Node Build(int id) =>
        new Node("", new Node("icon").Scaled(Scale).With(new SpriteRenderer($"{ItemIcon.Atlas}/iconItem_{id}"))).With(
            new SetRenderSortOrder()
        );
}
