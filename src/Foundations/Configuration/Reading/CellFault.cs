namespace Veltrane.Game.Configuration;

/// <summary>A part of a composite cell that could not be read. The game logs it and goes on; the content check refuses it.</summary>
/// <param name="Entry">Its place in the list, from 1; 0 when the cell holds a single element.</param>
/// <param name="Part">Its place in the entry, from 1.</param>
/// <param name="Text">What the cell has there.</param>
public sealed record CellFault(int Entry, int Part, string Text)
{
    /// <summary>The type of the field that it was meant for; null for a part too many.</summary>
    public Type? Expected { get; init; }
    public Exception? Cause { get; init; }

    public void Log(string context)
    {
        if (Expected == null)
        {
            DebugEx.LogError($"Value {Part} has no field to go to. {context}");
            return;
        }
        var entry = Entry > 0 ? $"第{Entry}组，" : "";
        DebugEx.LogError($"{context}  {entry}第{Part}个数据，应为{Expected}");
        DebugEx.LogError($"{Cause}{context}");
    }
}
