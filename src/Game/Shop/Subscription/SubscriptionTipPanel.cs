/*
 * Shows the subscription's perks under one of two headings, chosen anew at each opening from the
 * parameter. An ending hides the confetti and advertises the subscription again.
 */
namespace Veltrane.Game.Shop;

/// <summary>Welcomes a new subscriber or, with the parameter true, says that the subscription has ended.</summary>
public sealed class SubscriptionTipPanel : UiWindow
{
    private SubscriptionPerks perks = null!;
    private Label heading = null!;
    private Node confetti = null!;

    public override void OpenWindow(object?[] param)
    {
        // Matches just an array of one element that is the boolean true. Null, an empty array,
        // false or a longer array gives the welcome.
        var hasEnded = param is [true];
        heading.SetKey(hasEnded ? "SUBSCRIPTION_ENDED" : "SUBSCRIPTION_WELCOME");
        confetti.Active = !hasEnded;
        perks.Show(hasEnded);
        if (hasEnded)
            SubscriptionBtn.Advertise();
    }

    [Template(nameof(SubscriptionTipPanel), PrefabType.UI)]
    private static Node Build()
    {
        var dialog = Kit.Dialog<SubscriptionTipPanel>(
            "SUBSCRIPTION_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Heading("SUBSCRIPTION_WELCOME").Into(out panel.heading),
                    SubscriptionPerks.Build().Into(out panel.perks),
                    Kit.Footer(Kit.Primary("GAMETECH_BUTTON_START", () => panel.CloseUIWindow())),
                ],
            ribbon: Tone.Purple
        );
        // Confetti is added to the finished dialog, beside its content, so the panel has to be
        // looked up here to fill its field.
        return dialog.AddChildren(Kit.Confetti().Into(out dialog.Require<SubscriptionTipPanel>().confetti));
    }
}
