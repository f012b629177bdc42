namespace Veltrane.Game.Activities.RollDice;

/// <summary>The progress on the roll-dice board.</summary>
public class RollDiceRankActivityData : LeagueActivityData
{
    public int LastNumberOfTurns;

    /// <summary>The player's cell, from 1.</summary>
    public int CurPointIndex = 1;

    /// <summary>Carries over from run to run.</summary>
    public int curTask = 1;
    public int rollDiceCount;

    /// <summary>The laps completed.</summary>
    public int AllRound;
    public bool First;

    public override void RestData()
    {
        base.RestData();
        LastNumberOfTurns = rollDiceCount = AllRound = 0;
        (CurPointIndex, First) = (1, false);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.RollDiceRankActivityData = this;
}
