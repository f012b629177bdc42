namespace Veltrane.Game.Battle;

/// <summary>
/// Whether the level can still be won, and which help can still help. Whatever is sold or offered for the board asks here.
/// </summary>
public static class LevelOutlook
{
    /// <summary>No card, drawn, bought or wild, leads to a win any more.</summary>
    public static bool IsLost => IsStandOff || !GameDataCenter.ActiveMode.IsTaskInReach;

    /// <summary>A lock is closed that no card can open.</summary>
    public static bool IsStandOff =>
        ScenePropsManager.Instance.IsStandOff
        || BattleCenter
            .GetFieldOperationCards()
            .Exists(card => card.CurEffect is ColorLockAdditionalEffectContoller padlock && padlock.IsStandOff());

    /// <summary>These, and all that can't leave the table before them: what lies beneath, and the partners of roped cards.</summary>
    public static HashSet<CardGameElementBase> HeldBy(IEnumerable<CardGameElementBase> holders)
    {
        HashSet<CardGameElementBase> held = [];
        foreach (var holder in holders)
            Hold(holder);
        return held;

        void Hold(CardGameElementBase element)
        {
            if (!held.Add(element))
                return;
            element.CardParents.ForEach(Hold);
            if (
                element is CardTemplate { StageCardDataBase.connectCardIds: [var partnerId, ..] }
                && BattleCenter.FieldOperation.GetCardByIndex(partnerId) is { } partner
            )
                Hold(partner);
        }
    }

    /// <summary>Whether a helper of the HUD is of any use on the board as it is.</summary>
    public static bool CanHelp(commonRewardType helper) =>
        helper switch
        {
            commonRewardType.goBackItem => BattleUndoManager.Instance.UndoStack.Count > 0,
            commonRewardType.removeObstacles => UiBattleSkillPanel.HasObstacle
                && GameDataCenter.ActiveMode.IsTaskInReach,
            _ => !IsLost,
        };
}
