/*
 * Moves one fish over the rectangle of its parent node, from beyond one side to beyond the other,
 * and then reports it through RemoveFishObj. FishLayer creates the node from the template, calls
 * Init once it is parented, and removes it on that event.
 */
namespace Veltrane.Game.Home;

/// <summary>A decorative fish, which crosses the rectangle of its layer once.</summary>
public sealed class Fish : Component
{
    public const string Template = "Fish_0{0}";
    public const int Kinds = 4;

    private const float OffScreen = 0.5f;

    public void Init()
    {
        var water = Node.Parent!;
        var view = Rect.Between(water.ToWorld(water.Rect.Min.WithZ()).XY(), water.ToWorld(water.Rect.Max.WithZ()).XY());
        var (size, swimsLeft) = (Rng.Range(0.2f, 0.3f), Toss());
        var (left, right) = (view.Min.X - OffScreen, view.Max.X + OffScreen);
        var end = At(swimsLeft ? left : right, view.Min.Y);
        // The bend is picked from the half the fish swims towards and from the upper half of the
        // water.
        var bend = At(Rng.Range(view.Center.X, swimsLeft ? view.Min.X : view.Max.X), view.Center.Y);
        Node.Position = At(swimsLeft ? right : left, view.Min.Y);
        // The picture has its head to the left, since the tail sits at x 82, so a negative x scale
        // turns a fish that swims right.
        Node.LocalScale = new Vector3(swimsLeft ? size : -size, size, size);

        var seconds = Rng.Range(5, 13);
        var swim = Toss()
            ? Node.MoveTo(end, seconds).Eased(Toss() ? Ease.OutSine : Ease.InSine)
            : Node.MoveAlong([bend, end], seconds).Eased(Ease.InSine);
        swim.OnComplete(RemoveFish);

        Vector3 At(float x, float lowest) => new(x, Rng.Range(lowest, view.Max.Y), Node.Position.Z);

        static bool Toss() => Rng.Value < 0.5f;
    }

    public void RemoveFish() => EventListenerManager.Trigger(EGameEvet.RemoveFishObj, this);

    protected override void OnDisable() => Node.KillTweens();

    [Template(Template, PrefabType.UI, UiType = UiType.Cell, From = 1, To = Kinds)]
    private static Node Build(int kind)
    {
        var swim = new Clip("Swim", 0.7f, loop: true)
            .Turn("Tail", (0, -12), (0.35f, 12), (0.7f, -12))
            .Turn("Body", (0, 2), (0.35f, -2), (0.7f, 2));
        return new Node(
            "",
            new Node("Tail", Kit.Picture($"Fish/Tail{kind}").At(44, 0)).At(82, 0),
            Kit.Picture($"Fish/Body{kind}").Named("Body")
        ).With(new ClipPlayer(swim), new Fish());
    }
}
