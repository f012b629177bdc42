using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Jigsaw;

namespace Veltrane.Dev.Driver;

// The jigsaws.
public sealed partial class Player
{
    /// <summary>Opens the jigsaws on a floor whose first cells are open, with what those have reached claimed.</summary>
    public UIJigsawPuzzleActivityPanel OpenJigsaw(int fragments, int floor = 1, int openCells = 0)
    {
        var record = StartActivity<NewJigsawPuzzleActivitySystem>(EGameActivityId.NewJigsawPuzzle, fragments).Record!;
        record.curMaxFloor = 1;
        PlayerDataEntity.Current.ActivityDailyReward[(int)EGameActivityId.NewJigsawPuzzle] = [0];
        for (var number = 1; number <= floor; number++)
        {
            var rules = new JigsawFloor(record, number);
            record.showBigRewards.Add(number);
            for (var cell = 0; cell < (number < floor ? JigsawFloor.Cells : openCells); cell++)
                rules.Open(cell);
            while (rules.DueGroup() is { } group)
                rules.Claim(group);
        }

        record.SetChange();
        TapEntrance(EGameActivityId.NewJigsawPuzzle);
        return WaitFor<UIJigsawPuzzleActivityPanel>();
    }

    /// <summary>Taps a piece, counted from 1, once the panel takes taps.</summary>
    public void OpenPiece(int piece)
    {
        var jigsaw = WaitFor<UIJigsawPuzzleActivityPanel>();
        WaitUntil(() => !jigsaw.IsShowing);
        Tap($"Piece{piece}");
    }
}
