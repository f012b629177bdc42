namespace Veltrane.Game.Data;

/// <summary>Asks the server for stored entities.</summary>
public class GetData_ReqData : HttpReqDataBase
{
    /// <summary>The keys, joined by "|".</summary>
    public string fields = "";
}

/// <summary>The server's stored values by key.</summary>
public class GetData_ResData : HttpResDataBase
{
    public Dictionary<string, string>? data = [];
}

/// <summary>Hands the server values to store, by key.</summary>
public class SaveData_ReqData : HttpReqDataBase
{
    public Dictionary<string, string> data = [];
}
