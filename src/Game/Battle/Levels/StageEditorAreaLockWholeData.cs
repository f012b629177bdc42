using Newtonsoft.Json;

namespace Veltrane.Game.Battle;

/// <summary>An area-lock zone, as the editor draws it.</summary>
public class StageEditorAreaLockWholeData
{
    public AreaDirection direction;

    [JsonConverter(typeof(VectorJsonConverter))]
    public Vector3 pos;
    public List<StageEditorAreaLockItemData> mAreaLockList = [];

    public int nWholeAreaLockCount => mAreaLockList.Count;

    /// <summary>Takes another zone's direction and copies of its locks, but not its position.</summary>
    public void SetDataFromAreaLockWholeData(StageEditorAreaLockWholeData other)
    {
        direction = other.direction;
        mAreaLockList = [.. other.mAreaLockList.OfType<StageEditorAreaLockItemData>().Select(item => item with { })];
    }

    public void SetDataCountForDefault(int count) =>
        mAreaLockList = [.. Enumerable.Range(0, count).Select(_ => new StageEditorAreaLockItemData())];
}

/// <summary>One lock of a zone.</summary>
public record StageEditorAreaLockItemData
{
    public AreaUnlockType unlockType = AreaUnlockType.Heart;
}

/// <summary>The side of the board that an area lock closes.</summary>
public enum AreaDirection
{
    Left = 0,
    Right = 1,
}

/// <summary>The rank (1 to 13) or the suit that opens one lock.</summary>
public enum AreaUnlockType
{
    None = 0,
    A = 1,
    Poker2 = 2,
    Poker3 = 3,
    Poker4 = 4,
    Poker5 = 5,
    Poker6 = 6,
    Poker7 = 7,
    Poker8 = 8,
    Poker9 = 9,
    Poker10 = 10,
    J = 11,
    Q = 12,
    K = 13,
    Spade = 14,
    Heart = 15,
    Club = 16,
    Diamond = 17,
}
