/*
 * Reads the battlePass10 form into the same row type as PassCheckC, with rows keyed by id and
 * lookups left to Table.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>The season pass's newer reward table.</summary>
[Form("battlePass10")]
public sealed class PassCheck10C : Table<PassCheck10C, FPassCheckData>
{
    public static FPassCheckData? GetPassDataByID(int id) => GetDataByID(id);

    public static Dictionary<int, FPassCheckData> GetPassInfo() => Infos;

    protected override string MissMessage(int id) => $"FPassCheckData not find id: {id}";
}
