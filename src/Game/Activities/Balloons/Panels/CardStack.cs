namespace Veltrane.Game.Activities.Balloons;

/// <summary>The cards in hand, fanned along the counter. The row slides so that its top card is always at the node.</summary>
public sealed class CardStack : Component
{
    public const string Picture = "Balloons/puke_balloon";

    private const float Pitch = 19;
    private const float SlideSeconds = 0.2f;

    /// <summary>As many as the counter has room for.</summary>
    private const int MostShown = 16;

    private Node CardParent = null!;

    public static Node Build()
    {
        var stack = new CardStack();
        var cards = Enumerable.Range(1 - MostShown, MostShown).Select(at => Kit.Picture(Picture).At(at * Pitch, 0));
        return Kit.Box(0, 0, Kit.Box(0, 0, cards).Into(out stack.CardParent)).With(stack);
    }

    /// <param name="slides">The top card has just gone, and the next moves up.</param>
    public void Show(int count, bool slides = false)
    {
        foreach (var (index, card) in CardParent.Children.Index())
            card.Active = MostShown - index <= count;
        CardParent.KillTweens();
        CardParent.At(slides ? -Pitch : 0, 0).MoveLocalXTo(0, SlideSeconds);
    }
}
