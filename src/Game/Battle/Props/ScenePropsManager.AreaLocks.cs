namespace Veltrane.Game.Battle;

/// <summary>How a merged card opens an item of an area lock. The greater wins when both sides could be opened.</summary>
public enum EAreaLockType
{
    Non = 0,
    Suit = 1,
    Number = 2,
}

// The area locks: each side of the field has a row of them, of which only the innermost is current.
public sealed partial class ScenePropsManager
{
    private const float StandOffDelay = 3;
    private const float LockDepthStep = 0.1f;

    private Tween? _standCountDownTween;

    public List<SceneAreaLockController> LeftAreaLucks { get; } = [];

    public List<SceneAreaLockController> RightAreaLucks { get; } = [];

    public SceneAreaLockController? curLeftArea { get; private set; }

    public SceneAreaLockController? curRightArea { get; private set; }

    /// <summary>The lock that the last try chose, with the index and the place of its item.</summary>
    public SceneAreaLockController? AreaUnLockCtrl { get; private set; }

    public int UnlockIndex { get; private set; }

    public Vector3 CurLockPos { get; private set; }

    /// <summary>A card is flying to the chosen item. No other move is taken meanwhile, so that the choice stands.</summary>
    public bool IsUnlocking { get; set; }

    private IEnumerable<SceneAreaLockController> CurrentLocks =>
        new[] { curLeftArea, curRightArea }.Where(area => area.IsAlive())!;

    /// <summary>Whether the card lies in a locked area.</summary>
    public bool CardState(CardTemplate card) => CurrentLocks.Any(area => area.CardState(card));

    public SceneAreaLockController? ClosedAreaLock =>
        CurrentLocks.FirstOrDefault(area => area.CurAreaLockState == SceneAreaLockController.Locked);

    public bool IsExistAreaLuck() => ClosedAreaLock != null;

    public bool IsExistCanUndoAreaLuck() => LeftAreaLucks.Count + RightAreaLucks.Count > 0;

    /// <summary>Chooses the item that a merging card opens, if any.</summary>
    public bool TryUnlock(MergeCardData? card)
    {
        var best = CurrentLocks
            .GroupBy(area => card == null ? EAreaLockType.Non : area.TryUnlock(card))
            .Where(group => group.Key != EAreaLockType.Non)
            .MaxBy(group => group.Key);
        AreaUnLockCtrl = best == null ? null : Rng.Pick(best.ToList());
        UnlockIndex = AreaUnLockCtrl?._unlockIndex ?? 0;
        CurLockPos = AreaUnLockCtrl?.CurLockPos ?? CurLockPos;
        return AreaUnLockCtrl != null;
    }

    /// <summary>Opens the chosen item.</summary>
    public void Unlock()
    {
        IsUnlocking = false;
        AreaUnLockCtrl.Alive()?.Unlock();
        SetCurAreaLuck();
    }

    /// <summary>Moves on to the next lock of each side whose current one is open or gone.</summary>
    public void SetCurAreaLuck()
    {
        curLeftArea = Advance(LeftAreaLucks, curLeftArea);
        curRightArea = Advance(RightAreaLucks, curRightArea);
    }

    /// <summary>Makes a lock that an undo has closed the current one of its side again.</summary>
    public void InsertAreaLuckList(SceneAreaLockController area)
    {
        var side = area.Direction == AreaDirection.Left ? LeftAreaLucks : RightAreaLucks;
        side.Remove(area);
        side.Insert(0, area);
        if (side == LeftAreaLucks)
            curLeftArea = area;
        else
            curRightArea = area;
    }

    public void KillStandTween() => _standCountDownTween?.Kill();

    private static SceneAreaLockController? Advance(
        List<SceneAreaLockController> side,
        SceneAreaLockController? current
    )
    {
        if (current is null or { CurAreaLockState: SceneAreaLockController.Locked })
            return current;

        // An opened lock stays at the end of its row, where an undo can find it.
        side.Remove(current);
        if (current.CurAreaLockState == SceneAreaLockController.Opened)
            side.Add(current);
        return side is [{ CurAreaLockState: SceneAreaLockController.Locked } next, ..] ? next : null;
    }

    private void AreaLuckInit()
    {
        var locks = GetSceneProps(ScenePropsType.AreaLock).Cast<SceneAreaLockController>().ToList();
        if (locks.Count == 0)
            return;

        curLeftArea = LineUp(LeftAreaLucks, AreaDirection.Left, outwards: -1);
        curRightArea = LineUp(RightAreaLucks, AreaDirection.Right, outwards: 1);
        EventListenerManager.Register(EGameEvet.OperationMergeStart, OperatinMergeStart);

        SceneAreaLockController? LineUp(List<SceneAreaLockController> side, AreaDirection direction, int outwards)
        {
            side.AddRange(locks.Where(area => area.Direction == direction).OrderBy(area => area.StagePos.X * outwards));
            foreach (var (i, area) in side.Index())
                area.SetPosZ(i * LockDepthStep);
            return side.FirstOrDefault();
        }
    }

    private void ClearAreaLocks()
    {
        LeftAreaLucks.Clear();
        RightAreaLucks.Clear();
        curLeftArea = curRightArea = AreaUnLockCtrl = null;
        (UnlockIndex, IsUnlocking) = (0, false);
        KillStandTween();
        EventListenerManager.Remove(EGameEvet.OperationMergeStart, OperatinMergeStart);
    }

    private void OperatinMergeStart(object? sender, EventArgs? args)
    {
        KillStandTween();
        _standCountDownTween = BattleCenter.Delay(
            StandOffDelay,
            () =>
            {
                if (CurrentLocks.Any(area => area.IsStandOff()))
                    UIBattelPanel.Instance.AnnounceStandOff();
            }
        );
    }
}
