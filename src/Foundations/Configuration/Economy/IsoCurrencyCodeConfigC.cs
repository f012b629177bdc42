namespace Veltrane.Game.Configuration;

/// <summary>Maps the store's currency codes to price regions.</summary>
[Form("IsoCurrencyCodeConfig")]
public sealed class IsoCurrencyCodeConfigC : Table<IsoCurrencyCodeConfigC, FIsoCurrencyCodeData>
{
    public const string DefaultRegion = "US";

    public static string RegionOf(string? isoCurrencyCode) =>
        string.IsNullOrEmpty(isoCurrencyCode)
            ? DefaultRegion
            : GetDataList().Find(row => row.isoCurrencyCode == isoCurrencyCode)?.currency ?? DefaultRegion;
}

/// <summary>A currency code and its two-letter region.</summary>
public sealed class FIsoCurrencyCodeData
{
    public int id;
    public string isoCurrencyCode = "";
    public string currency = "";
}
