namespace Veltrane.Game.Configuration;

/// <summary>The text of a table breaks the format. The message names the table, and the column and row where known.</summary>
public sealed class TableFormatException(string message, Exception? cause = null) : FormatException(message, cause);
