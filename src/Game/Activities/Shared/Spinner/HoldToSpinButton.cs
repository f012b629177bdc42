namespace Veltrane.Game.Activities;

/// <summary>The rules behind a <see cref="HoldToSpinButton"/>.</summary>
public interface ISpinningGame
{
    /// <summary>A spin or a roll is under way.</summary>
    bool IsMove { get; }

    bool CheckOpen();
}

/// <summary>
/// Goes beside a button that has no click action of its own. A short press spins once. A long one spins and sets
/// <see cref="keepRotate"/>, on which the window starts spin after spin.
/// </summary>
public class HoldToSpinButton : Component, IPressHandler
{
    protected const float pressDurationTime = 3;

    /// <summary>Starts a spin. It is dropped when the button is switched off, so set it at each opening.</summary>
    public Action? clickAction;

    private bool isDown;

    /// <summary>The press in hand has lasted its full time, so its release is no tap, whatever was reset meanwhile.</summary>
    private bool wasHeld;

    public bool keepRotate { get; private set; }

    protected ISpinningGame? _system { get; private set; }

    /// <summary>The seconds for which the press in hand has been timed.</summary>
    protected float downTime { get; private set; }

    /// <summary>The activity runs, and no guide has come up since the press.</summary>
    private bool MayStart => _system?.CheckOpen() == true && !NoviceGuideManager.Instance.IsRun;

    /// <summary>Whether a tap during a spin ends the automatic spins.</summary>
    protected virtual bool StopsMidSpin => true;

    public void Init(ISpinningGame system)
    {
        _system = system;
        Reset();
    }

    /// <summary>Ends the automatic spins, as when one is refused or a page comes between.</summary>
    public void Reset()
    {
        (isDown, keepRotate, downTime) = (false, false, 0);
        OnLetGo();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        // A guide to the button would wait for a click, which a long press or a spin that has started never gives.
        if (pkUIUserGuide.Instance is { IsWeak: false } guide)
            guide.ClickContinueBtn();
        (isDown, wasHeld) = (_system is { IsMove: false }, false);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        (isDown, downTime) = (false, 0);
        if (wasHeld || _system == null || (_system.IsMove && !StopsMidSpin))
            return;
        Reset();
        if (!_system.IsMove && MayStart)
            clickAction?.Invoke();
    }

    /// <summary>The press has lasted a step longer, or has just set <see cref="keepRotate"/>.</summary>
    protected virtual void OnHolding() { }

    /// <summary>The button is neither held nor spinning by itself.</summary>
    protected virtual void OnLetGo() { }

    protected override void OnUpdate()
    {
        if (!isDown || !MayStart)
            return;
        downTime += Clock.Delta;
        if (downTime >= pressDurationTime)
            (isDown, wasHeld, keepRotate) = (false, true, true);
        OnHolding();
        if (wasHeld)
            clickAction?.Invoke();
    }

    protected override void OnDisable()
    {
        Reset();
        clickAction = null;
    }
}
