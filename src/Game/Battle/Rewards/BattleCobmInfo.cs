namespace Veltrane.Game.Battle;

/// <summary>One merge or draw in a level's history. Each flag that is set has raised the level's statistic of that name.</summary>
public sealed class BattleCobmInfo
{
    /// <summary>The streak's length after this move; 0 for a draw, and once a reward was paid here.</summary>
    public int count;
    public CardTemplate? card;

    /// <summary>The level's longest streak at the time.</summary>
    public int MaxComboNum;

    /// <summary>This draw ended a streak of five or more.</summary>
    public bool MoreThan5Combos;

    /// <summary>That streak took cards from more than one layer.</summary>
    public bool MoreThan5CombosInDiffLayer;

    /// <summary>This draw ended a streak.</summary>
    public bool IsAddSegment;

    /// <summary>This draw turned a bought card.</summary>
    public bool IsDealAddUseCardNum;

    /// <summary>This merge landed on a bought card.</summary>
    public bool IsDealCardMergeNum;
    public bool IsMasterCardApplySceneNum;
    public bool IsMasterCardApplySceneNumNew;

    /// <summary>Adds the flags to the level's statistics, or with -1 takes them back.</summary>
    internal void Book(int sign)
    {
        GameDataCenter.MoreThan5Combos += MoreThan5Combos ? sign : 0;
        GameDataCenter.MoreThan5CombosInDiffLayer += MoreThan5CombosInDiffLayer ? sign : 0;
        GameDataCenter.SegmentNum += IsAddSegment ? sign : 0;
        GameDataCenter.DealAddUseCardNum += IsDealAddUseCardNum ? sign : 0;
        GameDataCenter.DealCardMergeNum += IsDealCardMergeNum ? sign : 0;
        GameDataCenter.MasterCardApplySceneNum += IsMasterCardApplySceneNum ? sign : 0;
        GameDataCenter.MasterCardApplySceneNumNew += IsMasterCardApplySceneNumNew ? sign : 0;
    }
}
