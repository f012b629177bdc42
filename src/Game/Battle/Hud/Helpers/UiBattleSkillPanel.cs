namespace Veltrane.Game.Battle;

/// <summary>The row that offers the obstacle remover, in levels that have an obstacle which it can clear.</summary>
public sealed class UiBattleSkillPanel : Component
{
    private const commonRewardType m_itemId = commonRewardType.removeObstacles;

    private Node slot = null!;

    public List<UiBattleSkillItem> skillItems { get; } = [];

    public static Node Build()
    {
        var row = new UiBattleSkillPanel();
        var slot = new Node("Slot", UiBattleSkillItem.Build().Set<UiBattleSkillItem>(row.skillItems.Add));
        return new Node("ClearSkills", slot.Hidden().Into(out row.slot)).With(row);
    }

    public static bool IsAdditionalAllowClear(AdditionalEffectID effectId) =>
        effectId
            is >= AdditionalEffectID.Seaweed
                and <= AdditionalEffectID.Joker
                and not (
                    AdditionalEffectID.JackPot
                    or AdditionalEffectID.MirrorCard
                    or AdditionalEffectID.BlackHoleCard
                );

    public static bool IsScenePropsAllowClear(ScenePropsType propType) =>
        propType
            is ScenePropsType.ColorBanner
                or ScenePropsType.Butterfly
                or ScenePropsType.Pumpkin
                or ScenePropsType.ShuZiSuo
                or ScenePropsType.AreaLock;

    /// <summary>Whether the remover would still clear anything, be it face down.</summary>
    public static bool HasObstacle =>
        BattleCenter
            .GetFieldOperationCards()
            .Exists(card =>
                card.CurEffect is { IsObstacle: true } effect
                && IsAdditionalAllowClear(effect.Kind)
                && !SkillManager.CheckOffsetBuff((int)effect.Kind)
            )
        || ScenePropsManager
            .Instance.GetScenePropsDic()
            .Values.Any(prop => prop.IsObstacle && IsScenePropsAllowClear(prop.ScenePropsType));

    private (EGameEvet Event, GameEventHandler Handler)[] Handlers =>
        [
            (EGameEvet.GameFsmBattleResourceClear, EnterBattle),
            (EGameEvet.Battleing, OfferWhileUseful),
            (EGameEvet.CardRunFinish, OfferWhileUseful),
            (EGameEvet.ObstaclesChanged, OfferWhileUseful),
        ];

    public void Init()
    {
        EventListenerManager.Register(Handlers);
        slot.Active = GetIsShow();
        if (!slot.Active)
            return;
        // The first level with such an obstacle comes with a free remover.
        if (PlayerDataEntity.Current.showWreckItemsCount++ == 0)
            LevelWallet.Change(m_itemId, 1, Item_position.RemoveObstacles);
        skillItems[0].Init(m_itemId);
    }

    /// <summary>Whether the level has clearable obstacles, and the player has been taught every one of them.</summary>
    public bool GetIsShow()
    {
        if (GameDataCenter.LevelGameData is not { } level)
            return false;
        List<int> guides =
        [
            .. level
                .OpreationCardDatas.Select(card => card.AdditionalEffectID)
                .Where(IsAdditionalAllowClear)
                .Select(effect => AdditionalEffectC.GetDataByID((int)effect)?.guidId ?? 0),
            .. level
                .ScenePropsData.Select(prop => prop.ScenePropsId)
                .Where(IsScenePropsAllowClear)
                .Select(prop => ScenePropsC.GetDataByID((int)prop)?.guidId ?? 0),
        ];
        return guides.Count > 0
            && guides.TrueForAll(guide =>
                guide <= 0 || NoviceGuideManager.Instance.CheckGuideIdFinish((EGuideID)guide)
            );
    }

    /// <summary>Whether props should hold their reactions. An item in use hides itself, so at present they never do.</summary>
    public bool CheckItemUsing() => skillItems[0] is { IsLive: true, State: UiBattleSkillItem.SkillItemState.Using };

    public void RemoveEvent()
    {
        EventListenerManager.Remove(Handlers);
        skillItems.ForEach(item => item.RemoveEvent());
    }

    private void EnterBattle(object? sender, EventArgs? args) => slot.Active = false;

    /// <summary>The last obstacle goes with some move, and an undo may bring it back.</summary>
    private void OfferWhileUseful(object? sender, EventArgs? args)
    {
        if (slot.Active && BattleCenter.CurBattling)
            skillItems[0].UpdateOffer();
    }
}
