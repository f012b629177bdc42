/*
 * Counts who holds an asset or bundle and passes the load's outcome on to them. Retain adds an
 * item, Release takes one off, and Notify calls the callbacks of those still held.
 */
namespace Veltrane.Game.Assets;

/// <summary>The clients of one asset or bundle, one item for each retain that is still held.</summary>
public sealed class Reference(IReferenceHost host)
{
    public List<Item> references { get; } = [];
    public bool toggleReferences { get; set; } = true;
    /// <summary>
    /// The time of creation, of the last Retain or of the last Release that found its client.
    /// </summary>
    public DateTime referenceTime { get; private set; } = Clock.LocalNow;
    public int refCount => references.Count;

    public Item Retain(object client, Action<bool>? onComplete)
    {
        var item = new Item(client, new Callback(onComplete));
        references.Add(item);
        referenceTime = Clock.LocalNow;
        return item;
    }

    public void Release(object client)
    {
        // Matches by identity, not Equals, and removes one item. If a client retained twice,
        // refCount falls from 2 to 1.
        var index = references.FindIndex(item => ReferenceEquals(item.GetObject(), client));
        if (index < 0)
            return;

        references[index].IsReleased = true;
        references.RemoveAt(index);
        referenceTime = Clock.LocalNow;
    }

    public void Notify(bool success)
    {
        // Works on a copy, because a callback may retain or release and so change the list.
        foreach (var item in references.ToArray())
            item.callback.Call(success, host);
    }

    /// <summary>One retain by one client, which it does not keep alive.</summary>
    public sealed class Item(object client, Callback callback)
    {
        /// <summary>
        /// Use client only in initializers: in a method, the compiler would store it in a field and
        /// so keep it alive.
        /// </summary>
        private readonly WeakReference weakReference = new(client);

        /// <summary>
        /// Taken as text now, since the client may be gone when it is read.
        /// </summary>
        public string path { get; } =
            client switch
            {
                Node node => Utility.GetHierarchyPath(node),
                Component component => Utility.GetHierarchyPath(component.Node),
                AssetRef entry => entry.assetPath,
                _ => client.ToString() ?? "",
            };

        public string type { get; } = client is AssetRef ? nameof(AssetRef) : client.GetType().FullName ?? "";
        public DateTime time { get; } = Clock.LocalNow;
        public Callback callback { get; } = callback;
        public bool IsReleased { get; internal set; }

        public object? GetObject() => weakReference.Target;
    }
}
