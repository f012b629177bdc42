namespace Veltrane.ContentBuild.Sounds;

/// <summary>One note. Times are in seconds; its pitch glides from one frequency to the other.</summary>
public sealed record Note(
    string Instrument,
    float Start,
    float Length,
    float FromHz,
    float ToHz,
    float Gain,
    float Pan,
    float? Attack,
    float Ring
);

/// <summary>All that makes up one sound or tune.</summary>
public sealed record Recipe(string Name, string Origin, bool IsMusic)
{
    public List<Note> Notes { get; init; } = [];

    /// <summary>The loudest sample, of 1.</summary>
    public float Level { get; init; }
    public float Room { get; init; }
    public float Echo { get; init; }
    public float EchoSeconds { get; init; }

    /// <summary>The length of a seamless loop, or 0 for a sound that rings out.</summary>
    public float LoopSeconds { get; init; }
    public int Channels => IsMusic ? 2 : 1;

    /// <summary>A text that differs between any two recipes that sound different.</summary>
    public string Describe() => string.Join('\n', [this with { Name = "", Origin = "" }, .. Notes.Cast<object>()]);
}
