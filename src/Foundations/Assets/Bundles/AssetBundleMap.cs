using Newtonsoft.Json;

namespace Veltrane.Game.Assets;

public enum UpdateModel
{
    Non = 0,
    AsNeededUpdate = 1,
}

/// <summary>Says which bundle holds which asset, what each bundle needs, and which file stands for it.</summary>
public sealed class AssetBundleMap
{
    public string[]? allAssetBundlesWithVariant { get; set; }

    [JsonProperty(Required = Required.Always)]
    public AssetBundleItem[] assetBundleBuilds { get; set; } = [];

    public sealed class AssetBundleItem
    {
        [JsonProperty(Required = Required.Always)]
        public string ABPath { get; set; } = "";

        [JsonProperty(Required = Required.Always)]
        public string[] assetNames { get; set; } = [];

        /// <summary>What the direct dependencies need in turn.</summary>
        public string[]? InDP { get; set; }

        /// <summary>The direct dependencies.</summary>
        public string[]? DP { get; set; }
        public string MD5 { get; set; } = "";
        public int length { get; set; }
        public UpdateModel UM { get; set; }

        [JsonIgnore]
        public string[] AllDependencies => field ??= [.. DP ?? [], .. InDP ?? []];

        public string GetAssetBundleFilePathWithMD5() => Utility.InsertHashToAssetBundlePath(ABPath, MD5);
    }
}
