using Veltrane.Game.Activities;
using Veltrane.Game.Activities.BlindBox;

namespace Veltrane.Dev.Driver;

// The blind boxes.
public sealed partial class Player
{
    /// <summary>Opens the toy shop, with today's gift taken, on a floor whose first dolls the player owns.</summary>
    public BlindBoxActivitySystem OpenToyShop(int keys, int floor = 1, int owned = 0)
    {
        var shop = StartActivity<BlindBoxActivitySystem>(EGameActivityId.BlindBox, keys);
        shop.Record!.curMaxFloor = floor;
        PlayerDataEntity.Current.ActivityDailyReward[shop.ActivityId] = [0];
        for (var lower = 1; lower <= floor; lower++)
        {
            var dolls = BlindBoxActivitySystem.DollsOf(lower).Take(lower < floor ? int.MaxValue : owned).ToList();
            dolls.ForEach(doll => PlayerItemManager.SetChangeItemCount(doll.itemInfoId, 1));
            shop.Record.HowGet[lower] = dolls.ConvertAll(doll => new GeneralItemData(doll.itemInfoId, doll.id % 3 + 1));
        }
        TapEntrance(EGameActivityId.BlindBox);
        WaitForToyShop();
        return shop;
    }

    public NewBlindBoxActivityPanel WaitForToyShop()
    {
        var panel = WaitFor<NewBlindBoxActivityPanel>();
        WaitUntil(() => !panel.IsLocked, what: "the toy shop's show to end");
        return panel;
    }

    /// <summary>Makes every weighted draw of a floor yield the doll at one place.</summary>
    public static void RigBlindBox(int floor, int place)
    {
        var series = BlindBoxActivitySystem.SeriesOf(floor);
        series.EquityA =
            series.EquityB =
            series.EquityC =
                [.. series.Dollid.Select((_, index) => new IntClass { Value = index == place ? 1 : 0 })];
    }
}
