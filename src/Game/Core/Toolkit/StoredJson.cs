using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Veltrane.Game.Core;

/// <summary>
/// The JSON of saves, level files and server replies. Reading lets no null in where the code expects a value: a member
/// keeps its default, and an entry of a list or a map is left out.
/// </summary>
public static class StoredJson
{
    private static readonly NullFreeCollections Contracts = new();

    private static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };

    private static readonly JsonSerializerSettings Reading = new()
    {
        ContractResolver = Contracts,
        NullValueHandling = NullValueHandling.Ignore,
    };

    /// <exception cref="JsonException">The text is malformed, or does not fit the type.</exception>
    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, Reading);

    public static string Write(object value) => JsonConvert.SerializeObject(value, Writing);

    private sealed class NullFreeCollections : DefaultContractResolver
    {
        protected override JsonContract CreateContract(Type objectType)
        {
            var contract = base.CreateContract(objectType);
            if (contract is JsonArrayContract or JsonDictionaryContract)
                contract.OnDeserializedCallbacks.Add((collection, _) => DropNulls(collection));
            return contract;
        }

        private static void DropNulls(object collection)
        {
            if (collection is IDictionary map)
                map.Keys.Cast<object>().Where(key => map[key] == null).ToList().ForEach(map.Remove);
            while (collection is IList { IsFixedSize: false } list && list.IndexOf(null) is >= 0 and var index)
                list.RemoveAt(index);
        }
    }
}
