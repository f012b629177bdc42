/*
 * Checks the saved activity records: that they survive a save and a reload, that a later record
 * displaces an earlier one of its type, and how win streaks and collected cards are counted. Each
 * test calls Start before it touches saved state. Save is a property and not a field, so after
 * Load it gives whichever entity is current by then.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CardTable;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.GemBoard;
using Veltrane.Game.Activities.MermaidDice;

namespace Veltrane.Tests.Game.Activities;

public class ActivityRecordTests : SavedGameTest
{
    private static ActivityEntity Save => ActivityEntity.Current;

    [Isolated]
    public void Every_kind_of_record_is_found_again_after_a_restart()
    {
        Start();
        // Reflection picks up new record types by itself, provided they have a parameterless
        // constructor. PushCoinLocalActivityData is left out because its own entity holds it; it
        // is checked at the end.
        var records = typeof(BaseActivityData)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(BaseActivityData)) && !type.IsAbstract)
            .Except([typeof(PushCoinLocalActivityData)])
            .Select(type => (BaseActivityData)Activator.CreateInstance(type)!)
            .ToList();
        foreach (var (index, record) in records.Index())
        {
            record.ActivityId = index + 1;
            Save.AddActivityData(record);
            record.RestData();
        }
        Saves.SaveAllData();

        Load();
        Save.Init();

        // Comparing the stored JSON covers whatever is saved without needing equality on the
        // records.
        Assert.Equal(
            records.Select(StoredJson.Write),
            records.Select(record => StoredJson.Write(Save.GetActivityData<BaseActivityData>(record.ActivityId)!))
        );
        var coins = PushCoinLocalActivityEntity.Current.ActivityData.coinDatas;
        Assert.Equal((54, 0.275f), (coins.Count, MathF.Round(coins.Max(coin => coin.pos.y), 4)));
        Assert.Equal(coins.Count, new PushCoinLocalActivityData().Layout().Count);
    }

    [Isolated]
    public void A_record_that_loses_its_member_to_another_id_is_no_longer_found()
    {
        Start();
        Save.Init();

        Save.AddActivityData(new ContinuousWinData { ActivityId = 20 });
        // Both records are of one type and compete for the same member, so id 20 must leave the
        // dictionary when 41 takes it over.
        Save.AddActivityData(new ContinuousWinData { ActivityId = 41 });

        Assert.Equal([41], Save.AllActivityDataDic.Keys);
    }

    [Isolated]
    public void Streaks_stop_at_their_caps()
    {
        Start();
        var (capped, gems, free) = (new MermaidDiceActivityData(), new GemRankActivityData(), new ContinuousWinData());

        // Seven wins go past the cap of 5 in the first two records; the third has no cap within
        // reach.
        for (var win = 0; win < 7; win++)
            Array.ForEach<IWinStreakRecord>([capped, gems, free], streak => streak.AddWinCount());

        Assert.Equal((5, 5), (capped.WinCount, capped.LastWinCount));
        Assert.Equal((5, 6), (gems.WinCount, gems.MaxWinCount));
        Assert.Equal((7, true), (free.WinCount, free.OpenPanel));
        // A reset clears the running streak but leaves LastWinCount as it was.
        capped.ResetWinCount();
        Assert.Equal((0, 5), (capped.WinCount, capped.LastWinCount));
    }

    [Isolated]
    public void The_card_table_keeps_new_cards_and_pays_a_token_for_each_repeat()
    {
        Start();
        var table = new CollectCardActivityData();
        table.RestData();
        // This fills row 1 up to and including ColCount. The result 16383 is 2 to the power of 14,
        // less 1, so bits 0 to 13 are set.
        for (var bit = 0; bit <= table.ColCount; bit++)
            table.SetStateByXY(1, bit);

        // Card (1, 4) is already held and the second (2, 4) repeats the first, which makes two
        // tokens and one new card. Column 4 stays incomplete because other rows lack it.
        table.AddCardCacheDatas([new(1, 4), new(2, 4), new(2, 4)]);

        Assert.Equal((16383, true, false), (table.cardStateDatas[1], table.GetStateX(1), table.GetStateY(4)));
        Assert.Equal([new(2, 4)], table.cardCacheDatas);
        Assert.Equal(2, PlayerItemManager.GetItemCount(commonRewardType.CollectCard));
    }
}
