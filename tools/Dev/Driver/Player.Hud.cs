using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

// Reading and using the level's HUD.
public sealed partial class Player
{
    public static UIBattelPanel Hud => UIBattelPanel.Instance;

    public static int LitComboSlots => Hud.pkUICombleArea.pkUIComboCards.Count(card => card.IsLit);

    /// <summary>The stock or price on "Undo", "Joker", "AddCards" or "Remover".</summary>
    public static string CostOf(string helper) => Hud.Node.FindDeep(helper)!.GetInChildren<CostMarks>()!.Text;

    /// <summary>Gives sketched levels these combo tasks. Call it from the <c>edit</c> of <c>StartLevel</c>.</summary>
    public static void SetComboTasks(params int[] taskIds) =>
        StageInfoC.GetDataById(SketchLevel)!.SolitaireTaskId = [.. taskIds.Select(id => new IntClass { Value = id })];

    /// <summary>Leaves the player nothing to pay for an undo or the remover with, not even an advert.</summary>
    public static void TakeAllMeans()
    {
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 0);
        PlayerItemManager.ResetItemCount(commonRewardType.goBackItem, 0);
        PlayerItemManager.ResetItemCount(commonRewardType.removeObstacles, 0);
        AdShowC.SetRows([]);
    }

    /// <summary>Taps a button of the HUD once the board is at rest, and waits for what follows.</summary>
    public void Use(string helper)
    {
        WaitForRest();
        Tap(helper);
        WaitForRest();
    }
}
