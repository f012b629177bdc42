/*
 * Connects the common wheel spinner to the wishing wheel's table and rules. Init picks a row by id
 * and fills the sectors from it; drawing and the resting light then look up the same id. Each
 * sector shows its reward as a percentage and takes its colours from its position.
 */
namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>The spinner of the wishing wheel.</summary>
public sealed class UIWishingWheelTurntableController : WheelSpinner
{
    /// <summary>
    /// The row on show. Init has to set it before the wheel is drawn or asks whether it is lit.
    /// </summary>
    private int _id;

    protected override IWheelSystem Rules => WishingWheelTurntableSystem.Instance;

    protected override bool SpringsBack => true;

    protected override bool IsLitAtRest => WishingWheelTurntableSystem.CanPay(WishingWheelSpinC.GetDataByID(_id));

    public void Init(int id)
    {
        _id = id;
        // The index travels with each reward because the cell needs it for its colours. An unknown
        // id hands Fill a null list.
        Fill<UIWishingWheelTurntableItem, (int Index, WishingWheelSpinRewardProData Item)>(
            WishingWheelSpinC.GetDataByID(id)?.SpinPro.Index(),
            UIWishingWheelTurntableItem.Build,
            (cell, entry) => cell.InitData(entry.Item, entry.Index)
        );
    }

    protected override bool Draw() => WishingWheelTurntableSystem.Instance.SetTurntableSate(_id);

    protected override void OnSpin() => TGATrackManager.TGATrackEvent(ETGAEvent.Wishing_Wheel_times);
}

/// <summary>A sector with a percentage, in one of four pairs of colours.</summary>
public sealed class UIWishingWheelTurntableItem : RevealedCell
{
    private static readonly TextLook Plain = TextLook.Outlined.Sized(44);
    /// <summary>
    /// Repeats after four sectors: index 5 gives 5 % 4 = 1, pale gold on blue.
    /// </summary>
    private static readonly TextLook[] Looks =
    [
        Plain,
        Plain.Colored(Palette.PaleGold).On(Tone.Blue),
        Plain.On(Tone.Purple),
        Plain.Colored(Palette.PaleGold).On(Tone.Coral),
    ];

    private Label m_ItemNum = null!;

    public static Node Build()
    {
        var cell = new UIWishingWheelTurntableItem();
        return cell.Assemble(
            Kit.Value("", Plain).Sized(128, 58).At(0, 30).Into(out cell.m_ItemNum),
            Kit.Picture("Icons/CoinsSmall", 64).At(0, -32)
        );
    }

    public void InitData(WishingWheelSpinRewardProData data, int index)
    {
        var look = Looks[index % Looks.Length];
        (m_ItemNum.Text, m_ItemNum.Style, m_ItemNum.Color) = (StrUtil.Percent(data.Num), look.Style, look.Color);
        // A cell that is filled again starts out concealed, whatever an earlier spin has revealed.
        Conceal();
    }
}
