/*
 * Asks whether a subscription should end, and runs the action that LocalStore.Manage passed in
 * only if the player chooses to end it; keeping it just closes the window.
 */
namespace Veltrane.Game.Platform;

/// <summary>The page of the <see cref="LocalStore"/> on which a subscription can be ended.</summary>
public sealed class LocalStorePlan : UiWindow
{
    private Action? end;

    /// <summary>
    /// The first parameter has to be an Action, as the cast throws on another type.
    /// </summary>
    public override void OpenWindow(object?[] param) => end = (Action)param[0]!;

    private void End()
    {
        end?.Invoke();
        // Cleared so that a second press cannot end the subscription twice.
        end = null;
        CloseUIWindow();
    }

    [Template(nameof(LocalStorePlan), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<LocalStorePlan>(
            "STORE_TITLE",
            Kit.Small,
            page =>
                [
                    Kit.Row(
                        24,
                        Kit.Picture("ShopPanel/img_shop_basket", 96),
                        Kit.Heading("SUBSCRIPTION_TITLE", maxWidth: 420)
                    ),
                    Kit.Body("STORE_END_QUESTION"),
                    Kit.Footer(
                        Kit.Warning("STORE_END", page.End),
                        Kit.Primary("STORE_KEEP", () => page.CloseUIWindow())
                    ),
                ],
            ribbon: Tone.Blue
        );
}
