namespace Veltrane.Game.Data;

/// <summary>
/// How many times each device has changed this copy of the save. A copy that knows all the changes of another is the newer
/// one; when each has some that the other lacks, only the player can choose. It is written with whatever it counts.
/// </summary>
public class SaveVersionEntity() : BaseEntity<SaveVersionEntity>(GameInterface.SaveVersion)
{
    public Dictionary<string, int> Changes
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public void Count(string device) => Changes[device] = Changes.GetValueOrDefault(device) + 1;

    public bool Knows(SaveVersionEntity other) =>
        other.Changes.All(entry => Changes.GetValueOrDefault(entry.Key) >= entry.Value);

    /// <summary>Makes this copy the newer one, whatever the other holds.</summary>
    public void Supersede(SaveVersionEntity? other)
    {
        foreach (var (device, count) in other?.Changes ?? [])
            Changes[device] = Math.Max(count, Changes.GetValueOrDefault(device));
    }
}
