namespace Veltrane.Editor;

/// <summary>The area lock that is played: a column of padlocks, and clouds over the side that it holds.</summary>
public sealed class StageAreaLockPropsItem : StageScenePropsItem
{
    public const float Interval = 0.75f;

    /// <summary>The designer has to see the cards beneath.</summary>
    private const float CloudOpacity = 0.3f;

    public AreaDirection Direction { get; private set; }

    public List<AreaUnlockType> LockValues { get; private set; } = [];

    public override CardOutline Outline => new(Node.Position.XY(), 0, new(Interval, (LockValues.Count + 2) * Interval));

    public override void CreatePropsItem()
    {
        base.CreatePropsItem();
        LockValues = [];
        if (propsItemGo?.Child("Root") is not { } root)
            return;
        foreach (var mask in root.Children)
            mask.Hidden().Add<AlphaGroup>().Alpha = CloudOpacity;
        if (SceneAreaLockController.Parse(Fields) is not var (side, items))
            return;

        Direction = side;
        LockValues = items.ConvertAll(item =>
            item <= AreaUnlockType.K ? (AreaUnlockType)LevelGameDataVariantC.GetCardChangeOrder((int)item) : item
        );
        var length = (LockValues.Count + 1) * Interval;
        root.LocalPosition = new(0, length / 2, 0);
        var shown = root.Child($"Mask{side}");
        (shown.Active, shown.LocalPosition) = (true, new(0, -length / 4, 0));

        Hang("pkAreaLockUp", 0);
        foreach (var (index, value) in LockValues.Index())
        {
            // The padlock's own way to its picture needs the game's loader, which does not run here.
            Hang("pkAreaLockItem", index + 1)?.Child("Padlock").Require<SpriteRenderer>().Sprite = Sprite.Named(
                $"AreaLock/{value}_lock"
            );
        }
        Hang("pkAreaLockDown", LockValues.Count + 1);

        Node? Hang(string template, int place)
        {
            var piece = StageEditorTool.AddItem(root, template, SortOrderDefine.AreaLockMask, Messages.PropNotLoaded);
            piece?.LocalPosition = new(0, -place * Interval, 0);
            return piece;
        }
    }

    public override void UpdateShow(StageScenePropsData record) => Modify();
}
