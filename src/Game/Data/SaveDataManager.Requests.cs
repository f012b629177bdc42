/*
 * Reads and writes the server's copy of the save through one endpoint, with GET to fetch and POST
 * to upload. Entities are first narrowed to those that take part in that direction, then turned
 * into a list of keys or a dictionary of encoded values. Both paths end in a sender that logs in
 * debug mode and hands the reply on unjudged, so the caller has to check for null and for failure.
 */
using Newtonsoft.Json;

namespace Veltrane.Game.Data;

// Reading and writing the server's copy.
public sealed partial class SaveDataManager
{
    public void GetJsonDataFromServer(List<BaseEntity>? list, Action<GetData_ResData?> callback)
    {
        // With a null or empty list the callback never runs, so nothing may wait on it.
        if (list is not { Count: > 0 })
            return;
        var wanted = list.Where(entity => entity.IsUpdateFromServer()).Select(entity => entity.EnumInterface);
        GetJsonDataFromServer([.. wanted], callback);
    }

    /// <summary>
    /// The keys travel as one field, for example "MapData|SaveVersion".
    /// </summary>
    public void GetJsonDataFromServer(List<GameInterface> keys, Action<GetData_ResData?> callback) =>
        SendGetUserDataMessage(callback, new GetData_ReqData { fields = string.Join('|', keys) });

    /// <summary>Uploads everything, changed or not and online or not, as when the player keeps the local copy.</summary>
    public void SaveAllDataToServerUnCheck(Action<HttpResDataBase?>? callback) =>
        SaveDataEntityToServer(entities, callback);

    public void SaveDataEntityToServer(BaseEntity? entity, Action<HttpResDataBase?>? callback = null)
    {
        // An entity that isn't uploaded is skipped without a call to the callback.
        if (entity?.IsUpdateToServer() == true)
            SaveDataEntityToServer([entity], callback);
    }

    public void SaveDataEntityToServer(List<BaseEntity>? list, Action<HttpResDataBase?>? callback = null)
    {
        if (list is { Count: > 0 })
            SendSaveUserDataMessage(UploadOf(list), callback);
    }

    public void SendGetUserDataMessage(Action<GetData_ResData?> callback, GetData_ReqData request) =>
        NetHttpManager.RequestNew<GetData_ResData>(
            ENetProType.st_user_data,
            request,
            reply =>
            {
                if (IsDebug)
                    LogDownload(reply?.data ?? []);
                callback(reply);
            },
            HttpRequestFormat.GET
        );

    public void SendSaveUserDataMessage(SaveData_ReqData request, Action<HttpResDataBase?>? callback) =>
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_user_data,
            request,
            reply =>
            {
                if (IsDebug)
                    LogUpload(request.data, reply);
                callback?.Invoke(reply);
            },
            HttpRequestFormat.POST
        );

    /// <summary>
    /// Serialises at once, so changes made while the request is under way wait for a later upload.
    /// Two entities with the same key would throw; registration keeps one for each key.
    /// </summary>
    internal static SaveData_ReqData UploadOf(List<BaseEntity> list) =>
        new()
        {
            data = list.Where(entity => entity.IsUpdateToServer())
                .ToDictionary(entity => entity.EnumInterface.ToString(), TolvikTools.SerializationObjectToBase64Json),
        };

    private static void LogDownload(Dictionary<string, string> data)
    {
        foreach (var (key, value) in data)
        {
            // Quotes are stripped as in JsonDBaseEntity, since they would fail the Base64 check.
            // The mask "***" fails it too and is logged as it stands.
            var text = Loggable(key, value).Replace("\"", "");
            var json = System.Buffers.Text.Base64.IsValid(text) ? TolvikTools.Base64Decoding(text) : text;
            DebugEx.Log($"AA SendGetUserDataMessage item.Key:{key} item.Value：{json}");
        }
    }

    private static void LogUpload(Dictionary<string, string> data, HttpResDataBase? reply)
    {
        // Masks a copy, because the request's own dictionary holds the real values.
        var shown = data.ToDictionary(entry => entry.Key, entry => Loggable(entry.Key, entry.Value));
        // A null reply counts as a failure, with an empty message.
        var outcome = reply?.IsSus() == true ? " 成功" : $" 失败  服务器返回的msg:{reply?.msg}";
        DebugEx.Log($"Data :向服务器覆盖对象:{JsonConvert.SerializeObject(new { data = shown })}{outcome}");
    }

    /// <summary>An account record that an older version uploaded may still hold an access token.</summary>
    private static string Loggable(string key, string? value) =>
        key == nameof(GameInterface.UserData) ? "***" : value ?? "";
}
