using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>The progress on the starfish dice board.</summary>
public class DiceActivityData : StreakActivityData
{
    public const int DiceItem = 1032;

    public bool IsShowGuide = true;

    /// <summary>The rules have been shown.</summary>
    public bool IsShowHow;
    public int ShowShopStage = 1;

    /// <summary>The player's offer level at the run's opening.</summary>
    public int level;

    /// <summary>The map level at the run's opening.</summary>
    public int levelId;

    /// <summary>The player's cell.</summary>
    public int PosIndex;
    public int UseDiceCount;

    public static int DiceCount
    {
        get => PlayerItemManager.GetItemCount(DiceItem);
        set
        {
            Overwrite(DiceItem, value);
            GameActivitySystemManager.GetSystem((int)EGameActivityId.DiceActivity)?.UpdateRed();
        }
    }

    /// <summary>The balance of what levels earn towards the next die.</summary>
    public static int CollectionItem
    {
        get => PlayerItemManager.GetItemCount(CollectId);
        set => Overwrite(CollectId, value);
    }

    protected override int FirstLastWinCount => WinCount;

    private static int CollectId =>
        ActivityCollectC.GetDataByActivityID((int)EGameActivityId.DiceActivity)?.CollectItem.Id
        ?? (int)commonRewardType.haixing;

    public override bool IsHaveNoGetAward() => CollectionItem > 0 || DiceCount > 0;

    public override void RestData()
    {
        base.RestData();
        (IsShowGuide, IsShowHow, ShowShopStage) = (true, false, 1);
        level = GameActivityController.GetActivityLevel();
        levelId = PosIndex = UseDiceCount = DiceCount = CollectionItem = 0;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.DiceActivityData = this;

    private static void Overwrite(int item, int count)
    {
        PlayerItemManager.SetChangeItemCount(item, count, overWrite: true);
        ActivityEntity.Current.SetChange();
    }
}
