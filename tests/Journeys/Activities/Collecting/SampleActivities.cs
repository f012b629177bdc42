using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Activities.Collecting;

/// <summary>The least that an activity needs in order to earn. It has no panel, so the calendar leaves it alone.</summary>
public class SampleActivity : BaseGameActivitySystem<SampleActivity.Progress>
{
    public const int Starfish = 1027;
    public const int Spins = 1049;

    public Item_position CollectSource => Item_position.blindbox;

    /// <summary>From the map: gives an activity its two table rows and opens it.</summary>
    public static T Open<T>(int id = 900, int token = Starfish, Action<FActivityCollectData>? edit = null)
        where T : SampleActivity, new()
    {
        var row = new FActivityCollectData
        {
            id = id,
            activityId = id,
            CollectItem = new(token, 1000),
            CollectNumEveryGame = new()
            {
                Id = 2,
                Num = 3,
                Count = 5,
            },
        };
        edit?.Invoke(row);
        ActivityCollectC.SetRows(new(ActivityCollectC.Infos) { [id] = row });
        GameActivityC.SetRows(
            new(GameActivityC.Infos)
            {
                [id] = new() { id = id, openDouble = 1 },
            }
        );

        ActivityEntity.Current.AddAllActivityDataDic(new Progress { ActivityId = id });
        var activity = new T();
        GameActivitySystemManager.Register(id, activity);
        activity.OpenActivity();
        return activity;
    }

    /// <summary>An edit of a sketch that lets these cards of the field be marked, although their faces are given.</summary>
    public static Action<LevelGameData> Markable(params int[] places) =>
        level => Array.ForEach(places, place => level.OpreationCardDatas[place].CardID = ECardType.Empty);

    public override bool IsHaveRed() => Tokens > 0;

    public sealed class Progress : StreakActivityData
    {
        public override void AddActivityData(ActivityEntity entity) { }
    }
}

public sealed class MarkedCards : SampleActivity, ICardElementCollect;

public sealed class StreakRewards : SampleActivity, IWinsElementCollect;

public sealed class Props : SampleActivity, ISceneElementCollect;

public sealed class Leftovers : SampleActivity, ILeftoverCollect;

/// <summary>Shares a level's prize among its cards, pays each level once, and warns a player who leaves.</summary>
public sealed class PlannedCards : SampleActivity, ICardElementCollect
{
    public bool CreditsReplays => false;

    public bool WarnsOnLeaving => true;

    public int GetCurrentLevelNeedCollectedNum() => 4;

    public int GetCollectValue(int planned) => 10 / planned;
}

public sealed class TimedCards : SampleActivity, ICardElementCollect
{
    public int? CollectBetRow => null;

    public bool IsNormalCollect(bool nologic)
    {
        if (nologic)
            CardElementCollectSystem.Instance.MarkCards<CardCollectActivityAdditionalEffectController>(5);
        return false;
    }
}

public sealed class CardTable : SampleActivity, ILeftoverRevealer
{
    public int Drawn { get; private set; }

    public List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count)
    {
        Drawn += count;
        return [.. Enumerable.Range(0, count).Select(rank => ((0, rank), false))];
    }
}
