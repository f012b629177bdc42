using Newtonsoft.Json.Linq;
using Veltrane.Game.Social;

namespace Veltrane.Dev.Driver;

/// <summary>Someone else on a server, who speaks to it without a game.</summary>
public sealed class OtherDevice(string address) : IDisposable
{
    private readonly HttpClient client = new();

    public int UserId { get; private set; }

    /// <returns>The reply's code.</returns>
    public int LogIn(string openId, LoginPlatformType platform = LoginPlatformType.Visitors, string token = "")
    {
        var reply = Send("GET", $"st/auth?platform={(int)platform}&openid={openId}&data={openId}&token={token}");
        UserId = (int?)reply["data"]?["user_id"] ?? 0;
        return (int)reply["code"]!;
    }

    /// <summary>Logs in as a new visitor who has chosen a name.</summary>
    public OtherDevice Join(string name)
    {
        LogIn(Guid.NewGuid().ToString("N"));
        Upload(new PlayerDataEntity { PlayerName = name });
        return this;
    }

    /// <summary>Makes an outside account and logs in with it.</summary>
    public OutsideAccount CreateAccount(LoginPlatformType platform, string name)
    {
        var account = Send("POST", "signin/account", new { platform, name })["data"]!.ToObject<OutsideAccount>()!;
        LogIn(account.id, platform, account.token);
        return account;
    }

    /// <summary>Goes on from what is stored, as another device of the same player.</summary>
    /// <param name="level">One before the first stop of the map, so that it is its own position.</param>
    public void StoreProgress(int level, int coins)
    {
        var items = new PlayerItemDataEntity();
        items.ItemDataInfo[(int)commonRewardType.coin] = coins;
        var version = Stored<SaveVersionEntity>() ?? new SaveVersionEntity();
        version.Count("another");
        Upload(new MapDataEntity { LevelID = level, MapItemIndex = level }, items, version);
    }

    public T? Stored<T>()
        where T : BaseEntity, new()
    {
        var key = new T().EnumInterface.ToString();
        return (string?)Send("GET", $"st/user/data?fields={key}")["data"]![key] is { } text
            ? TolvikTools.DeserializeBase64JsonToObject<T>(text)
            : null;
    }

    public Friends List(string path) => Send("GET", path)["data"]!.ToObject<Friends>()!;

    public bool Does(string method, string path, object body) =>
        (int)Send(method, path, body)["code"]! == (int)ENetCodeType.Ok;

    public JObject Send(string method, string path, object? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), address + path);
        request.Content = body == null ? null : new StringContent(StoredJson.Write(body));
        using var reply = client.Send(request);
        using var text = new StreamReader(reply.Content.ReadAsStream());
        return JObject.Parse(AESEncryption.AESDecryptString(text.ReadToEnd()));
    }

    public void Dispose() => client.Dispose();

    private void Upload(params List<BaseEntity> entities) =>
        Send("POST", "st/user/data", SaveDataManager.UploadOf(entities));
}
