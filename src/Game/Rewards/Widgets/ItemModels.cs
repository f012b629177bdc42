/*
 * Declares one board prefab for each listed item id, all made by the same Build method. The
 * Template attribute takes its ids from the Ids array, and each id also selects the sprite of that
 * prefab.
 */
namespace Veltrane.Game.Rewards;

/// <summary>The collectable items as objects of the board, where they sit on cards and fly to their counters.</summary>
internal static class ItemModels
{
    private const float Scale = 0.5f;

    /// <summary>
    /// An id added here also needs a sprite named iconItem_ followed by its number in the item
    /// atlas, since Build composes that name without a check.
    /// </summary>
    private static readonly int[] Ids =
    [
        (int)commonRewardType.gingerbreadMan,
        (int)commonRewardType.haixing,
        (int)commonRewardType.beike,
        (int)commonRewardType.zhangyu,
        (int)commonRewardType.baoshi,
        (int)commonRewardType.boardDice,
        (int)commonRewardType.diceCoupons,
        (int)commonRewardType.haidibaozang,
        (int)commonRewardType.juice,
        (int)commonRewardType.rankGem,
        (int)commonRewardType.TurntableSpin,
        (int)commonRewardType.openCardCount,
        (int)commonRewardType.pushCoin,
        (int)commonRewardType.bingoball,
        (int)commonRewardType.linlinkCoupons,
        (int)commonRewardType.rouletteBall,
        (int)commonRewardType.BalloonItem,
        (int)commonRewardType.blindBox,
        (int)commonRewardType.CollectCard,
        (int)commonRewardType.socialDiceCoupons,
        (int)commonRewardType.blindBoxBear,
        (int)commonRewardType.newJigsawpuzzleFragment,
    ];

    /// <summary>
    /// The scale sits on the inner icon node, so the root keeps its own scale free for whoever
    /// places or animates the object.
    /// </summary>
    [Template("pkItem{0}", PrefabType.Item, Each = nameof(Ids))]
    private static Node Build(int id) =>
        new Node("", new Node("icon").Scaled(Scale).With(new SpriteRenderer($"{ItemIcon.Atlas}/iconItem_{id}"))).With(
            new SetRenderSortOrder()
        );
}
