namespace Veltrane.Game.Activities.GiftCards;

/// <summary>Announces a run of the gift-card grab.</summary>
public sealed class GiftCardGrabActivityOpenRemind : ActivityOpenRemind
{
    [Template(nameof(GiftCardGrabActivityOpenRemind), PrefabType.UI)]
    private static Node Build() => Build<GiftCardGrabActivityOpenRemind>();
}
