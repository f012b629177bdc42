/*
 * Spins the vault's wheel in two steps, so that the result is known before anything turns. The
 * vault panel calls Init with its row, which fills the sectors, and Decide once the key is found,
 * which draws a sector through the system and answers its multiplier. The ValutTurnTableStart
 * event then starts the spin towards that sector. The result stays in the system, which the panel
 * resets when the wheel has stopped.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>Draws the sector of the vault's wheel.</summary>
public sealed class SocialDiceActivityTurntableSystem
    : WheelSystem<SocialDiceActivityTurntableSystem, FSocialDiceSpinCData>
{
    /// <summary>
    /// Short-circuits from left to right: a moving wheel or an unknown id answers false before a
    /// sector is drawn, so a result in play is not replaced.
    /// </summary>
    public bool SetTurntableSate(int id) =>
        !IsMove && SocialDiceSpinC.GetDataByID(id) is { } row && Decide(row, WheelDraw.Sector(row.SpinPro));
}

/// <summary>The vault's wheel of multipliers. It has no button: only the key starts it.</summary>
public sealed class SocialDiceActivityTurntableController : WheelSpinner
{
    private static readonly WheelLook Look = new(
        "Royal",
        "Gold",
        [LampRing.Alternating(12, $"{WheelLook.Atlas}/img_spin_light_on", $"{WheelLook.Atlas}/img_spin_light_off")]
    )
    {
        PointerAngle = 45,
    };

    /// <summary>
    /// Set by Init and read by Decide, so Init has to come first.
    /// </summary>
    private int _id;

    private static SocialDiceActivityTurntableSystem Wheel => SocialDiceActivityTurntableSystem.Instance;

    protected override IWheelSystem Rules => Wheel;

    protected override bool SpringsBack => true;

    public static Node Build() =>
        new SocialDiceActivityTurntableController()
            .Build(Look, startButton: null)
            .AddChildren(Kit.Picture($"{SocialDiceActivitySystem.Atlas}/keyhole"));

    /// <param name="id">The vault's row.</param>
    public void Init(int id)
    {
        _id = id;
        Fill<SocialDiceActivityTurntableItem, SocialDiceSpinRewardProData>(
            SocialDiceSpinC.GetDataByID(id)?.SpinPro,
            SocialDiceActivityTurntableItem.Build,
            (cell, entry) => cell.InitData(entry)
        );
    }

    /// <summary>
    /// The panel triggers this event after Decide, when the key has reached the wheel.
    /// </summary>
    protected override void OnEnable() => this.Listen(EGameEvet.ValutTurnTableStart, OnStartClick);

    /// <summary>Draws the sector for the next start, and answers its multiplier: 1 when the wheel cannot spin.</summary>
    public int Decide() => Wheel.SetTurntableSate(_id) ? Wheel.FSpinCoinCData!.SpinPro[Wheel.ResultIndex].Num : 1;

    /// <summary>
    /// Draws nothing itself, because Decide has done so already; it just lets a start through when
    /// the system is moving and holds a row.
    /// </summary>
    protected override bool Draw() => Wheel is { IsMove: true, FSpinCoinCData: not null };

    protected override void OnSpin() { }
}

/// <summary>A sector of the vault's wheel.</summary>
public sealed class SocialDiceActivityTurntableItem : RevealedCell
{
    private Label m_ItemNum = null!;

    public static Node Build()
    {
        var cell = new SocialDiceActivityTurntableItem();
        return cell.Assemble(
            Kit.Value("", TextLook.Prize.Sized(58)).Sized(120, 70).At(0, 38).Into(out cell.m_ItemNum),
            Kit.Picture("Icons/CoinsSmall", 66).At(0, -30)
        );
    }

    public void InitData(SocialDiceSpinRewardProData entry)
    {
        m_ItemNum.Text = $"x{Kit.Grouped(entry.Num)}";
        Conceal();
    }
}
