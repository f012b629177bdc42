namespace Veltrane.Editor;

public delegate void MyNotifyDelegate(BaseParameter? parameter);

/// <summary>Something that hears notifications.</summary>
public interface INotification
{
    void OnNotify(Notification? other);
}

/// <summary>An observer of a name, or a message on its way to that name's observers.</summary>
public sealed class Notification(
    object? sender = null,
    MyNotifyDelegate? callback = null,
    string name = "",
    BaseParameter? data = null
) : INotification
{
    public object? m_sender { get; } = sender;
    public BaseParameter? m_data { get; } = data;
    public MyNotifyDelegate? m_Delegate { get; private set; } = callback;
    public string m_NotifyName { get; } = name;

    public void OnNotify(Notification? other)
    {
        if (m_sender != null && other != null)
            m_Delegate?.Invoke(other.m_data);
    }

    public void AddNotifyDelegate(MyNotifyDelegate callback) => m_Delegate += callback;

    public void RemoveNotifyDelegate(MyNotifyDelegate callback) => m_Delegate -= callback;
}

/// <summary>Makes the names of notifications, such as "Editor_RelationPoker".</summary>
public static class NotifycationId
{
    public static string getMSGString(EditorMud mud, Identifier id) => $"{mud}_{id}";
}

/// <summary>The first half of a notification's name.</summary>
public enum EditorMud
{
    MIN = 0,
    Editor = 1,
    MAX = 2,
}

/// <summary>The second half of a notification's name.</summary>
public enum Identifier
{
    MIN = 0,
    AreaLockAdd = 1,
    AreaLockDel = 2,
    AreaLockModify = 3,
    AreaLockLoadLevel = 4,
    RelationPoker = 5,
    UnrelationPoker = 6,
    RelationPokerLoadLevel = 7,
    MAX = 8,
}
