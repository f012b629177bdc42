namespace Veltrane.Game.Map;

/// <summary>The curved flight of a collected reward's picture towards the balances.</summary>
internal static class RewardFlight
{
    public const float Seconds = 1.2f;

    private const float FadeSeconds = 0.5f;

    /// <summary>Flies a copy of a picture, under the parent of its goal, and destroys it on landing.</summary>
    /// <param name="bendAt">How far along the way it is furthest off the straight line.</param>
    /// <param name="bend">By how many pixels, to the left.</param>
    public static Tween Launch(Image picture, Node goal, float bendAt, float bend, Action landed, bool fades = true)
    {
        var image = new Image
        {
            Sprite = picture.Sprite,
            KeepAspect = true,
            BlocksPointer = false,
        };
        var copy = new Node("Flying") { Size = picture.Node.Size, Layer = goal.Layer }.With(image);
        copy.SetParent(goal.Parent, keepWorld: false);
        copy.Position = picture.Node.Position;

        var way = goal.LocalPosition - copy.LocalPosition;
        var left = Vector3.Normalize(new Vector3(-way.Y, way.X, 0));
        if (fades)
            image.FadeTo(0, FadeSeconds).After(Seconds - FadeSeconds);
        return copy.MoveLocalAlong([copy.LocalPosition + way * bendAt + left * bend, goal.LocalPosition], Seconds)
            .OnComplete(() =>
            {
                copy.Alive()?.Destroy();
                landed();
            });
    }
}
