/*
 * Hands out instances of one template, reusing an idle one before loading another, and parks
 * returned ones under the hidden root. Entries join the list when their load starts, so it holds
 * loading, used and idle ones, while _useCount covers those in use or loading for a Get.
 * Pretreatment fills the pool ahead of need, and Age advances the idle timers by which Trim picks
 * what to destroy.
 */
namespace Veltrane.Game.Core;

/// <summary>Whether a pool's idle instances age and are destroyed, or stay for good.</summary>
public enum EPoolLifeType
{
    Time = 0,
    Const = 1,
}

/// <summary>The instances of one template: loading, handed out or parked under the hidden root.</summary>
internal sealed class PrefabPool(
    string prefabName,
    string loadPath,
    PrefabType type,
    EPoolLifeType lifeType,
    Node hiddenRoot
)
{
    private readonly List<PrefabBase> _prefabs = [];
    private int _useCount;
    private int _pretreatmentCount;
    private Action? _pretreatmentCallback;

    private bool AllowsOnlyOne =>
        type == PrefabType.UI && UIDataGroup.ResolveData(prefabName) is { Type: not (UiType.Non or UiType.Cell) };

    public void Get(Node? parent, Action<Node>? call, Action? failed)
    {
        DropDestroyed();
        if (_prefabs.FindLast(entry => entry.IsIdle) is { } idle)
        {
            // Counted before the callback runs, because the callback may return the instance at
            // once and Return then subtracts it.
            _useCount++;
            idle.UsePrefab(parent, call);
        }
        else if (_prefabs.Count > 0 && AllowsOnlyOne)
        {
            DebugEx.LogError($"uiData：{prefabName} 已经存在一个了，该类型{prefabName}  不允许同时存在多个");
            failed?.Invoke();
        }
        else
        {
            _useCount++;
            Create(
                entry => entry.UsePrefab(parent, call),
                () =>
                {
                    _useCount--;
                    failed?.Invoke();
                }
            );
        }
    }

    /// <summary>False when the instance is not one of this pool's. A second return changes nothing.</summary>
    public bool Return(Node instance)
    {
        if (_prefabs.FindLast(entry => entry.mPrefab == instance) is not { } entry)
            return false;

        if (!entry.IsIdle)
        {
            _useCount--;
            entry.ReturnPrefab(hiddenRoot);
        }
        return true;
    }

    public void Pretreatment(int count, Action? finishCall)
    {
        // Aims at count idle entries besides those in use: with count 5, 3 entries and 2 in use, 5
        // + 2 - 3 = 4 are loaded. Warm-up loads still running are already listed, so a repeated
        // call does not order them again.
        var missing = count + _useCount - _prefabs.Count;
        if (missing < 1)
        {
            finishCall?.Invoke();
            return;
        }

        // Raised by the full number before the loop, so a load that ends inside it cannot bring
        // the count to 0 early.
        _pretreatmentCount += missing;
        _pretreatmentCallback = finishCall;
        for (var i = 0; i < missing; i++)
            Create(Park, CountWarmedUp);

        void Park(PrefabBase entry)
        {
            entry.ReturnPrefab(hiddenRoot);
            CountWarmedUp();
        }
    }

    public void Age(int seconds, float lifeTime)
    {
        if (lifeType == EPoolLifeType.Const)
            return;

        foreach (var entry in _prefabs)
        {
            // Adding stops once the timer has passed lifeTime: with a limit of 60 and steps of 10
            // it ends at 70.
            if (entry.IsIdle && entry.mCurLifeTimer <= lifeTime)
                entry.mCurLifeTimer += seconds;
        }
    }

    public void Trim(float lifeTime)
    {
        DropDestroyed();
        foreach (var entry in _prefabs.FindAll(entry => entry.IsIdle && entry.mCurLifeTimer >= lifeTime))
        {
            _prefabs.Remove(entry);
            entry.mPrefab!.GetOrAdd<Check>().mIsMangerDestroy = true;
            ResourceManager.Instance.DestroyPrefab(entry.mPrefab, loadPath);
        }
    }

    private void Create(Action<PrefabBase> created, Action failed)
    {
        var entry = PrefabBase.For(type);
        // Listed before the load so that another Get or Pretreatment sees it as pending; a failed
        // load takes it out again.
        _prefabs.Add(entry);
        ResourceManager.Instance.AddLoad(
            loadPath,
            instance =>
            {
                entry.Adopt(instance, loadPath);
                created(entry);
            },
            () =>
            {
                _prefabs.Remove(entry);
                failed();
            }
        );
    }

    private void CountWarmedUp()
    {
        // Failed loads count down too, so the finish callback does not wait for instances that
        // will not arrive.
        if (--_pretreatmentCount == 0)
            _pretreatmentCallback?.Invoke();
    }

    // An instance that went down with its parent can neither be handed out nor block a panel for good.
    private void DropDestroyed()
    {
        for (var i = _prefabs.Count - 1; i >= 0; i--)
        {
            // An entry that is still loading has no node yet and is kept.
            if (_prefabs[i] is not { mPrefab: { } instance } entry || instance.IsAlive())
                continue;

            _prefabs.RemoveAt(i);
            // Once removed, the entry is out of Return's reach, so its use is subtracted here.
            _useCount -= entry.IsIdle ? 0 : 1;
            ResourceManager.Instance.UnloadAsync(loadPath);
        }
    }
}
