namespace Veltrane.Game.Battle;

/// <summary>The tank's crate on the beach, which takes the tap.</summary>
public sealed class StorageTankCollider : Component, IClickHandler
{
    public void OnPointerClick(PointerEvent pointer) => BattleCenter.FieldStorageTank.OnStorageTank();

    /// <summary>A parked card stands between the crate's back and its front board.</summary>
    internal static Node Build()
    {
        const int CardOrder = SortOrderDefine.StorageTankOderIndex;
        var tank = new Node(
            "Tank",
            new Node("Back").With(new SpriteRenderer("Boosters/TankBack", CardOrder - 2)),
            new Node("Front").With(
                new SpriteRenderer("Boosters/TankFront", CardOrder + SortOrderDefine.OperationCardSortOrderMultiple)
            )
        );
        L2Tools.ChangeGameObjectLayer(tank, GameLayerType.CardTemplate);
        return tank.With(new CollisionBox { Size = new(1.35f, 1.8f, 0.01f) }, new StorageTankCollider());
    }
}
