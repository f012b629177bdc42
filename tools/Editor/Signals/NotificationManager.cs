/*
 * Keeps a list of observers for each notification name and runs a post through that list from the
 * newest to the oldest. The static methods turn an identifier into a name and go to the one shared
 * Instance, where sends end in PostNotification. Observers are stored as Notification objects
 * themselves and are matched for removal by the object they were added with.
 */
namespace Veltrane.Editor;

/// <summary>The editor's bus of named notifications. The observer that came last hears first.</summary>
public sealed class NotificationManager
{
    private readonly Dictionary<string, List<Notification>> m_notifications = [];

    public static NotificationManager Instance { get; } = new();

    public static void NSendMessage(string NotifyName, BaseParameter? obj = null) =>
        Instance.RecviveNotification(NotifyName, obj);

    public static void NSendMessage(EditorMud mud, Identifier identifier, BaseParameter? obj = null) =>
        NSendMessage(NotifycationId.getMSGString(mud, identifier), obj);

    public static void NSendMessage_Editor(Identifier identifier, BaseParameter? obj = null) =>
        NSendMessage(EditorMud.Editor, identifier, obj);

    public static void NAddObserver_Editor(object obj, MyNotifyDelegate func, Identifier identifier) =>
        Instance.AddObserver(obj, func, NotifycationId.getMSGString(EditorMud.Editor, identifier));

    public static void NRemoveObserver_Editor(object obj, Identifier identifier) =>
        Instance.RemoveObserver(obj, NotifycationId.getMSGString(EditorMud.Editor, identifier));

    public void AddObserver(object obj, MyNotifyDelegate func, string notifyName)
    {
        m_notifications.TryAdd(notifyName, []);
        m_notifications[notifyName].Add(new Notification(obj, func, notifyName));
    }

    /// <summary>An observer that was added twice must be removed twice.</summary>
    public void RemoveObserver(object obj, string notifyName)
    {
        if (!m_notifications.TryGetValue(notifyName, out var observers))
            return;
        // Takes the earliest entry of this object, so after two additions and one removal the
        // object still hears.
        if (observers.Find(observer => obj.Equals(observer.m_sender)) is { } first)
            observers.Remove(first);
        if (observers.Count == 0)
            m_notifications.Remove(notifyName);
    }

    public void PostNotification(Notification notify)
    {
        if (!m_notifications.TryGetValue(notify.m_NotifyName, out var observers))
            return;
        // Observers that are dead scene objects leave here, so they need not have called
        // RemoveObserver. Others stay until they are removed.
        observers.RemoveAll(observer => observer.m_sender is SceneObject thing && !thing.IsAlive());
        // The copy lets an observer add or remove observers, or post the same name, while the loop
        // runs. One that is removed meanwhile is still called in this round.
        foreach (var observer in Enumerable.Reverse(observers).ToList())
            observer.OnNotify(notify);
    }

    public void PostNotification(
        object? sender,
        MyNotifyDelegate? func,
        string NotifyName,
        BaseParameter? data = null
    ) => PostNotification(new Notification(sender, func, NotifyName, data));

    public void RecviveNotification(string NotifyName, BaseParameter? data) =>
        PostNotification(null, null, NotifyName, data);
}
