namespace Veltrane.Game.Assets;

/// <summary>
/// Marks a static method that builds a detached node tree as the template called <see cref="Name"/>.
/// A name holding "{0}" declares a family, with one template for each value of <see cref="Each"/>
/// or each number from <see cref="From"/> to <see cref="To"/>; the method takes that value.
/// Outside a family the method may take the template's name.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string name, PrefabType type) : Attribute
{
    public string Name { get; } = name;
    public PrefabType Type { get; } = type;

    /// <summary>A folder below the kind's own, or a whole one that starts with "Assets/".</summary>
    public string? Folder { get; set; }

    /// <summary>A static member of the same class that lists the family's texts, numbers or enum values.</summary>
    public string? Each { get; set; }
    public int From { get; set; } = 1;
    public int To { get; set; }

    /// <summary>The panel's layer. The pool allows one instance of anything but `Non` and `Cell`.</summary>
    public UiType UiType { get; set; } = UiType.Top;
    public UIMatchType MatchType { get; set; } = UIMatchType.Auto;
    public LoadType LoadType { get; set; } = LoadType.None;
    public int PopUpPriority { get; set; }
}
