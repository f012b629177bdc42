using Veltrane.Game.Home;

namespace Veltrane.Game.Shop;

/// <summary>Rewards that show for a moment and then fly off by themselves, the coins to the opener's own counter.</summary>
public sealed class GetRewardSlotRankPanel : RewardFlightPanel
{
    private const int EndParam = 2,
        CounterParam = 3,
        GlowParam = 4;
    private const float CollectAfter = 0.8f;

    private Node glow = null!;

    public override void OnBtnOK()
    {
        UI["pkUICommonBG"].Active = glow.Active = false;
        base.OnBtnOK();
    }

    protected override bool Prepare(object?[] param)
    {
        EndPos = param.ElementAtOrDefault(EndParam) as Vector3? ?? Vector3.Zero;
        BtnCoin = param.ElementAtOrDefault(CounterParam) as pkUIBtnCoin;
        glow.Active = param.ElementAtOrDefault(GlowParam) is not false;
        UI["pkUICommonBG"].Active = true;
        CallAfter(CollectAfter, OnBtnOK);
        return false;
    }

    [Template(nameof(GetRewardSlotRankPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<GetRewardSlotRankPanel>(
            panel =>
                [
                    Kit.HitArea().Stretch(),
                    Kit.Backdrop().Part("pkUICommonBG"),
                    new Node("Glow", Kit.Glow(520), Kit.SparkleBurst(240)).Into(out panel.glow),
                    .. panel.Stage(),
                ],
            PanelMotion.Fade
        );
}
