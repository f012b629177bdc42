using System.Globalization;

namespace Veltrane.Game.Net;

/// <summary>Items as the server spells them: "1008,500;1002,1".</summary>
public static class RewardText
{
    /// <summary>Skips an entry that is not an item id and a count.</summary>
    public static List<GeneralItemData> Parse(string? text)
    {
        List<GeneralItemData> items = [];
        foreach (var entry in (text ?? "").Split(';'))
        {
            if (entry.Split(',') is not [var item, var amount, ..])
                continue;
            if (
                int.TryParse(item, CultureInfo.InvariantCulture, out var id)
                && int.TryParse(amount, CultureInfo.InvariantCulture, out var count)
            )
                items.Add(new GeneralItemData(id, count));
            else
                Log.Error($"Skipped the malformed reward \"{entry}\".");
        }
        return items;
    }
}
