/*
 * Holds the device's identifiers, passing each assignment through the inherited Update with its
 * backing field.
 */
using System.Diagnostics.CodeAnalysis;

namespace Veltrane.Game.Data;

/// <summary>What identifies this device.</summary>
public class DeviceDataEntity() : DeviceEntity<DeviceDataEntity>(GameInterface.DeviceData)
{
    public string? DeviceId
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>
    /// Null may be assigned but is stored as an empty string.
    /// </summary>
    [AllowNull]
    public string AdId
    {
        get;
        set => Update(ref field, value ?? "");
    } = "";

    public string? Token
    {
        get;
        set => Update(ref field, value);
    }
}
