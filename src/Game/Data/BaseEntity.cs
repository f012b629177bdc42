using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>
/// A piece of the player's state that survives a restart, stored as Base64 of the JSON of its public members. Whoever
/// changes one of its lists or maps in place calls <see cref="SetChange"/>; the setters do so themselves.
/// </summary>
public abstract class BaseEntity(GameInterface key)
{
    [JsonIgnore]
    public GameInterface EnumInterface => GetGameInterface();

    [JsonIgnore]
    public bool IsChange { get; private set; }

    [JsonIgnore]
    public bool IsInit { get; private set; }

    public GameInterface GetGameInterface() => key;

    public void Init()
    {
        if (IsInit)
            return;
        OnInit();
        IsInit = true;
    }

    /// <summary>Marks the entity for the next save pass. Does nothing until change tracking is on.</summary>
    public void SetChange(bool isChange = true)
    {
        if (SaveDataManager.Instance.IsUpdateChange)
            IsChange = isChange;
    }

    /// <summary>Decodes a stored value into a new entity of the same class. Throws when it is damaged.</summary>
    public abstract BaseEntity? DeserializationData(string stored);

    /// <summary>Completes what an earlier run left half done, once it is decided which copy of the save holds.</summary>
    public virtual void FinishInterrupted() { }

    public virtual void CrossDayUtc() { }

    public virtual void CrossDayLocal() { }

    public virtual bool IsUpdateFromServer() => true;

    public virtual bool IsUpdateToServer() => true;

    /// <summary>Completes the entity once it has been created or loaded and is in its place.</summary>
    protected virtual void OnInit() { }

    /// <summary>Stores a value and marks the entity if it differs. Answers whether it did.</summary>
    protected bool Update<TValue>(ref TValue member, TValue value)
    {
        if (EqualityComparer<TValue>.Default.Equals(member, value))
            return false;
        Assign(ref member, value);
        return true;
    }

    /// <summary>Stores a value and marks the entity in any case.</summary>
    protected void Assign<TValue>(ref TValue member, TValue value)
    {
        member = value;
        SetChange();
    }

    /// <summary>Stores a container and marks the entity. A null, as a save may hold, becomes an empty one.</summary>
    protected void Replace<TValue>(ref TValue member, TValue? value)
        where TValue : class, new() => Assign(ref member, value ?? new TValue());
}

/// <summary>An entity that the save manager holds.</summary>
public abstract class BaseEntity<T>(GameInterface key) : BaseEntity(key)
    where T : BaseEntity<T>
{
    /// <summary>The entity in use. Never keep it: the server's copy may take its place at a login.</summary>
    public static T Current =>
        SaveDataManager.Instance.GetData<T>()
        ?? throw new InvalidOperationException($"{typeof(T).Name} is read before the save is loaded.");

    public override BaseEntity? DeserializationData(string stored) =>
        TolvikTools.DeserializeBase64JsonToObject<T>(stored);
}

/// <summary>An entity that the save manager holds and the server never sees.</summary>
public abstract class DeviceEntity<T>(GameInterface key) : BaseEntity<T>(key)
    where T : DeviceEntity<T>
{
    public override bool IsUpdateFromServer() => false;

    public override bool IsUpdateToServer() => false;
}
