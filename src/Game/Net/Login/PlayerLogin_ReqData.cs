namespace Veltrane.Game.Net;

/// <summary>A login. Its fields become the query, in this order.</summary>
public class PlayerLogin_ReqData : HttpReqDataBase
{
    public LoginPlatformType platform;
    public string? openid = "";
    public string? device_id = "";
    public string adid = "";
    public string country = "";

    // What proves an outside account. A visitor leaves these empty.
    public string token = "";
    public string data = "";
    public string puk = "";

    /// <summary>The login of this device on a platform.</summary>
    public static PlayerLogin_ReqData For(LoginPlatformType platform, string token = "") =>
        new()
        {
            platform = platform,
            openid = DeviceIdTool.GetOpenId(platform),
            device_id = DeviceDataEntity.Current.DeviceId,
            adid = DeviceDataEntity.Current.AdId,
            country = PlatformServices.Device.Region,
            token = token,
        };
}
