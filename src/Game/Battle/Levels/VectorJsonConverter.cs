/*
 * Reads and writes a vector through a small record, so only its three components reach the file; a
 * JSON null leaves the field's existing value in place.
 */
using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>Stores a vector as <c>{"x":1,"y":2,"z":3}</c>. A missing component is 0.</summary>
public sealed class VectorJsonConverter : JsonConverter<Vector3>
{
    public override void WriteJson(JsonWriter writer, Vector3 value, JsonSerializer serializer) =>
        serializer.Serialize(writer, new Components(value.X, value.Y, value.Z));

    public override Vector3 ReadJson(
        JsonReader reader,
        Type objectType,
        Vector3 existingValue,
        bool hasExistingValue,
        JsonSerializer serializer
    ) => serializer.Deserialize<Components>(reader) is { } read ? new(read.x, read.y, read.z) : existingValue;

    /// <summary>
    /// The parameter names are the JSON keys, so renaming one changes the format.
    /// </summary>
    private sealed record Components(float x, float y, float z);
}
