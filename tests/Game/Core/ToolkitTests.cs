/*
 * Tables of inputs and expected results for the stateless helpers in TolvikTools: merging JSON,
 * encoding records, formatting time, comparing versions, decoding escapes and plane geometry.
 */
namespace Veltrane.Tests.Game.Core;

public class ToolkitTests
{
    /// <summary>
    /// A null in the overlay keeps an existing value but is added where the member is new. Arrays
    /// merge by index, so [9] over [1,2,3] gives [9,2,3]. A date stays the text it was, and an
    /// overlay that is no object, or has text after it, gives an empty result.
    /// </summary>
    [Theory]
    [InlineData("{a:2,b:[9],c:{e:5},f:null}", """{"a":2,"b":[9,2,3],"c":{"d":1,"e":5},"f":null}""")]
    [InlineData("{a:null,b:[null,7,8,9],c:5}", """{"a":1,"b":[1,7,8,9],"c":5}""")]
    [InlineData("{a:'2027-01-01T00:00:00+08:00'}", """{"a":"2027-01-01T00:00:00+08:00","b":[1,2,3],"c":{"d":1}}""")]
    [InlineData("[1]", "")]
    [InlineData("{a:2} junk", "")]
    public void Json_merges_by_member_and_index(string overlay, string merged) =>
        Assert.Equal(merged, TolvikTools.MergeJson("{a:1,b:[1,2,3],c:{d:1}}", overlay));

    [Fact]
    public void Saved_records_travel_as_base64_of_their_json()
    {
        Assert.Equal("eyJhIjoxfQ==", TolvikTools.SerializationObjectToBase64Json(new { a = 1 }));
        Assert.Equal(1, TolvikTools.DeserializeBase64JsonToObject<Dictionary<string, int>>("eyJhIjoxfQ==")?["a"]);
        // Empty text means no record and gives null, while text that is not base64 throws.
        Assert.Null(TolvikTools.DeserializeBase64JsonToObject<object>(""));
        Assert.Throws<FormatException>(() => TolvikTools.DeserializeBase64JsonToObject<object>("?"));
    }

    [Theory]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    public void A_countdown_shows_only_the_units_it_needs(int seconds, string text) =>
        Assert.Equal(text, TolvikTools.Format(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// Parts compare as numbers, so 1.9 is not newer than 1.10. With an equal start the longer
    /// version is newer, and an empty current version never asks for an update.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", "1.2.4", true)]
    [InlineData("1.10", "1.9", false)]
    [InlineData("1.2", "1.2", false)]
    [InlineData("1.2", "1.2.1", true)]
    [InlineData("1.2.1", "1.2", false)]
    [InlineData("", "1", false)]
    public void Versions_compare_number_by_number(string current, string offered, bool isNewer) =>
        Assert.Equal(isNewer, TolvikTools.CheckVersionUpdate(current, offered));

    /// <summary>
    /// The second text has no backslash and the third has an escaped one, so both must come back
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData(@"{user:Ren\u00e9e}", "{user:Renée}")]
    [InlineData("menu41", "menu41")]
    [InlineData(@"a\\u0041", @"a\\u0041")]
    public void Only_real_escapes_become_characters(string raw, string text) =>
        Assert.Equal(text, TolvikTools.FromUnicodeString(raw));

    [Fact]
    public void Centres_and_perpendiculars()
    {
        Assert.Equal(
            new Vector2(1, 1),
            TolvikTools.GetCenterPoint([new(0, 0, 0), new(2, 0, 0), new(2, 2, 0), new(0, 2, 0)])
        );
        Assert.Equal(new Vector2(2, 1), TolvikTools.GetCenterPoint([new(0, 0, 0), new(4, 2, 0)]));
        Assert.Equal(Vector2.Zero, TolvikTools.GetCenterPoint([]));
        // The foot of the perpendicular lies outside the two given points, so the line counts as
        // endless.
        Assert.Equal(new Vector2(-4, 0), TolvikTools.GetIntersection(Vector2.Zero, new(10, 0), new(-4, 5)));
    }
}
