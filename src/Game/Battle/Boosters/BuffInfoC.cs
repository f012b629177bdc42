namespace Veltrane.Game.Battle;

/// <summary>The buffs that boosters apply.</summary>
[Form("buffInfo")]
public sealed class BuffInfoC : Table<BuffInfoC, BuffInfoData>
{
    public static bool CheckItemContainsDeBuffId(int buffId, int id) =>
        Infos.TryGetValue(buffId, out var buff) && buff.ResultValue.Exists(entry => entry.value == id);

    protected override string MissMessage(int id) => $"查无此Buff: buffID{id}";
}

/// <summary>One buff.</summary>
public sealed class BuffInfoData
{
    public int id;
    public string name = "";

    /// <summary>1 when it goes into the battle's global buff store.</summary>
    public int existType;
    public int resultType;
    public List<BuffValue> ResultValue = [];
}

/// <summary>An id that a buff acts on.</summary>
public sealed class BuffValue
{
    public int value;
}
