namespace Veltrane.Game.Shop;

/// <summary>How VIP levels and benefits are pictured and written.</summary>
public static class VipLook
{
    private const int Share = 1;

    public static string Emblem(int level) => $"Map/ic_vip_{level}";

    /// <summary>"20%" for a share, "1,500" for an amount.</summary>
    public static string Value(VipBenifits benefit) =>
        benefit.type == Share
            ? StrUtil.Percent(benefit.value * 100)
            : benefit.value.ToString("#,0.##", StrUtil.NumberForm);
}
