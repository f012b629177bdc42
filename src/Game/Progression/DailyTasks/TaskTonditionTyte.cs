namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>What a daily task counts. Nothing ever raises the members without a description.</summary>
public enum TaskTonditionTyte
{
    /// <summary>Levels won.</summary>
    TonditionTyteWin = 1,

    /// <summary>Streak rewards earned.</summary>
    TonditionTyteComb = 2,

    /// <summary>The amount gained of one item.</summary>
    TonditionTyteAddItem = 3,

    /// <summary>Levels won in a row.</summary>
    TonditionTyteCWin = 4,

    /// <summary>Red cards merged.</summary>
    TonditionTyteAddRedCard = 5,

    /// <summary>Black cards merged.</summary>
    TonditionTyteAddBlackCard = 6,

    /// <summary>The amount spent of one item.</summary>
    TonditionTyteSubItem = 7,
    TonditionTyte1 = 100,

    /// <summary>Cards merged.</summary>
    TonditionTyte2 = 101,
    TonditionTyte3 = 102,
    TonditionTyte4 = 103,

    /// <summary>Cards of one suit merged.</summary>
    TonditionTyte5 = 104,
    TonditionTyte6 = 105,

    /// <summary>Levels won with new stars while the star board or the gem board runs.</summary>
    TonditionTyte7 = 106,
    TonditionTyte8 = 107,
    TonditionTyte9 = 108,
    TonditionTyte10 = 109,

    /// <summary>Star chests opened.</summary>
    TonditionTyte11 = 110,
    TonditionTyte12 = 111,

    /// <summary>Mini games opened on the map.</summary>
    TonditionTyte13 = 112,

    /// <summary>Shell games finished.</summary>
    TonditionTyte14 = 113,

    /// <summary>Coin prizes taken from the video ladder.</summary>
    TonditionTyte15 = 114,

    /// <summary>Cards of one rank merged.</summary>
    TonditionTyte16 = 115,

    /// <summary>Levels started.</summary>
    TonditionTyte17 = 116,

    /// <summary>Cards drawn from the deal pile.</summary>
    TonditionTyte18 = 117,

    /// <summary>Timed coins collected.</summary>
    TonditionTyte19 = 118,

    /// <summary>Daily tasks claimed.</summary>
    TonditionTyte20 = 119,

    /// <summary>Wheel spins.</summary>
    TonditionTyte21 = 120,

    /// <summary>Star boxes claimed on the map.</summary>
    TonditionTyte22 = 121,

    /// <summary>Achievement rewards claimed.</summary>
    TonditionTyte23 = 122,

    /// <summary>Task-challenge levels won for the first time.</summary>
    TonditionTyte24 = 123,
    TonditionTyte25 = 124,
    TonditionTyte26 = 125,
    TonditionTyte27 = 126,
    TonditionTyte28 = 127,
    TonditionTyte29 = 128,
    TonditionTyte30 = 129,
    TonditionTyte31 = 130,
    TonditionTyte32 = 131,
    TonditionTyte33 = 132,
    TonditionTyte34 = 133,
    TonditionTyte35 = 134,
    TonditionTyte36 = 135,
    TonditionTyte37 = 136,
    TonditionTyte38 = 137,
    TonditionTyte39 = 138,
    TonditionTyte40 = 139,
}
