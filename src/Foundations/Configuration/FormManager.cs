namespace Veltrane.Game.Configuration;

/// <summary>Loads every table at start-up.</summary>
public static class FormManager
{
    private static readonly (string Name, FormReader Read)[] Forms = [.. FormAttribute.FindAll()];

    public static IEnumerable<string> FormNames => Forms.Select(form => form.Name);

    /// <summary>
    /// Starts all loads. <paramref name="callBack"/> runs once all have succeeded; <paramref name="onFailed"/> gets the
    /// name of each form that is missing or malformed, and the callback then never runs.
    /// </summary>
    public static void ReadFroms(Action<bool>? callBack, Action<string>? onFailed = null)
    {
        var batch = new LoadBatch("ReadForms", FormNames, callBack, onFailed);
        foreach (var (name, read) in Forms)
            read(name, (success, _) => batch.Report(name, success));
    }
}
