namespace Veltrane.Game.Activities.Wheels;

/// <summary>The rules of a wheel whose spins are bought. A press without a spin starts the purchase of one.</summary>
public abstract class PaidWheelSystem<TSelf> : WheelSystem<TSelf, IPaidWheelRow>
    where TSelf : PaidWheelSystem<TSelf>, new()
{
    private const int FirstPrizeSlot = 1;

    /// <summary>A purchase has added a spin.</summary>
    public RAction RRefreshUI = new();

    /// <summary>The saved spins that are left.</summary>
    public abstract int Spins { get; protected set; }

    public IPaidWheelRow? Row => WheelDraw.RowForLevel(Rows, row => row.Level);

    /// <summary>The prize of the latest spin, owed from the press.</summary>
    public OwedRewards? Prize { get; private set; }

    protected static TurntableData Saved => TurntableData.Current;

    protected abstract IEnumerable<IPaidWheelRow> Rows { get; }

    /// <summary>Whether this is a first spin, whose prize is fixed.</summary>
    protected abstract bool IsFirstSpin { get; }

    public bool SetTurntableSate()
    {
        if (IsMove || Row is not { } row)
            return false;
        if (Spins > 0)
            return Decide(row, IsFirstSpin ? FirstPrizeSlot : WheelDraw.Sector(row.Slots));
        Buy();
        return false;
    }

    public override void StartMove()
    {
        Spins--;
        CountSpin();
        Prize = OwedRewards.Owe(FSpinCoinCData!.Slots[ResultIndex].rewards);
        base.StartMove();
    }

    /// <param name="bought">Runs once the spin has been added.</param>
    public void Buy(Action? bought = null) => PaidWheelPurchase.Start(Row?.PayId ?? 0, new Action(AddSpin) + bought);

    public virtual void AddSpin()
    {
        Spins++;
        RRefreshUI.Dispatch();
    }

    protected abstract void CountSpin();
}

/// <summary>The cheaper paid wheel of the map's stops.</summary>
public sealed class PayTurntableSystem : PaidWheelSystem<PayTurntableSystem>
{
    public override int Spins
    {
        get => Saved.PayTurnableSurplusCount;
        protected set => Saved.PayTurnableSurplusCount = value;
    }

    protected override IEnumerable<IPaidWheelRow> Rows => PaySpinCoinC.GetDataList();

    protected override bool IsFirstSpin => Saved.UsePayTurnableCount == 0;

    public override void AddSpin()
    {
        Saved.PayTurnableBuyState = 1;
        base.AddSpin();
    }

    protected override void CountSpin() => Saved.UsePayTurnableCount++;
}

/// <summary>The dearer paid wheel of the map's stops.</summary>
public sealed class PayTurntable1System : PaidWheelSystem<PayTurntable1System>
{
    public override int Spins
    {
        get => Saved.PayTurnableSurplusCount1;
        protected set => Saved.PayTurnableSurplusCount1 = value;
    }

    protected override IEnumerable<IPaidWheelRow> Rows => Pay599SpinCoinC.GetDataList();

    protected override bool IsFirstSpin => Saved.UsePayTurnableCount599 == 0;

    protected override void CountSpin() => Saved.UsePayTurnableCount599++;
}
