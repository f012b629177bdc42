namespace Veltrane.Engine.Widgets;

/// <summary>Toggles of which at most one is on, such as a row of tabs.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> members = [];

    /// <summary>Raised with the index of the member that came on.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<Toggle> Members => members;

    /// <summary>The index of the member that is on, or -1.</summary>
    public int Selected
    {
        get => members.FindIndex(static member => member.IsOn);
        set => members[value].IsOn = true;
    }

    public void Add(Toggle toggle)
    {
        members.Add(toggle);
        toggle.Group = this;
    }

    public void SelectSilently(int index) => members[index].SetSilently(true);

    internal void Choose(Toggle chosen, bool notify)
    {
        foreach (var other in members.Where(member => member != chosen))
            other.Set(false, notify);
        if (notify)
            Changed?.Invoke(members.IndexOf(chosen));
    }
}
