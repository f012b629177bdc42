namespace Veltrane.Game.Rewards;

/// <summary>Shows the balance of an item while it is visible, and counts from the old to the new value at a change.</summary>
public abstract class BalanceButton(commonRewardType item) : Component
{
    private const float CountSeconds = 1;

    private Tween? counting;

    /// <summary>Whether a click closes the pop-ups before it acts.</summary>
    public bool mIsClearTopPanel { get; set; }

    protected Label Amount => field ??= Node.FindDeep("Amount")!.Require<Label>();

    protected int Balance => PlayerItemManager.GetItemCount(item);

    /// <summary>The value that the count has reached.</summary>
    protected int Shown { get; private set; }

    protected virtual string Format(int count) => Kit.Grouped(Math.Max(0, count));

    private EGameEvet ChangeEvent => PlayerItemManager.GetItemGameEvent((int)item);

    protected override void OnEnable()
    {
        this.Listen(ChangeEvent, OnChanged);
        this.Listen(ShowBalance, EGameEvet.RefreshUIByDataChange);
        ShowBalance();
    }

    protected override void OnDisable() => counting?.Kill();

    protected virtual void OnChanged(object? sender, EventArgs? args)
    {
        if (ChangeEvent == PlayerItemManager.SharedItemEvent)
            Count(Shown, Balance);
        else
            Count(sender as int? ?? Shown, (args as EventInt)?.Value ?? Balance);
    }

    protected void Count(int from, int to)
    {
        counting?.Kill();
        counting = Tween.Count(from, to, CountSeconds, Write);
    }

    protected void ShowBalance()
    {
        counting?.Kill();
        Write(Balance);
    }

    protected void Write(int count) => Amount.Text = Format(Shown = count);

    protected void ClearTopPanel()
    {
        if (mIsClearTopPanel)
            UIManager.Instance.RemvoeCurTopRootUI();
    }
}
