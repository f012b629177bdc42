using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The progress through the jigsaws.</summary>
public class NewJigsawPuzzleActivityData() : FloorActivityData(firstFloor: 0)
{
    /// <summary>The cells unlocked on the current floor.</summary>
    public List<int> unClockPuzzleID = [];

    /// <summary>The cells unlocked over all floors.</summary>
    public List<int> cumulativeUnClockID = [];

    /// <summary>The player's offer level at the run's opening.</summary>
    public int level;

    /// <summary>The same two lists, by floor.</summary>
    public Dictionary<int, List<int>> unClockPuzzleIDDic = [],
        cumulativeUnClockIDDic = [];
    public bool isPlayed;

    /// <summary>The player has run out of pieces.</summary>
    public bool OutOfResources;

    /// <summary>The UTC stamp at which pieces were last offered.</summary>
    public long OpenBlindBoxBuyTime;
    public List<int> showBigRewards = [];

    public int OpenedCells() => unClockPuzzleIDDic.Values.Sum(cells => cells.Count);

    public int ClaimedGroups() => cumulativeUnClockIDDic.Values.Sum(groups => groups.Count);

    public override bool IsHaveNoGetAward() => PlayerItemManager.GetItemCount(collectId) > 0;

    public override void RestData()
    {
        base.RestData();
        (unClockPuzzleID, cumulativeUnClockID, showBigRewards) = ([], [], []);
        (unClockPuzzleIDDic, cumulativeUnClockIDDic) = ([], []);
        (isPlayed, OutOfResources, OpenBlindBoxBuyTime) = (false, false, 0);
        level = GameActivityController.GetActivityLevel();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.NewJigsawPuzzleActivityData = this;
}
