namespace Veltrane.Game.UI;

/// <summary>The base sort orders of the board's layers, from the back to the front.</summary>
public static class SortOrderDefine
{
    public const int OperationSortOderIndex = 0;
    public const int AreaLockMask = 1580;
    public const int ScreenPropsOderIndex = 1600;
    public const int ScreenCenterEffSortOderIndex = 1700;
    public const int RecycleSortOderIndex = 2000;
    public const int DealSortOderIndex = 2000;
    public const int StorageTankOderIndex = 3000;

    /// <summary>Cards, props and card effects while they move.</summary>
    public const int CardTweenSortOderIndex = 30100;

    /// <summary>Effects that fly from the board to the HUD.</summary>
    public const int UIAnimationSortOderIndex = 30200;

    /// <summary>The orders that each card of the operation field has to itself.</summary>
    public const int OperationCardSortOrderMultiple = 20;
}
