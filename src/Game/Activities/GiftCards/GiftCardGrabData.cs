namespace Veltrane.Game.Activities.GiftCards;

/// <summary>A climb of the gift-card ladder as it is saved.</summary>
public class GiftCardGrabData
{
    /// <summary>-1 between climbs, 0 in a free one, 1 in a paid one.</summary>
    public int curState = -1;
    public int curLevel = 1;

    /// <summary>The prizes won so far, one entry for each item.</summary>
    public List<GeneralItemData> curGifts = [];
    public List<GeneralItemData> curCards = [];
    public bool isSuper;

    /// <summary>The outcome of the current level: a prize id, or -1 for a loss.</summary>
    public int curResult;

    /// <summary>The card that showed a loss at this level; -1 when none has.</summary>
    public int losePos = -1;

    /// <summary>The price tier, from 1.</summary>
    public int power = 1;
    public int loseCount;
    public int totalValue;

    /// <summary>The levels won since the last loss.</summary>
    public int WinNum;
}
