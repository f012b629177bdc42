/*
 * Checks the naming and the map of asset bundles, with some small helpers for checksums, query
 * strings and variants. The map turns an asset name into the path of its bundle, and reading a new
 * one replaces the old one wholly or not at all.
 */
using System.Text;

namespace Veltrane.Tests.Game.Assets;

public class BundleMapTests
{
    /// <summary>
    /// The hash goes before the first dot of the whole path, even one in a folder name, or at the
    /// end if no dot is followed by anything.
    /// </summary>
    [Theory]
    [InlineData("ui/common", "ui/common_m.ab")]
    [InlineData("ui/atlas.hd", "ui/atlas_m.hd.ab")]
    [InlineData("a.b/c", "a_m.b/c.ab")]
    [InlineData("a.", "a._m.ab")]
    public void File_names_carry_the_hash(string bundle, string file) =>
        Assert.Equal(file, Utility.InsertHashToAssetBundlePath(bundle, "m"));

    /// <summary>
    /// In order: an asset in two bundles, missing asset names, a circular dependency, an absolute
    /// path, a path that climbs out, and a hash that would do so as part of the file name.
    /// </summary>
    [Theory]
    [InlineData("{ABPath:'a',assetNames:['x']},{ABPath:'b',assetNames:['x']}")]
    [InlineData("{ABPath:'a'}")]
    [InlineData("{ABPath:'a',assetNames:[],DP:['b']},{ABPath:'b',assetNames:[],DP:['a']}")]
    [InlineData("{ABPath:'/etc/a',assetNames:[]}")]
    [InlineData("{ABPath:'../save.db',assetNames:[]}")]
    [InlineData("{ABPath:'a',MD5:'/../../b',assetNames:[]}")]
    public void A_malformed_or_escaping_map_is_refused_whole(string entries)
    {
        var map = new AssetBundleMapProvider();
        map.InitByJson("{assetBundleBuilds:[{ABPath:'old',assetNames:['x']}]}");

        Assert.ThrowsAny<Exception>(() => map.InitByJson($"{{assetBundleBuilds:[{entries}]}}"));
        // The earlier map still answers after the failed read.
        Assert.Equal("old", map.GetAssetBundlePath("x"));
    }

    [Fact]
    public void Checksums_queries_and_variants_have_their_usual_forms()
    {
        // This is the standard check value of CRC-32 for these nine digits.
        Assert.Equal("cbf43926", Utility.GetCRC32Hash(new MemoryStream(Encoding.ASCII.GetBytes("123456789"))));
        Assert.Equal("a=1&b&c", HttpUtility.ParseQueryString("x?a=1&b&c=2=3").ToString());

        var variant = new Variant();
        variant.Init(["ui/atlas.hd", "ui/atlas.sd"], ["sd", "hd"]);
        // The order of the variant list decides, not that of the bundles: sd is named first there.
        Assert.Equal("ui/atlas.sd", variant.RemapVariantPath("ui/atlas.hd"));
    }
}
