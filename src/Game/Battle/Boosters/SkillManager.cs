namespace Veltrane.Game.Battle;

/// <summary>Runs the skill cards one after another, and registers the buffs that cancel obstacles.</summary>
public static class SkillManager
{
    private const int SkillCardItem = 1;
    private const int BuffItem = 10;
    private const int LastsTheLevel = 1;

    /// <summary>After the last start booster, the seconds in which it may still uncover a skill card.</summary>
    private const float StartPhasePause = 1;

    private static readonly Queue<SkillTemplate> SkillTemplates = [];
    private static readonly BuffGlobalRepository GlobalBuff = new();

    private static int _curEnterSkillCount;
    private static SkillTemplate? _running;

    /// <summary>While a skill runs, the level is not decided and no move is taken back.</summary>
    public static bool _skilling { get; set; }

    public static bool IsUsingSkill => _skilling;

    /// <summary>Applies the chosen start boosters. The phase ends with the last skill card, or now if there is none.</summary>
    public static void BattleInit()
    {
        SkillTemplates.Clear();
        var items = GameDataCenter.StareSkillList.Select(ItemInfoC.GetDataByID).OfType<FItemData>().ToList();
        foreach (var buff in items.Where(item => (int)item.itemType == BuffItem))
            BuffLogic(buff.id, buff.value);

        var cards = items
            .Where(item => (int)item.itemType == SkillCardItem)
            .Select(item => CardInfoC.GetDataByID(item.value))
            .OfType<FCardData>()
            .ToList();
        _curEnterSkillCount = cards.Count;
        if (cards.Count == 0)
            BattleCenter.EnterSkillsFinish();
        foreach (var row in cards)
            BattleCenter.GetCard<SkillTemplate>(row.cardback, card => CardBackCall(card, row));
    }

    public static void BuffLogic(int itemId, int buffId)
    {
        if (BuffInfoC.GetDataByID(buffId) is { existType: LastsTheLevel } buff)
            GlobalBuff.AddBuff(itemId, buff);
    }

    /// <summary>A skill card of the field has come free.</summary>
    public static void OperationAddSkill(SkillTemplate skill)
    {
        Enqueue(skill);
        DebugEx.Log($"当前技能管理器状态：{_skilling} {skill.FSkillInfoData.id}");

        // An effect or a prop frees a card without a move, after which the player's turn would begin anew.
        BattleCenter.Delay(
            0,
            () =>
            {
                if (GameMain.CurGameFsmState == EGameFsmState.Operation)
                    BattlingTryUseSkill();
            }
        );
    }

    /// <summary>A skill card was drawn from the deal pile.</summary>
    public static void RecycleAddSkill(SkillTemplate skill)
    {
        Enqueue(skill);
        DebugEx.Log($"当前技能管理器状态：{_skilling}");
    }

    public static bool BattlingTryUseSkill()
    {
        if (_skilling || SkillTemplates.Count == 0)
            return false;
        UseSkill();
        return true;
    }

    /// <summary>A clearing item is used during play.</summary>
    public static void OperationAddBuff(int itemId)
    {
        if (ItemInfoC.GetDataByID(itemId) is not { } item || (int)item.itemType != BuffItem)
            return;
        BuffLogic(itemId, item.value);
        EventListenerManager.Trigger(EGameEvet.BattlingUseSkillBuff);
        GameDataCenter.CurUseRemoveCount++;
        DebugEx.Log($"游戏过程中使用道具技能，道具id:{itemId}");
    }

    /// <summary>Whether a buff of this level cancels the effect or prop with this id.</summary>
    public static bool CheckOffsetBuff(int id) => BuffGlobalRepository.CheckOffsetBuff(id);

    /// <summary>Stops the running skill and forgets the queue, for a level that is over.</summary>
    public static void ResourceClear()
    {
        _running.Alive()?.TriggerCount = 0;
        (_running, _skilling) = (null, false);
        SkillTemplates.Clear();
    }

    private static void CardBackCall(SkillTemplate card, FCardData row)
    {
        card.InitAsStartBooster(row);
        Enqueue(card);
        if (--_curEnterSkillCount == 0)
            UseSkill();
    }

    private static void Enqueue(SkillTemplate skill)
    {
        skill.Init(killSkill: NextSkill);
        SkillTemplates.Enqueue(skill);
    }

    private static void UseSkill()
    {
        (_running, _skilling) = (SkillTemplates.Dequeue(), true);
        _running.UseSkill();
    }

    private static void NextSkill()
    {
        (_running, _skilling) = (null, false);
        DebugEx.Log($"NextSkill {SkillTemplates.Count}");
        if (BattlingTryUseSkill())
            return;

        DebugEx.Log("所有技能释放完毕");
        if (!BattleCenter.CurBattling)
        {
            BattleCenter.Delay(StartPhasePause, EndStartPhase);
            return;
        }
        OperationStage.CheckPushMove();

        // The card of the last hit is still on its way, and is to be paid out with the others.
        BattleCenter.Delay(SkillMachine.HitInterval, BattleCenter.TryGameOver);
    }

    private static void EndStartPhase()
    {
        if (!BattlingTryUseSkill())
            BattleCenter.EnterSkillsFinish();
    }
}
