namespace Veltrane.Game.Activities;

/// <summary>The arm of a slot machine.</summary>
public static class ReelLever
{
    /// <summary>Playing its <see cref="ClipPlayer"/> pulls it.</summary>
    public static Node Build()
    {
        var lever = Kit.Picture("Reels/Lever");
        lever.Pivot = new Vector2(0.5f, 0.1f);
        var pull = new Clip("Pull", 0.7f).ScaleY("", (0, 1), (0.25f, -0.6f), (0.7f, 1, Ease.OutBack));
        return lever.With(new ClipPlayer(pull) { AutoPlay = false });
    }
}
