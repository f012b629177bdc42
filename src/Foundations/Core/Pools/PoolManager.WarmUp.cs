namespace Veltrane.Game.Core;

public sealed partial class PoolManager
{
    private const int Ranks = 13;

    /// <summary>Makes one lasting instance of each template that the map and the first level need.</summary>
    public void Pretreatment()
    {
        WarmUp(PrefabType.Effect, "EFF_UI_GuanKaDiTu_XingJiHuoDe");
        WarmUp(PrefabType.UI, "EFF_UI_GuanKaDiTu_ZuiXinGuanKa", "MapLevelItem", "MapLevelBox", "MapMiniGame");
        WarmUp(PrefabType.Item, "pkPokerCardTemplate");
        WarmUp(PrefabType.Sound, "uiClickButton");
        WarmUp(PrefabType.Item, "pkCardText");
        for (var rank = 1; rank <= Ranks; rank++)
            WarmUp(PrefabType.Item, $"pkPoker_c{rank}", $"pkPoker_d{rank}", $"pkPoker_h{rank}", $"pkPoker_s{rank}");
        foreach (var back in CardBackC.GetDataList())
            WarmUp(PrefabType.Item, back.cardback, back.cardback2, back.cardback3);
    }

    // Warming up is only a head start: a missing template is reported when it is really asked for.
    private void WarmUp(PrefabType type, params string?[] names)
    {
        foreach (var name in names)
            if (name is not null && AssetManager.Instance.IsExitAsset(GetPrefabLoadAssetPath(type, name)))
                PretreatmentPrefab(name, type, 1, lifeType: EPoolLifeType.Const);
    }
}
