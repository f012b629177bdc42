using Veltrane.Game.Activities;
using Veltrane.Game.Activities.OpenCard;

namespace Veltrane.Dev.Driver;

// Leaderboards and leagues.
public sealed partial class Player
{
    /// <summary>Fetches a board from the server.</summary>
    public RankingData FetchBoard(ERankingType kind)
    {
        var hasArrived = false;
        if (RankingController.IsLeague(kind))
            RankingController.NewRankingListRequest(kind, () => hasArrived = true);
        else
            RankingController.RankingListRequest(kind, () => hasArrived = true);
        WaitUntil(() => hasArrived, what: $"the {kind} board");
        return RankingController.RankData[kind];
    }

    /// <summary>Scores, without playing, just enough to take a rank on a board that is no league.</summary>
    public void ScoreUpTo(ERankingType kind, int rank)
    {
        var board = FetchBoard(kind);
        var step = kind == ERankingType.STAR ? 3 : 1000;
        for (var left = board.rankinglist_list[rank - 1].num - board.self_rankinglist.num; left > 0; left -= step)
        {
            var isAccepted = false;
            RankingController.RankingPutDataRequest(kind, Math.Min(left, step), 0, () => isAccepted = true);
            WaitUntil(() => isAccepted);
        }
        FetchBoard(kind);
    }

    /// <summary>Waits until a leaderboard's window has shown its climb, and closes it.</summary>
    public void CloseLeaderboard()
    {
        var window = WaitFor<LeaderboardWindow>();
        WaitUntil(() => window.IsIdle);
        Tap(window.Node.Descendants().Single(node => node.Name == "Close"));
        WaitUntilGone<LeaderboardWindow>();
    }

    /// <summary>Starts the star board or the gem board for a player who has taken its first reward and reached a rank.</summary>
    public BaseGameActivitySystem StartOnLevelBoard(EGameActivityId id, int rank)
    {
        var activity = StartActivity<BaseGameActivitySystem>(id);
        var board = LevelBoard.Of((int)id);
        ScoreUpTo(board.Kind, rank);
        (board.WonLevels, board.IsUnlocked) = (1, true);
        activity.MarkEntered();
        activity.UpdateRed();
        return activity;
    }

    /// <summary>Turns a card of open card, and claims and dismisses whatever that brings.</summary>
    public void TurnCard(int index)
    {
        var table = WaitFor<OpenCardRewardPanel>();
        Tap(table.Cards[index]);
        while (table.IsTurning)
        {
            WaitUntil(() => !table.IsTurning || CanTap("ClaimBtn") || IsActive<OpenCardTipPanel>(), seconds: 20);
            if (IsActive<OpenCardTipPanel>())
            {
                Tap("Backdrop");
                WaitUntilGone<OpenCardTipPanel>();
            }
            else if (table.IsTurning)
                ClaimReward();
        }
    }

    /// <summary>On the map: opens a run of a ranked activity that has a record and no game. Only its own calls end it.</summary>
    public static BaseGameActivitySystem<TRecord> OpenBareActivity<TRecord>(EGameActivityId id)
        where TRecord : BaseActivityData, new()
    {
        var now = NetTimeTool.Instance.GetNetTime();
        // The calendar would end the run through the shipped row.
        GameActivityC.GetDataList().RemoveAll(row => row.id == (int)id);
        GameActivityC.Infos[(int)id] = new FGameActivityData
        {
            id = (int)id,
            openTimeDt = now,
            closeTimeDt = now + UsualTimeLeft,
        };
        var system = new BareActivity<TRecord>();
        GameActivitySystemManager.Register((int)id, system);
        if (system.Record == null)
            system.OpenActivity();
        return system;
    }

    /// <summary>Lays a part over the map, as a game's panel would hold it.</summary>
    public static Node ShowOverMap(params Node[] parts)
    {
        var screen = Kit.Layer("Over", [Kit.Plate("Kit/Lagoon").Stretch().Blocking(), .. parts])
            .With(new Canvas { OwnSorting = true, SortOrder = 10 });
        UIManager.Instance.HeightCanvas.AddChildren(screen);
        screen.SetLayerDeep(screen.Parent!.Layer);
        return screen;
    }

    private sealed class BareActivity<TRecord> : BaseGameActivitySystem<TRecord>
        where TRecord : BaseActivityData, new()
    {
        public override ActivityTheme Theme => ActivityTheme.Plain;

        public override bool IsHaveRed() => false;
    }
}
