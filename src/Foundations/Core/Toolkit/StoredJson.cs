using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Veltrane.Game.Core;

/// <summary>
/// The JSON of saves, level files and server replies. Reading lets no null in where the code expects a value: a member
/// keeps its default, and an entry of a list or a map is left out. A member's date is moved back from the end of
/// the calendar, where adding a duration to it would overflow; only the very last, which stands for never, stays.
/// </summary>
public static class StoredJson
{
    private static readonly TolerantContracts Contracts = new();

    private static readonly JsonSerializerSettings Writing = new() { ContractResolver = Contracts };

    private static readonly JsonSerializerSettings Reading = new()
    {
        ContractResolver = Contracts,
        NullValueHandling = NullValueHandling.Ignore,
    };

    /// <exception cref="JsonException">The text is malformed, or does not fit the type.</exception>
    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json, Reading);

    public static string Write(object value) => JsonConvert.SerializeObject(value, Writing);

    /// <summary>Works out now how a type is stored, with all that it holds. Any thread may call it.</summary>
    public static void Learn(Type type) => Learn(type, []);

    private static void Learn(Type type, HashSet<Type> known)
    {
        if (!known.Add(type))
            return;
        switch (Contracts.ResolveContract(type))
        {
            case JsonObjectContract contract:
                foreach (var member in contract.Properties.Where(member => !member.Ignored))
                    Learn(member.PropertyType!, known);
                break;
            case JsonArrayContract { CollectionItemType: { } item }:
                Learn(item, known);
                break;
            case JsonDictionaryContract { DictionaryValueType: { } value }:
                Learn(value, known);
                break;
        }
    }

    private sealed class BoundedDate(IValueProvider member) : IValueProvider
    {
        private static readonly DateTime Latest = new(9000, 1, 1);

        public object? GetValue(object target) => member.GetValue(target);

        public void SetValue(object target, object? value) =>
            member.SetValue(
                target,
                value is DateTime date && date > Latest && date != DateTime.MaxValue ? Latest : value
            );
    }

    private sealed class TolerantContracts : DefaultContractResolver
    {
        protected override JsonContract CreateContract(Type objectType)
        {
            var contract = base.CreateContract(objectType);
            if (contract is JsonArrayContract or JsonDictionaryContract)
                contract.OnDeserializedCallbacks.Add((collection, _) => DropNulls(collection));
            if (contract is JsonObjectContract { DefaultCreator: not null })
                contract.DefaultCreator = () => Activator.CreateInstance(objectType, nonPublic: true)!;
            return contract;
        }

        /// <summary>By reflection: most members are read once a run, and code made for each would cost far more.</summary>
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member)
        {
            var provider = new ReflectionValueProvider(member);
            var type = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType;
            return type == typeof(DateTime) ? new BoundedDate(provider) : provider;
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
