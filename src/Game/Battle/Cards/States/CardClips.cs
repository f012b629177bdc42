namespace Veltrane.Game.Battle;

/// <summary>The motions of a card's body, which leave the card itself where it is.</summary>
internal static class CardClips
{
    private const string Body = CardTemplate.BodyName;

    public static readonly Clip TurnUp = Turning("TurnUp", 0.24f, faceUp: true);
    public static readonly Clip TurnDown = Turning("TurnDown", 0.24f, faceUp: false);
    public static readonly Clip Draw = Turning("Draw", 0.18f, faceUp: true).Y(Body, (0, 0), (0.08f, 0.22f), (0.18f, 0));

    public static readonly Clip Shake = new Clip("Shake", 0.3f)
        .X(Body, (0, 0), (0.04f, -0.09f), (0.1f, 0.08f), (0.16f, -0.06f), (0.23f, 0.03f), (0.3f, 0))
        .Turn(Body, (0, 0), (0.04f, 5), (0.1f, -5), (0.16f, 3), (0.23f, -2), (0.3f, 0));

    /// <summary>Short, since the card takes no tap until it is over, and may fit the new top card as well.</summary>
    public static readonly Clip Hint = new Clip("Hint", 0.3f)
        .Scale(Body, (0, 1), (0.08f, 1.14f), (0.22f, 1.1f), (0.3f, 1))
        .Turn(Body, (0, 0), (0.08f, -7), (0.15f, 7), (0.22f, -4), (0.3f, 0));

    public static readonly Clip Flourish = new Clip("Flourish", 1)
        .Scale(Body, (0, 1), (0.3f, 1.2f), (1, 1))
        .Turn(Body, (0, -360), (0.8f, 0));

    private static Clip Turning(string name, float seconds, bool faceUp) =>
        new Clip(name, seconds).Track(
            "",
            (node, progress) => node.Get<CardTemplate>()?.PoseTurn(faceUp, progress),
            (0, 0),
            (seconds, 1)
        );
}
