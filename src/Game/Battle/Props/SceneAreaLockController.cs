namespace Veltrane.Game.Battle.Props;

/// <summary>Holds one side of the field shut until the cards that it names have been merged.</summary>
// Pending: props (the lock itself; mark it [SceneProp(ScenePropsType.AreaLock)])
public sealed class SceneAreaLockController : ScenePropsBasic
{
    public const int Opened = 0;
    public const int Locked = 1;
    public const int Removed = 2;

    public int CurAreaLockState { get; set; }

    public AreaDirection Direction { get; set; }

    public Vector3 CurLockPos { get; set; }

    public int _unlockIndex { get; set; } = -1;

    public bool CardState(CardTemplate card) => false;

    public EAreaLockType TryUnlock(MergeCardData card) => EAreaLockType.Non;

    public void Unlock() { }

    public float UndoUnlock(int index) => 0;

    public bool IsStandOff() => false;

    public void SetPosZ(float further) { }
}
