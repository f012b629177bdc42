/*
 * Redraws the machine's spin button as the press, hold and release hooks of its base class run.
 * Build makes the face and hands its parts to the logic, and Show is the one place that changes
 * them afterwards. The picture and the legend's height follow the isDown that the hook passes,
 * while the glitter and the hint follow the inherited keepRotate, so a button can be down and
 * still show the hold hint.
 */
namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The slot machine's spin button, which stays down and glitters while the machine spins by itself.</summary>
public sealed class SlotRankActivitySpinBtnLogic : HoldToSpinButton
{
    private const string Up = "SlotMachine/btn_spin_slot",
        Down = "SlotMachine/btn_spin_slot2";
    private const string HoldKey = "WHEEL_HOLD",
        StopKey = "WHEEL_STOP";
    private const float Travel = 8;

    private Image cap = null!;
    private Label hint = null!;
    private Node legend = null!,
        glitter = null!;

    /// <param name="legend">What is written on it.</param>
    public static Node Build(params Node[] legend)
    {
        var logic = new SlotRankActivitySpinBtnLogic();
        var hint = Kit.Text(HoldKey, TextLook.Title.On(Tone.Green).Sized(18)).Sized(196, 26).At(0, -14);
        var face = Kit.Picture(Up)
            .Into(out logic.cap)
            .AddChildren(
                Kit.Box(0, 0, [.. legend, hint.Into(out logic.hint)]).Into(out logic.legend),
                Kit.Twinkles(220, 100).Hidden().Into(out logic.glitter)
            );
        return Kit.Tappable(face).Named("ButtonSPIN").With(logic);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // A null system or a closed activity leaves the face up, although the base class has
        // already handled the press.
        Show(isDown: _system?.CheckOpen() == true);
    }

    protected override void OnHolding() => Show(isDown: true);

    protected override void OnLetGo() => Show(isDown: false);

    private void Show(bool isDown)
    {
        cap.Show(isDown ? Down : Up);
        legend.At(0, isDown ? -Travel : 0);
        glitter.Active = keepRotate;
        hint.SetKey(keepRotate ? StopKey : HoldKey);
    }
}
