using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Tests.Damage;

/// <summary>Damages bytes, JSON and tables at random. The same seed does the same damage.</summary>
public sealed class Mutator(int seed)
{
    private static readonly string[] Numbers = ["-1", "0", "7", "99", "-2147483648", "2147483647"];

    private static readonly string[] Strays =
    [
        .. Numbers,
        .. "null null null true [] {} [null] 1e40 0.5 9223372036854775807 99999999999999999999".Split(' '),
        .. "\"\" \"x\" \"-5\" \"99999999999999999\" {\"1\":null}".Split(' '),
    ];

    private readonly Random dice = new(seed);

    public static JToken Parse(string json) =>
        JToken.Load(new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None });

    public T OneOf<T>(IReadOnlyList<T> choices) => choices[dice.Next(choices.Count)];

    /// <summary>Cuts the end off, or changes a few bytes, as often as not near the start, where the headers are.</summary>
    public byte[] Bytes(byte[] whole)
    {
        if (dice.Next(4) == 0)
            return whole[..dice.Next(whole.Length)];
        var damaged = whole.ToArray();
        var reach = Math.Min(whole.Length, OneOf([100, 4096, int.MaxValue, int.MaxValue]));
        for (var count = dice.Next(1, 4); count > 0; count--)
            damaged[dice.Next(reach)] ^= (byte)dice.Next(1, 256);
        return damaged;
    }

    public string Text(string whole) => Encoding.UTF8.GetString(Bytes(Encoding.UTF8.GetBytes(whole)));

    /// <summary>Mostly keeps the syntax, and puts a stray value in some place or takes one out.</summary>
    public string Json(string whole)
    {
        var root = Parse(whole);
        var places = ((JContainer)root).Descendants().Where(token => token is not JProperty).ToList();
        if (places.Count == 0 || dice.Next(8) == 0)
            return Text(whole);
        var place = OneOf(places);
        if (dice.Next(8) == 0)
            (place.Parent as JProperty ?? place).Remove();
        else
            place.Replace(Parse(OneOf(place.Type == JTokenType.Integer && dice.Next(2) == 0 ? Numbers : Strays)));
        return root.ToString(Formatting.None);
    }

    /// <summary>Mostly puts a stray text in one cell.</summary>
    public string Table(string whole)
    {
        if (dice.Next(4) == 0)
            return Text(whole);
        var rows = whole.Split("\r\n").Select(line => line.Split('\t')).ToList();
        var row = OneOf(rows);
        row[dice.Next(row.Length)] = OneOf([.. Numbers, "", "x", ";", ",", "|", "1,2", "1;1;", "1,2,3,4,5,6;", "\t"]);
        return string.Join("\r\n", rows.Select(cells => string.Join('\t', cells)));
    }
}
