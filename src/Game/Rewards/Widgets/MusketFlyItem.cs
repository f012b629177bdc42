namespace Veltrane.Game.Rewards;

/// <summary>The picture of an item that flies out of the treasure chest.</summary>
public sealed class MusketFlyItem : Component
{
    public void InitData(int id) => ItemIcon.Show(Node.Child("Star").Require<Image>(), id);

    [Template(nameof(MusketFlyItem), PrefabType.Item)]
    private static Node Build() =>
        new Node("", Kit.Glow(130), Kit.Picture("Icons/Star", 80).Named("Star")).With(new MusketFlyItem());
}
