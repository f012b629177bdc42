/*
 * Shows one of two prize wheels and leaves payment and the draw to `TurntableSystem`, passing it
 * the wheel's type. `Init` comes first: it sets that type and fills the cells. `RefershVip` and
 * `ShowRvSuccess` later raise the counts on those same cells.
 */
namespace Veltrane.Game.Activities;

public enum ETurntableType
{
    None = 0,

    /// <summary>The free wheel at the map's stops.</summary>
    Normal = 1,
    CollectCardActivity = 2,
}

/// <summary>The spinner of the two wheels that <see cref="TurntableSystem"/> decides.</summary>
public sealed class UITurntableController : WheelSpinner
{
    private ETurntableType type;

    protected override IWheelSystem Rules => TurntableSystem.Instance;

    protected override bool CanPay => TurntableSystem.Instance.CanPay(type);

    private IEnumerable<UITurntableItem> m_UITurntableItemList => Cells.Cast<UITurntableItem>();

    public void Init(ETurntableType wheel)
    {
        type = wheel;
        // Without a row, `Fill` gets null and leaves the wheel with no cells, so `OnStartClick`
        // refuses any drawn slot as out of range.
        Fill<UITurntableItem, SpinRewardProData>(
            TurntableSystem.RowOf(type)?.SpinPro,
            UITurntableItem.Build,
            (cell, entry) => cell.Init(entry)
        );
    }

    public void RefershVip()
    {
        foreach (var cell in m_UITurntableItemList)
            cell.RefershVipNum();
    }

    public void ShowRvSuccess()
    {
        ReplayWinEffect();
        foreach (var cell in m_UITurntableItemList)
            cell.RefershRvNum();
    }

    protected override bool Draw() => TurntableSystem.Instance.SetTurntableSate(type);
}
