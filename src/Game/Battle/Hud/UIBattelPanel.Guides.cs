namespace Veltrane.Game.Battle;

// The tips that point at the HUD's controls.
public sealed partial class UIBattelPanel
{
    /// <returns>False when the guide will not run now.</returns>
    private static bool OpenGuide(EGuideID id, Func<Node> highlight, Action? onComplete = null, bool isFree = false) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = highlight(), IsTargetFree = isFree })
            .OnComplete(() => onComplete?.Invoke()) != null;

    private static void OpenStorageTankGuide()
    {
        if (BirthManager.StorageTank is not { Active: true } storage)
            return;
        var tank = storage.FindDeep("Tank") ?? storage;
        OpenGuide(
            EGuideID.StorageTank,
            () => MoveTo(GameLayerType.GuideCard),
            () => MoveTo(GameLayerType.CardTemplate)
        );

        Node MoveTo(GameLayerType layer)
        {
            tank.SetLayerDeep((int)layer);
            // The tank may still be on its way up to its place.
            return storage.Parent!;
        }
    }

    private bool OpenComboGuide(EGuideID id, Action? then = null)
    {
        // The level's end would cut the guide short, and with it the reward that waits for it.
        if (HudBoard.CardsLeft == 0)
            return false;

        var mark = pkUICombleArea.GuideNode;
        var opened = OpenGuide(
            id,
            () => mark,
            () =>
            {
                mark.Active = false;
                then?.Invoke();
            }
        );
        mark.Active |= opened;
        return opened;
    }

    private void OnBattleing()
    {
        if (!(CombleArea.Active && OpenComboGuide(EGuideID.GuideCombleTip)))
            OpenStorageTankGuide();
    }

    private void OpenJokerGuide()
    {
        if (
            LacksOneMerge
            && !HudBoard.CanMerge
            && BattleCenter.IsOperation()
            && m_BtSkillJoker.IsLive
            && JokerCardJump.PendingGuide is { } guide
        )
            OpenGuide(guide, () => m_BtSkillJoker.Node);
    }

    private void OpenUndoGuide()
    {
        if (m_UIBtnBack.IsLive)
            OpenGuide(EGuideID.Undo, () => m_UIBtnBack.Node, isFree: backFreeNum > 0);
    }

    /// <summary>The guides that open with play come first, and the remover must not lose its turn to them.</summary>
    private IEnumerable<Wait> RemoveObstaclesGuide()
    {
        var remover = battleSkillPanel.skillItems[0];
        yield return Wait.Until(() =>
            !BattleCenter.CurBattling || !GuideFsm.IsRun && !NoviceGuideManager.Instance.IsRun
        );
        if (remover.IsLive && battleSkillPanel.GetIsShow())
            OpenGuide(EGuideID.RemoveObstacles, () => remover.Node);
    }
}
