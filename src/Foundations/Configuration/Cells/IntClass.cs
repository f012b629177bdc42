namespace Veltrane.Game.Configuration;

/// <summary>An entry of a list of integers.</summary>
public sealed class IntClass
{
    public int Value;
}

/// <summary>An entry of a list of numbers.</summary>
public sealed class FloatClass
{
    public float Value;
}

/// <summary>An entry of a list of texts.</summary>
public sealed class StringClass
{
    public string Value = "";
}
