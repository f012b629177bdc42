using System.Collections.Specialized;

namespace Veltrane.Game.Assets;

/// <summary>The names and values of an address's query. Nothing is escaped or unescaped.</summary>
public sealed class HttpQSCollection : NameValueCollection
{
    public override string ToString() =>
        string.Join('&', AllKeys.Select(name => this[name] is { Length: > 0 } value ? $"{name}={value}" : name));
}

/// <summary>Reads the query of an address.</summary>
public static class HttpUtility
{
    public static HttpQSCollection ParseQueryString(string s)
    {
        var query = new HttpQSCollection();
        foreach (var pieces in s[(s.IndexOf('?') + 1)..].Split('&').Select(pair => pair.Split('=')))
            query.Add(pieces[0], pieces.Length == 2 ? pieces[1] : "");
        return query;
    }
}
