namespace Veltrane.Game.Core;

/// <summary>An item id and a count: the element of every reward list, price and cost.</summary>
public class GeneralItemData
{
    public int Id;
    public int Num;

    public GeneralItemData() { }

    public GeneralItemData(int id, int num) => (Id, Num) = (id, num);

    public GeneralItemData(commonRewardType item, int num)
        : this((int)item, num) { }

    /// <summary>New entries in which the counts of equal items are summed, in order of first appearance.</summary>
    public static List<GeneralItemData> Merge(IEnumerable<GeneralItemData> entries) =>
        [.. entries.GroupBy(entry => entry.Id, (id, same) => new GeneralItemData(id, same.Sum(entry => entry.Num)))];

    public override string ToString() => $"{Id}:{Num}";
}
