namespace Veltrane.Game.Core;

/// <summary>An event's on-or-off state.</summary>
public sealed class EventBool(bool state) : EventArgs
{
    public bool State { get; } = state;
}

/// <summary>An event's whole number: a new balance, a level, a count.</summary>
public sealed class EventInt(int value) : EventArgs
{
    public int Value { get; } = value;
}

/// <summary>An event's fraction.</summary>
public sealed class EventFloat(float value) : EventArgs
{
    public float Value { get; } = value;
}

/// <summary>An event's text.</summary>
public sealed class EventString(string value) : EventArgs
{
    public string Value { get; } = value;
}

/// <summary>A kind of collectable and how many were collected (negative when taken back).</summary>
public sealed class EventData(int type, int count) : EventArgs
{
    public int type = type;
    public int count = count;
}

/// <summary>Points scored on the bingo board.</summary>
public sealed class EventBingoData(int integral, bool isBomb) : EventArgs
{
    public int integral = integral;
    public bool isBomb = isBomb;
}

/// <summary>A booster bought or given back on the level start panel.</summary>
public sealed class EventStartGameBuyItem : EventArgs
{
    public bool isBuy;
    public int itemID;
    public int price;
}

/// <summary>The parameters of a queued pop-up that another component shows.</summary>
public sealed class QueueWindowParam : EventArgs
{
    public object?[]? cmd;
}
