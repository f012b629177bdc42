namespace Veltrane.Game.Activities;

/// <summary>A layer over a game, on which a prize flies from where it was won to its counter.</summary>
public sealed class PrizeFlight : Component
{
    private const float CoinSize = 52;
    private const float ItemSize = 130;

    public static Node Build() => Kit.Layer("ItemParent").With(new PrizeFlight());

    /// <summary>Coins fly as a shower, and anything else as its picture and count.</summary>
    /// <param name="from">In the world.</param>
    /// <param name="landed">Does not run if the layer is switched off first.</param>
    public void Fly(GeneralItemData item, Vector3 from, Node goal, Action landed)
    {
        var (start, end) = (Node.ToLocal(from), Node.ToLocal(goal.Position));
        var flight = item.Id == (int)commonRewardType.coin ? Shower(start, end) : Single(item, start, end);
        flight.Then(() => ArrivalPulse.Play(goal, goal, 1.5f)).Then(landed).For(this);
    }

    /// <summary>The same for a routine, whose wait ends as the prize lands.</summary>
    public Wait Fly(GeneralItemData item, Vector3 from, Node goal) =>
        Wait.Callback(landed => Fly(item, from, goal, landed));

    /// <summary>Shows a picture and its count over a spot for a second, as a shower has no count of its own.</summary>
    public void Announce(GeneralItemData item, Vector3 over)
    {
        var sign = Launch<ItemIcon>(ItemIcon.Build(ItemSize * 0.8f).Scaled(0), over);
        sign.Init(item.Id, item.Num);
        Tween
            .Sequence()
            .Then(sign.Node.ScaleTo(1, 0.4f).Eased(Ease.OutBack))
            .With(sign.Node.MoveLocalYTo(sign.Node.LocalPosition.Y + 80, 0.5f))
            .Wait(0.6f)
            .Then(sign.Node.ScaleTo(0, 0.2f))
            .Then(sign.Node.Destroy)
            .For(this);
    }

    /// <summary>Puts something that moves by itself on the layer, at a world position.</summary>
    public T Launch<T>(Node flyer, Vector3 from)
        where T : Component
    {
        Node.AddChildren(flyer);
        flyer.SetLayerDeep(Node.Layer);
        flyer.Position = from;
        return flyer.Require<T>();
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        Node.DestroyChildren();
    }

    private Sequence Shower(Vector3 start, Vector3 end)
    {
        var shower = Tween.Sequence();
        for (var left = Rng.Range(10, 15); left > 0; left--)
        {
            var spot = start + new Vector3(Rng.InsideUnitCircle() * 60, 0);
            var coin = Add(Kit.Picture("Icons/Coin", CoinSize), spot);
            var bend = Vector3.Lerp(spot, end, 0.5f) + new Vector3(Rng.Range(-30f, 30f), -70, 0);
            var appears = Rng.Range(0.1f, 0.5f);
            var (leaves, seconds) = (appears + Rng.Range(0.2f, 0.4f), Rng.Range(0.7f, 0.9f));
            shower
                .At(appears, coin.ScaleTo(1, 0.2f).Eased(Ease.OutBack))
                .At(leaves, coin.MoveLocalAlong([bend, end], seconds).Eased(Ease.InSine))
                .At(leaves + seconds, coin.Destroy);
        }
        return shower;
    }

    private Sequence Single(GeneralItemData item, Vector3 start, Vector3 end)
    {
        var flyer = Add(ItemIcon.Build(ItemSize).Into(out ItemIcon icon), start);
        icon.Init(item.Id, item.Num);
        return Tween
            .Sequence()
            .Then(flyer.ScaleTo(1, 0.5f).Eased(Ease.OutBack))
            .Wait(0.5f)
            .Then(() => icon.countText.Node.Active = false)
            .Then(flyer.MoveLocalTo(end, 1))
            .With(flyer.ScaleTo(0.5f, 0.8f))
            .Then(flyer.Destroy);
    }

    private Node Add(Node flyer, Vector3 at)
    {
        Node.AddChildren(flyer.At(at.X, at.Y).Scaled(0));
        flyer.SetLayerDeep(Node.Layer);
        return flyer;
    }
}
