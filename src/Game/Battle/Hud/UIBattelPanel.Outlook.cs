namespace Veltrane.Game.Battle;

// What the HUD makes of a level that can't be won as it stands.
public sealed partial class UIBattelPanel
{
    private const float OutlookDelay = 0.5f;
    private const float UselessAlpha = 0.45f;

    private Tween? outlook;
    private bool isLost;

    /// <summary>Whether the player can have an undo or a remover that would open the way again.</summary>
    private bool HasWayOut =>
        LevelOutlook.CanHelp(commonRewardType.goBackItem)
            && (backFreeNum > 0 || LevelWallet.CanPay(commonRewardType.goBackItem, UndoPrice))
        || battleSkillPanel.skillItems[0] is { IsLive: true, IsWithinMeans: true };

    /// <summary>Ends a level whose locks no card can open, unless the player can have something that does. The simulator uses nothing.</summary>
    public void AnnounceStandOff()
    {
        if (UIStandOffPanel.Instance == null && (Simulation.IsEnable || !HasWayOut))
            OpenPanelMangr.OpenUIWindow(nameof(UIStandOffPanel), "T-UNLOCK", "UNLOCK");
    }

    /// <summary>Looks at the board again once it has come to rest.</summary>
    private void FollowOutlook()
    {
        outlook?.Kill();
        if (BattleCenter.CurBattling)
            outlook = BattleCenter.Delay(OutlookDelay, ShowOutlook);
    }

    private void ShowOutlook()
    {
        if (!BattleCenter.IsOperation())
        {
            FollowOutlook();
            return;
        }
        var wasLost = isLost;
        OfferCards(!LevelOutlook.IsLost);
        if (!isLost)
            return;

        var isStandOff = LevelOutlook.IsStandOff;
        if (!wasLost && (!isStandOff || HasWayOut))
            OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), notices, isStandOff ? "UNLOCK" : "TASK_OUT_OF_REACH");
        else if (wasLost && isStandOff)
            AnnounceStandOff();
    }

    /// <summary>Greys whatever puts more cards on the board while none of them could help.</summary>
    private void OfferCards(bool canHelp)
    {
        isLost = !canHelp;
        foreach (var seller in (Node[])[m_BtSkillAddCardParent, m_BtSkillJokerParent])
        {
            var group = seller.GetOrAdd<CanvasGroup>();
            (group.Interactable, group.Alpha) = (canHelp, canHelp ? 1 : UselessAlpha);
        }
    }
}
