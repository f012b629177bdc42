/*
 * Shows one level and reacts to taps and map events. Init compares the model's stars with the
 * count last shown in the shared MapPositionInfo, then either plays a gain or goes straight to the
 * resting state. A gain, the star slider and the collect prop take turns with other windows
 * through WindowsTaskManager, so each path must let the queue go on when it ends. Delayed calls
 * belong to the node and are cancelled in OnDisable, which also frees a queue that a gain still
 * holds.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Map;

/// <summary>A level's node: locked, current, silver or gold, with its stars and any collect prop that it announces.</summary>
public sealed partial class MapLevelItem : Component
{
    /// <summary>
    /// These names serve as the keys of the state machine and as the names of its clips.
    /// </summary>
    public const string Locked = "EFF_UI_MapLevelItem_00_WuSe";
    public const string Silver = "EFF_UI_MapLevelItem_02_YinSe";
    public const string Gold = "EFF_UI_MapLevelItem_05_JinSe";
    public const string Current = "EFF_UI_MapLevelItem_06_JiHuo";
    public const string ToSilver = "EFF_UI_MapLevelItem_01_WuSe2YinSe";
    public const string ToGold = "EFF_UI_MapLevelItem_03_WuSe2JinSe";
    public const string SilverToGold = "EFF_UI_MapLevelItem_04_YinSe2JinSe";

    private const string NewLevelEffect = "EFF_UI_GuanKaDiTu_ZuiXinGuanKa";
    private const int MostStars = 3;
    private const float GainStarts = 1;
    /// <summary>
    /// Counted from the start of ShowGain, like GainStarts: the 1.5 s clip begins at 1 and ends at
    /// 2.5, just before this.
    /// </summary>
    private const float GainEnds = 2.6f;

    /// <summary>A collect prop further ahead than this is shown dim.</summary>
    private const int BrightPropReach = 5;

    private readonly Node[] Stars = new Node[MostStars];
    private Image levelBj = null!;
    private Label LevelText = null!;
    private Node newLevelTip = null!;
    private Node? NewLevelTipEff;
    private Image unlockShowItem = null!;
    private Image unlockShowItemBg = null!;
    private Node MapStarSliderNode = null!;
    /// <summary>
    /// The item id of the announced prop, 0 when the node announces none.
    /// </summary>
    private int cangetItemId;
    /// <summary>
    /// True from the moment the mark is requested, so it also covers the time before the effect
    /// arrives.
    /// </summary>
    private bool wantsNewLevelEffect;
    private bool isHoldingQueue;

    public MapPositionInfo LevelInfo { get; private set; } = null!;

    public Animator itemAnimagor => Node.Require<Animator>();

    private static MapLevelController Model => MapLevelController.Instance;

    private static WindowsTaskManager Queue => WindowsTaskManager.Instance;

    private static int Frontier => MapLevelController.mapData.LevelID;

    private int Level => LevelInfo.levelId;

    /// <summary>
    /// The info object is kept, not copied, and its starCount still holds the old count until the
    /// last line. ShowCollectProp depends on that, so the count must be written after it.
    /// </summary>
    public void Init(MapPositionInfo info)
    {
        LevelInfo = info;
        var (stars, shownBefore) = (Model.GetLevelStarCount(Level), info.starCount);
        LevelText.Text = $"{Level}";
        levelBj.Show(info.stageType == 1 ? "Map/ic_level_normal_blue" : "Map/ic_level_normal");
        for (var i = 0; i < MostStars; i++)
            Stars[i].Active = i < stars;
        SetOrder(MapOrder.Nodes);
        ShowCollectProp();

        // Clears any mark from an earlier Init, which would otherwise make AddNewLevelEff return
        // early.
        RemoveItem();
        if (shownBefore == 0 && Level == Frontier)
            CallAfter(0.5f, AddNewLevelEff);
        // Only a node whose count has changed answers the queue's star slider, so the other levels
        // do not react to the same event.
        if (shownBefore != stars)
            this.Listen(EGameEvet.OpenModelQueuePanel, OpenModelQueuePanel);
        if (shownBefore < stars)
            ShowGain(shownBefore, stars);
        else
            SetItemState(isadd: false);
        // From here on the gain counts as shown: another Init with the same stars finds no
        // difference and does not play it again.
        info.starCount = stars;
    }

    /// <param name="isadd">Also mark the level as the newest.</param>
    public void SetItemState(bool isadd)
    {
        itemAnimagor.Play(StateFor(Model.GetLevelStarCount(Level)));
        if (isadd)
            AddNewLevelEff();
    }

    /// <summary>Takes the newest level's mark away.</summary>
    public void RemoveItem()
    {
        UIManager.Instance.RemoveUI(NewLevelTipEff);
        (NewLevelTipEff, wantsNewLevelEffect) = (null, false);
    }

    /// <summary>Shows or hides the node, which makes way for a star box.</summary>
    public void ChageNewLevelTipEffShow(bool isshow)
    {
        Node.Active = isshow;
        if (isshow)
            SetItemState(isadd: Level == Frontier);
    }

    public void OnLevelItemClock()
    {
        // With the frontier at 12, level 12 opens and level 13 only gives the unlock tip, unless
        // 13 already has stars.
        var isOpen = Level <= Frontier || LevelInfo.starCount > 0;
        AudioManager.PlaySound(isOpen ? "uiClickButton" : "effect_ui_sharptip");
        EventListenerManager.Trigger(isOpen ? EGameEvet.OnLevelItemClock : EGameEvet.ShowLevelUnlockTip, LevelInfo);
    }

    protected override void OnEnable() => this.Listen(EGameEvet.GetItemEnlarge, GetItemEnlarge);

    protected override void OnDisable()
    {
        CancelCalls();
        // The cancelled calls may include Release, and without this the queue and the mask would
        // stay held after the node is gone.
        if (isHoldingQueue)
            HoldQueue(false);
    }

    /// <summary>
    /// Three stars give Gold wherever the level lies. No stars mean Locked beyond the frontier and
    /// Current on it, while a level behind it without stars falls through to Silver, as do one and
    /// two stars.
    /// </summary>
    private string StateFor(int stars) =>
        stars switch
        {
            MostStars => Gold,
            0 when Level > Frontier => Locked,
            0 when Level == Frontier => Current,
            _ => Silver,
        };

    /// <summary>
    /// The canvas sits on the parent, and without one the order is left alone.
    /// </summary>
    private void SetOrder(int order) => Node.Parent?.Get<Canvas>()?.SortOrder = order;

    private void AddNewLevelEff()
    {
        if (wantsNewLevelEffect)
            return;

        wantsNewLevelEffect = true;
        UIManager.Instance.AddUI(
            NewLevelEffect,
            newLevelTip,
            Node,
            UiType.Cell,
            (effect, _) =>
            {
                // The effect may arrive after RemoveItem, after the node has gone or when a mark
                // is already in place; it is then removed at once so that it does not linger.
                if (!wantsNewLevelEffect || !IsLive || NewLevelTipEff != null)
                {
                    UIManager.Instance.RemoveUI(effect);
                    return;
                }
                NewLevelTipEff = effect;
                effect.LocalPosition += new Vector3(0, 10, 0);
                effect.Require<UiObject>().Removed += () => NewLevelTipEff = null;
            }
        );
    }

    /// <summary>
    /// Starts from the old look, hides the player's marker and holds the queue. Celebrate, Settle
    /// and Release follow in that order.
    /// </summary>
    private void ShowGain(int before, int now)
    {
        itemAnimagor.Play(before == 0 ? Current : Silver);
        EventListenerManager.Trigger(EGameEvet.PlayShowAlpha, false);
        HoldQueue(true);
        CallAfter(GainStarts, Celebrate);
        CallAfter(GainEnds, Settle);

        void Celebrate()
        {
            SetOrder(MapOrder.GainingNode);
            AudioManager.PlaySound(now < MostStars ? "LevelStar1" : "LevelStar3");
            // From 0 to 2 stars plays ToSilver, from 0 to 3 ToGold, and from 1 to 3 SilverToGold.
            itemAnimagor.Play(
                now < MostStars ? ToSilver
                : before > 0 ? SilverToGold
                : ToGold
            );
        }

        void Settle()
        {
            SetOrder(MapOrder.Nodes);
            EventListenerManager.Trigger(EGameEvet.PlayShowAlpha, true);
            // Waiting windows follow after 0.1 s; with none waiting, the map stays masked for a
            // full second.
            CallAfter(Queue.GetTackCount() > 0 ? 0.1f : 1, Release);
        }

        void Release()
        {
            // The hold has to end before the next window is asked for.
            HoldQueue(false);
            Queue.OpenNextWindow();
        }
    }

    /// <summary>
    /// The queue's flag is the opposite of the hold, and the mask is up for as long as the hold
    /// lasts.
    /// </summary>
    private void HoldQueue(bool hold)
    {
        (isHoldingQueue, Queue._isOpenTask) = (hold, !hold);
        MapPanel.Instance?.SetMaskShow(hold);
    }

    private void OpenModelQueuePanel(object? sender, EventArgs? args)
    {
        // One answer per Init, so a later queue event does not start the slider again.
        this.StopListening(EGameEvet.OpenModelQueuePanel);
        // Anything but a slider request whose first entry is an int is passed over, and the queue
        // moves on.
        if (sender is not QueueID.MapStarSlider || args is not QueueWindowParam { cmd: [int count, ..] })
        {
            Queue.OpenNextWindow();
            return;
        }
        SetOrder(MapOrder.StarSlider);
        // The wait grows with the count, so 3 gives 1.5 s.
        CallAfter(count * 0.5f, () => ShowStarSlider(count));
        CallAfter(5, () => SetOrder(MapOrder.Nodes));
    }

    /// <summary>The slider continues the queue.</summary>
    private void ShowStarSlider(int count) =>
        UIManager.Instance.AddUI(
            nameof(MapStarSlider),
            MapStarSliderNode,
            Node,
            UiType.Cell,
            (slider, _) => slider.Require<MapStarSlider>().Init(count)
        );

    /// <summary>The prop that a level brings is announced on the node after it.</summary>
    private void ShowCollectProp()
    {
        var isAhead = Level >= Frontier && LevelInfo.starCount == 0;
        // A prop of level 9 is announced on node 10. If several rows share a level, the last one
        // wins.
        var prop = isAhead ? CollectPropsLevelC.GetDataList().FindLast(row => row.level + 1 == Level) : null;
        cangetItemId = prop?.itemId ?? 0;
        // On the frontier itself the prop is seen only while its collecting is still to be played.
        unlockShowItemBg.Node.Active = prop != null && (Level > Frontier || Model.isPlayCollectTween);
        if (prop == null)
            return;

        // GetItemEnlarge shrinks the sign to nothing, so a node that is filled again must get its
        // size back.
        unlockShowItemBg.Node.LocalScale = Vector3.One;
        // With the frontier at 10, props up to level 15 are bright and those from 16 are dim.
        unlockShowItemBg.Show(Frontier + BrightPropReach < Level ? "Map/gary" : "Map/bright");
        TolvikTools.SetSprite(unlockShowItem, "ItemIcon", ItemInfoC.GetDataByID(prop.itemId)?.icon);
    }

    private void GetItemEnlarge(object? sender, EventArgs? args)
    {
        const string window = "UICollectPropToCoin";
        // Each enabled level node hears the event, and only the frontier's may answer, or the
        // queue would be moved on several times.
        if (Level != Frontier)
            return;

        if (cangetItemId == 0 || !UIManager.IsExitAsset(window))
        {
            Resume();
            Queue.OpenNextWindow();
            return;
        }
        // Cleared before the window opens, so a redraw from now on leaves the sign hidden on the
        // frontier.
        Model.isPlayCollectTween = false;
        unlockShowItemBg.Node.ScaleTo(0, 0.5f).Eased(Ease.InBack);
        // Not a call of this node's own: a redrawn map would take it along, and the queue would stay held. By then the
        // node may show another level, so the prop is noted now.
        var find = new CollectPropToCoin.Find(cangetItemId, Gone: Resume);
        MainTaskProcessor.DoDelayedAction(
            0.5f,
            () => UIManager.Instance.AddUI(window, panel => panel.Require<UiWindow>().Init(find), refused: Resume)
        );

        // Static because it may run when this node is gone; it touches only the queue.
        static void Resume() => Queue._isOpenTask = true;
    }
}
