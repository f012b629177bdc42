/*
 * Reports each opening of the key offer to tracking with type 1, once the base panel, which does
 * the rest, has opened the window.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.BlindBox;

/// <summary>The offer of keys.</summary>
public sealed class BlindBoxCollectBuyPanel : BaseActivityPanel
{
    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        TGATrackManager.AddKeyEvent("giftbox_Shopshow", "giftbox_Shopshow_type", 1);
    }

    [Template(nameof(BlindBoxCollectBuyPanel), PrefabType.UI)]
    private static Node Build() => Build<BlindBoxCollectBuyPanel>();
}
