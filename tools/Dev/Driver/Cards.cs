using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

/// <summary>Lets a journey write <c>player.Tap(Card("8H"))</c>.</summary>
public static class Cards
{
    public static CardName Card(string name) => new(name);

    /// <summary>The level's props of one class, in the level's order.</summary>
    public static List<T> PropsOf<T>() => [.. ScenePropsManager.Instance.GetScenePropsDic().Values.OfType<T>()];

    public static T Prop<T>() => PropsOf<T>()[0];
}

/// <summary>A card of the field, named as in a <see cref="LevelSketch"/>.</summary>
public sealed record CardName(string Name)
{
    /// <summary>The card that shows this face, or else the one that will when it turns.</summary>
    public CardTemplate? Find()
    {
        var field = BattleCenter.GetFieldOperationCards().OrderBy(card => card.IsCovered).ToList();
        return field.Find(card => LevelSketch.NameOf(card) == Name)
            ?? field.Find(card =>
                card.StageCardDataBase?.PokerData is { } face
                && LevelSketch.NameOf(new MergeCardData(EMergeCardType.Poker, face.Suit, face.Order)) == Name
            );
    }
}
