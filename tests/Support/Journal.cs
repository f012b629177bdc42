namespace Veltrane.Tests.Support;

/// <summary>What the outside services have been told since a test began to listen.</summary>
public sealed class Journal : List<JournalEntry>
{
    public static Journal Listen()
    {
        var journal = new Journal();
        ServiceJournal.Written += journal.Add;
        return journal;
    }

    public List<string> Names(string service) =>
        [.. this.Where(entry => entry.Service == service).Select(entry => entry.Name)];
}
