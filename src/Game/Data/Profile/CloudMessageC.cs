namespace Veltrane.Game.Data;

/// <summary>The push-message topics and who is subscribed to them.</summary>
[Form("CloudMessage")]
public sealed class CloudMessageC : Table<CloudMessageC, FCloudMessageInfo>
{
    protected override string MissMessage(int id) => $"CloudMessageC not find id: {id}";
}

/// <summary>One topic.</summary>
public sealed class FCloudMessageInfo
{
    public int id;
    public int msgType;
    public List<InfoConditions> Conditions = [];
    public string msgKey = "";
}

/// <summary>The bounds of a topic's condition.</summary>
public sealed class InfoConditions
{
    public int c1;
    public int c2;
}
