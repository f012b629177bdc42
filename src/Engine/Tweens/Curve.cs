namespace Veltrane.Engine.Tweens;

/// <summary>A point of a curve, written <c>(time, value)</c> or <c>(time, value, ease)</c>.</summary>
/// <param name="Ease">How the curve arrives here; when unset it flows smoothly through its neighbours.</param>
public readonly record struct CurveKey(float Time, float Value, Ease Ease = Ease.Unset)
{
    public static implicit operator CurveKey((float Time, float Value) key) => new(key.Time, key.Value);

    public static implicit operator CurveKey((float Time, float Value, Ease Ease) key) =>
        new(key.Time, key.Value, key.Ease);
}

/// <summary>An authored value over time. It holds its first and last values outside its keys.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public float EndTime => keys[^1].Time;

    public float At(float time)
    {
        if (time < keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time)
                return Between(i, time);
        }
        return keys[^1].Value;
    }

    private float Between(int next, float time)
    {
        var (from, to) = (keys[next - 1], keys[next]);
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        if (to.Ease != Ease.Unset)
            return float.Lerp(from.Value, to.Value, to.Ease.At(t));

        var bend = t * (1 - t) * span * (SlopeAt(next - 1) * (1 - t) - SlopeAt(next) * t);
        return float.Lerp(from.Value, to.Value, t * t * (3 - 2 * t)) + bend;
    }

    /// <summary>Flat at the ends and at turning points, so that the curve never overshoots a key.</summary>
    private float SlopeAt(int index)
    {
        if (index == 0 || index == keys.Length - 1)
            return 0;
        var (before, after) = (Slope(keys[index - 1], keys[index]), Slope(keys[index], keys[index + 1]));
        return before * after > 0 ? 2 * before * after / (before + after) : 0;

        static float Slope(CurveKey a, CurveKey b) => b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;
    }
}
