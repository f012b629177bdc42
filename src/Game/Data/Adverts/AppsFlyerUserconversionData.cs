/*
 * Receives the attribution JSON, whose keys are matched to the field names, so renaming a field
 * loses its value. UserProperties then pairs nine of the fields with analytics properties for
 * AFPlayerDataEntity to send.
 */
namespace Veltrane.Game.Data;

/// <summary>What the attribution service knows about the install.</summary>
public class AppsFlyerUserconversionData
{
    public bool is_first_launch;
    /// <summary>
    /// Typed as object, so a JSON string or number is accepted alike.
    /// </summary>
    public object? adset;
    public object? campaign_id;
    public string? media_source;
    public object? af_siteid;
    public object? adset_id;
    public string? af_status;
    public string? campaign;
    public string? af_ad;
    public string? ad_id;
    public string? af_referrer_customer_id;

    /// <summary>
    /// Absent fields are still listed, with a null value.
    /// </summary>
    internal (ETGAUserEvent Property, object? Value)[] UserProperties() =>
        [
            (ETGAUserEvent.af_status, af_status),
            (ETGAUserEvent.media_source, media_source),
            (ETGAUserEvent.campaign, campaign),
            (ETGAUserEvent.campaign_id, campaign_id),
            (ETGAUserEvent.adset, adset),
            (ETGAUserEvent.adset_id, adset_id),
            (ETGAUserEvent.af_ad, af_ad),
            (ETGAUserEvent.ad_id, ad_id),
            (ETGAUserEvent.af_siteid, af_siteid),
        ];
}
