namespace Veltrane.Game.Battle;

/// <summary>Holds one side of the field under clouds until a card has been merged for each lock of its chain.</summary>
[SceneProp(ScenePropsType.AreaLock)]
public sealed partial class SceneAreaLockController : VisibleProp
{
    public const int Opened = 0;
    public const int Locked = 1;
    public const int Removed = 2;

    /// <summary>The id under which a clearing item lists area locks.</summary>
    public const int Debuff = 100000;

    private const float Interval = 0.75f;
    private const float AniTime = 0.5f;
    private const float SlideTime = 1.5f;
    private const float SlideDistance = 20;
    private const float ClearingDelay = 0.8f;
    private const float RestoreDelay = 0.2f;

    /// <summary>The column from the top: a cap, the lock items, a cap.</summary>
    private readonly List<AreaLockItemBase> Locks = [];

    private Tween? maskTween;

    /// <summary>The ranks and suits that open it.</summary>
    public List<AreaUnlockType> LuckValues { get; private set; } = [];

    public int CurAreaLockState { get; private set; }

    public AreaDirection Direction { get; private set; }

    /// <summary>The place of the item that the last try would open.</summary>
    public Vector3 CurLockPos { get; private set; }

    /// <summary>That item's place in the column; -1 for none.</summary>
    public int _unlockIndex { get; private set; } = -1;

    public IEnumerable<AreaLockItemG> ClosedItems => Locks.OfType<AreaLockItemG>().Where(item => item.Node.Active);

    public override bool IsObstacle => CurAreaLockState == Locked;

    /// <summary>The middle of its chain, and the size that a spotlight around the whole of it takes.</summary>
    public Vector3 ChainCentre => Node.Position + new Vector3(0, Interval / 2, 0);

    public Vector2 ChainSize => new(110, 88 * Interval * Locks.Count);

    protected override Vector2? GuideHole => ChainSize;

    protected override Vector3 GuidePoint => ChainCentre;

    protected override bool NeedsGuide => !SkillManager.CheckOffsetBuff(Debuff);

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.GameFsmBattling, TryBuffClear), (EGameEvet.BattlingUseSkillBuff, TryBuffClear)];

    /// <summary>Carries the column and the masks, and is what slides away.</summary>
    private Node Root => Visual!.Child("Root");

    private int Outwards => Direction == AreaDirection.Left ? -1 : 1;

    public static EPokerSuit GetPokerSuit(AreaUnlockType type) =>
        type switch
        {
            AreaUnlockType.Spade => EPokerSuit.Spade,
            AreaUnlockType.Heart => EPokerSuit.Hearts,
            AreaUnlockType.Club => EPokerSuit.Clubs,
            AreaUnlockType.Diamond => EPokerSuit.Diamonds,
            _ => EPokerSuit.Non,
        };

    /// <summary>Reads a level's fields, without the rank shift; null when they are not a side and a list of items.</summary>
    public static (AreaDirection Side, List<AreaUnlockType> Items)? Parse(string[] fields)
    {
        if (fields is not [var side and ("0" or "1"), var list, ..])
            return null;
        var items = Split(list, '|').Select(item => Enum.TryParse(item, out AreaUnlockType type) ? type : 0).ToList();
        return items.Count > 0 && items.TrueForAll(item => item is >= AreaUnlockType.A and <= AreaUnlockType.Diamond)
            ? (Enum.Parse<AreaDirection>(side), items)
            : null;
    }

    public override bool IsParticipationRayCast() => false;

    public override void RefreshSortLayer() => SortOrder.SetSortOrderIndex(SortOrderDefine.AreaLockMask);

    /// <summary>A guide lifts only the column: the clouds would veil its words.</summary>
    public override void SetLayer(GameLayerType layer)
    {
        if (layer == GameLayerType.GuideCard)
            Locks.ForEach(item => item.Node.SetLayerDeep((int)layer));
        else
            base.SetLayer(layer);
    }

    public override float FirstShow()
    {
        if (Visual?.Require<SetRenderAlpha>() is { } alpha)
        {
            alpha.AlphaScale = 0;
            alpha.FadeTo(1, AniTime).For(this);
        }
        return base.FirstShow();
    }

    public override void ResourceClear()
    {
        base.ResourceClear();
        Locks.ForEach(item => item.Node.KillTweens());
        Locks.Clear();
    }

    /// <summary>Whether the lock holds this card.</summary>
    public bool CardState(CardTemplate card) =>
        CurAreaLockState == Locked && (card.Node.Position.X - Node.Position.X) * Outwards >= 0;

    public bool IsUnlock(MergeCardData? card) => ItemFor(card) != null;

    /// <summary>Remembers the item that the card would open, and answers how it matches.</summary>
    public EAreaLockType TryUnlock(MergeCardData card)
    {
        var item = ItemFor(card);
        _unlockIndex = item?.Index ?? -1;
        CurLockPos = item?.Node.Position ?? CurLockPos;
        return item?.Match(card) ?? EAreaLockType.Non;
    }

    /// <summary>Opens the item that the last try chose.</summary>
    public void Unlock()
    {
        Locks[_unlockIndex].Node.Active = false;
        CloseUp();
        BoardEffects.Play(UnlockBurst, CurLockPos);
        AudioManager.PlaySound("remove");
        if (!ClosedItems.Any() || CurAreaLockState != Locked)
            BlowAway();
    }

    /// <summary>Closes an item again, and answers how long the merged card has to wait for that.</summary>
    public float UndoUnlock(int index)
    {
        ScenePropsManager.Instance.KillStandTween();
        Display();
        if (ClosedItems.Any())
        {
            Restore(Locks[index].Node);
            return 0;
        }

        CurAreaLockState = Locked;
        ScenePropsManager.Instance.InsertAreaLuckList(this);
        Slide(0, Ease.OutQuad).OnComplete(() => Restore(Locks[index].Node));
        return SlideTime;
    }

    /// <summary>No card outside the lock can open it, and none is left to turn.</summary>
    public bool IsStandOff() =>
        CurAreaLockState == Locked
        && IsOutOfCards(BattleCenter.GetFieldOperationCards().Where(CardState), card => IsUnlock(card.mergeCardData));

    /// <summary>Moves the lock further from the viewer.</summary>
    public void SetPosZ(float further) => stageScenePropsData.Pos = Node.LocalPosition += Vector3.UnitZ * further;

    protected override bool ReadParameters(string[] fields)
    {
        if (Parse(fields) is not var (side, items))
        {
            DebugEx.LogError("区域锁 ScenePropsParams数据配置错误");
            return false;
        }

        LuckValues = items.ConvertAll(item =>
            item <= AreaUnlockType.K ? (AreaUnlockType)LevelGameDataVariantC.GetCardChangeOrder((int)item) : item
        );
        (Direction, CurAreaLockState) = (side, Locked);
        return true;
    }

    protected override void OnLoaded(Node visual)
    {
        string[] column = [TopCap, .. LuckValues.Select(_ => Item), BottomCap];
        var top = column.Length * Interval / 2;
        Root.LocalPosition = new(0, top, 0);
        ShowMask("MaskLeft", AreaDirection.Left);
        ShowMask("MaskRight", AreaDirection.Right);
        foreach (var (index, template) in column.Index())
            LoadPart(template, Root, part => Hang(part.Require<AreaLockItemBase>(), index));

        void ShowMask(string name, AreaDirection side)
        {
            var mask = Root.Child(name);
            (mask.Active, mask.LocalPosition) = (side == Direction, new(0, -top, 0));
        }
    }

    private void Hang(AreaLockItemBase item, int index)
    {
        item.Index = index;
        (item as AreaLockItemG)?.Init(LuckValues[index - 1]);
        (item.Node.Active, item.Node.LocalPosition) = (true, new(0, -Interval * index, 0));
        Locks.Insert(Locks.Count(other => other.Index < index), item);
    }

    /// <summary>A match of rank comes before one of suit, and then the higher item before the lower.</summary>
    private AreaLockItemG? ItemFor(MergeCardData? card) =>
        card == null || CurAreaLockState != Locked
            ? null
            : ClosedItems.Where(item => item.Match(card) != EAreaLockType.Non).MaxBy(item => item.Match(card));

    /// <summary>Shuts the gaps in the column, about its middle.</summary>
    private void CloseUp()
    {
        var shown = Locks.FindAll(item => item.Node.Active);
        var gaps = Locks.Count - shown.Count;
        foreach (var (place, item) in shown.Index())
        {
            item.Node.KillTweens();
            item.Node.MoveLocalYTo(-Interval * (place + gaps / 2f), AniTime);
        }
    }

    private void Restore(Node item)
    {
        (item.Active, item.LocalScale) = (true, Vector3.Zero);
        CloseUp();
        BoardEffects.Play(UnlockBurst, item.Position);
        item.ScaleTo(1, RestoreDelay).After(RestoreDelay).Eased(Ease.OutBack).For(this);
    }

    private void BlowAway()
    {
        AudioManager.PlaySound("clouds_disappear");
        Slide(SlideDistance * Outwards, Ease.InQuad).OnComplete(Hide);
        CurAreaLockState = Opened;
        EventListenerManager.Trigger(EGameEvet.AreaFinishUnlock);
    }

    private Tween Slide(float x, Ease ease)
    {
        maskTween?.Kill();
        return maskTween = Root.MoveLocalXTo(x, SlideTime).Eased(ease).For(this);
    }

    private void TryBuffClear(object? sender, EventArgs? args)
    {
        if (CurAreaLockState != Locked && SkillManager.CheckOffsetBuff(Debuff))
            CurAreaLockState = Removed;
        else if (IsClearedByItem(Debuff))
        {
            CurAreaLockState = Removed;
            Delay(ClearingDelay, BlowAway).OnComplete(() => AudioManager.PlaySound("wave_card"));
        }
    }
}
