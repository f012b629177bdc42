namespace Veltrane.Game.Shop;

/// <summary>Welcomes a new subscriber.</summary>
public sealed class SubscriptionTipPanel : UiWindow
{
    private SubscriptionPerks perks = null!;

    public override void OpenWindow(object?[] param) => perks.Show();

    [Template(nameof(SubscriptionTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<SubscriptionTipPanel>(
                "SUBSCRIPTION_TITLE",
                Kit.Medium,
                panel =>
                    [
                        Kit.Heading("SUBSCRIPTION_WELCOME"),
                        SubscriptionPerks.Build().Into(out panel.perks),
                        Kit.Footer(Kit.Primary("GAMETECH_BUTTON_START", () => panel.CloseUIWindow())),
                    ],
                ribbon: Tone.Purple
            )
            .AddChildren(Kit.Confetti());
}
