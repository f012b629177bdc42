namespace Veltrane.Game.UI;

/// <summary>One running countdown clock.</summary>
public sealed class TimerCountEventData(int guid, TimeSpan timerCount, Action? finishAction, EventType eventType)
{
    public readonly int GUID = guid;
    public readonly Action? finishAction = finishAction;
    public readonly EventType eventType = eventType;
    public TimeSpan TimerCount = timerCount;
}

/// <summary>What a countdown clock is for.</summary>
public enum EventType
{
    Sign = 0,
    LifeRecover = 1,
    LifeRvRewardCD = 2,
    CoinRvRewardCD = 3,
    interAdShow = 4,
    limitlessLifeTime = 5,
}

/// <summary>Whether a clock may run beside another of its type.</summary>
public enum ActionType
{
    Unique = 0,
    Repeat = 1,
}
