/*
 * Adds a tip and a seal to the coin offer of its base class, which does the counting, paying and
 * closing. Stage 1 makes the base pay two shares, and the x2 on the seal has to agree with that.
 * The seal starts hidden and appears with its sound half a second after the opening.
 */
namespace Veltrane.Game.Map;

/// <summary>The offer of twice the coins, to a player who declined the first.</summary>
public sealed class AdvancementADPanel() : AdvertCoinPanel(stage: 1, GameAdType.MainAdDoubleReward)
{
    private Label tip = null!;
    private Node stamp = null!;

    public override void OpenWindow(object?[] param)
    {
        stamp.Active = false;
        CallAfter(0.5f, Stamp);
        base.OpenWindow(param);
    }

    public override void InitText()
    {
        // The base goes first, because it works out rewardcoin, which the tip then shows.
        base.InitText();
        tip.SetKey("RV_17_TIP2", rewardcoin);
    }

    /// <summary>
    /// Closing within the first half second cancels the seal, so its sound does not play after the
    /// window.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(AdvancementADPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<AdvancementADPanel>(
            "RV_17_TITLE",
            Kit.Medium,
            panel =>
                [
                    panel
                        .Prize("Icons/CoinsLarge")
                        .AddChildren(
                            Kit.Stamped(Kit.Picture("Result/Seal", 124).Turned(-12).At(180, -60))
                                .AddChildren(Kit.Value("x2", TextLook.Title))
                                .Into(out panel.stamp)
                        ),
                    Kit.Body("").Into(out panel.tip),
                    panel.WatchButton(),
                ],
            onClose: panel => panel.BtnClickClose(),
            ribbon: Tone.Purple
        );

    private void Stamp()
    {
        stamp.Active = true;
        AudioManager.PlaySound("Seal");
    }
}
