/*
 * Puts the player's VIP emblem and a progress bar on the home screen's button. Points gained
 * elsewhere wait in the manager's AddVipValue and IsUpVip; while they wait, OnEnable leaves the
 * bar where it was. CheckAddVipValue, called repeatedly, takes them and fills the bar, going
 * through ShowNewLevel when a level was gained.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Shop;

/// <summary>The home screen's way into the VIP window. It shows the level, and counts up points that were gained elsewhere.</summary>
public sealed class VipButton : Component
{
    private const string LevelUpEffect = "EFF_UI_VIP_RuKouShengJi";
    private const float FillSeconds = 0.5f;

    private Image VipLv = null!;
    private ProgressBar FillImg = null!;

    private static GameVipMangr Vip => GameVipMangr.Instance;

    private static int Level => GameVipMangr.vip.VipLevel;

    /// <summary>How far the player is through the present level.</summary>
    private static float Share
    {
        get
        {
            if (Level >= GameVipMangr.MaxVipLevel)
                return 1;
            // The bar spans this level only. If level 0 ends at 100 points and level 1 at 300,
            // then 150 points at level 1 give (150 - 100) / (300 - 100) = 0.25.
            var from = Level == 0 ? 0 : VipC.infos[Level - 1].vipCondition;
            var points = PlayerItemManager.GetItemCount(commonRewardType.vipValue);
            return (points - from) / (VipC.infos[Level].vipCondition - from);
        }
    }

    public static Node Build()
    {
        var button = new VipButton();
        var entrance = HomeEntrance.Button(VipLook.Emblem(0), "HOME_VIP", OnVipBtnClick, Tone.Purple);
        entrance.FindDeep("Icon")!.At(0, 19).Into(out button.VipLv);
        entrance.Child("Face").AddChildren(Kit.Progress(76, Tone.Gold, 14).At(0, -19).Into(out button.FillImg));
        return entrance.With(button);
    }

    public static void OnVipBtnClick() => OpenPanelMangr.OpenUIWindow(nameof(GameVipPanel));

    protected override void OnEnable()
    {
        this.Listen(SetVipLevel, EGameEvet.RefreshUIByDataChange);
        if (Vip.AddVipValue == 0)
            (Vip.IsUpVip, FillImg.Value) = (false, Share);
        // A level that hasn't been celebrated yet shows the emblem below it, so that ShowNewLevel
        // has something to change.
        VipLv.Show(VipLook.Emblem(Vip.IsUpVip ? Level - 1 : Level));
        CallEvery(2, 1, CheckAddVipValue);
    }

    protected override void OnDisable() => CancelCalls();

    private void SetVipLevel() => VipLv.Show(VipLook.Emblem(Level));

    private void CheckAddVipValue()
    {
        if (Vip.AddVipValue == 0)
            return;
        // Must be read before the next line clears IsUpVip. At the highest level the bar is full
        // anyway, so a gain there takes the same way.
        var celebrates = Vip.IsUpVip || Level >= GameVipMangr.MaxVipLevel;
        (Vip.AddVipValue, Vip.IsUpVip) = (0, false);
        if (celebrates)
            FillImg.FillTo(1, FillSeconds).OnComplete(ShowNewLevel);
        else
            FillImg.FillTo(Share, FillSeconds).OnComplete(SetVipLevel);
    }

    private void ShowNewLevel()
    {
        Node.PlayEffect(LevelUpEffect);
        SetVipLevel();
        if (Level >= GameVipMangr.MaxVipLevel)
            return;
        // Without this the bar would run backwards from full to the share of the new level.
        FillImg.Value = 0;
        FillImg.FillTo(Share, FillSeconds);
    }

    [Template(LevelUpEffect, PrefabType.Effect)]
    private static Node BuildLevelUp() => Kit.SparkleBurst(90);
}
