/*
 * Lays out the vault window, with the wheel on the left and, around TableX on the right, the
 * owner's card, the sign with its pick markers, the counter and the row of bags. While the tree is
 * built, its nodes are stored in the fields and lists that OpenWindow resets and the routines
 * animate. A tap on a bag goes to GoldBtn with that bag. The coin plate and the key come late in
 * the list and are moved about by the payout.
 */
namespace Veltrane.Game.Activities.SocialDice;

public sealed partial class SocialDiceActivityVaultPanel
{
    private const string Atlas = SocialDiceActivitySystem.Atlas;
    /// <summary>
    /// One more than VaultRaid.Picks, so a shut bag remains even after the last pick. The 2.5 in
    /// Build is the middle of the numbers 1 to 4 and has to change along with this count.
    /// </summary>
    private const int Bags = 4;
    /// <summary>
    /// The middle of the right-hand side. The bags stand 164 apart around it: number 1 at 290 - 1.5
    /// * 164 = 44, then 208, 372 and 536.
    /// </summary>
    private const float TableX = 290;

    /// <summary>Where the counter stands at the end, and until then.</summary>
    private static readonly Vector3 coinpoint1 = new(TableX, -268, 0),
        coinpoint2 = new(TableX, -262, 0);

    /// <summary>
    /// Bags are added in the order of their numbers, so bags[0], which the guide highlights, is
    /// number 1. The markers come from VaultRaid.Picks, which keeps countjindai as long as the
    /// number of picks that GoldBtn counts down.
    /// </summary>
    [Template(Template, PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<SocialDiceActivityVaultPanel>(
            panel =>
                [
                    Kit.Scenery($"{Atlas}/strongroom"),
                    SocialDiceActivityTurntableController.Build().At(-378, -24).Scaled(0.92f).Into(out panel.wheel),
                    VaultOwnerCard.Build().At(TableX - 190, 140).Into(out panel.owner),
                    panel.Picks().At(TableX + 140, 140),
                    Kit.Picture($"{Atlas}/counter").At(TableX, -218),
                    .. Enumerable
                        .Range(1, Bags)
                        .Select(number =>
                            SocialDiceVaultGoldItem
                                .Build(number, panel.GoldBtn)
                                .At(TableX + (number - 2.5f) * 164, -120)
                                .Set<SocialDiceVaultGoldItem>(panel.bags.Add)
                        ),
                    Kit.Ribbon("SOCIAL_DICE_VAULT", 520, Tone.Gold).Pin(Edge.Top, 0, -10),
                    Kit.Plate("Kit/Pill", 300, 76)
                        .AddChildren(
                            Kit.Amount("Icons/Coin", style: TextLook.Prize.Sized(46))
                                .At(0, 0)
                                .Into(out panel.curhavecoin),
                            Kit.Text("", TextLook.Outlined.Sized(30))
                                .Sized(124, 76)
                                .At(Edge.Left, -68, 0)
                                .Into(out panel.betText)
                        )
                        .Named("word")
                        .Into(out panel.word),
                    new Node("ShowGetKey", Kit.Rays(620), Kit.Picture($"{Atlas}/key", 260).Pulsing()).Into(
                        out panel.key
                    ),
                ],
            PanelMotion.None
        );

    /// <summary>The sign that says what to do, with a small bag for each pick that is left.</summary>
    private Node Picks() =>
        Kit.Plate($"{Atlas}/billboard", 380, 220)
            .AddChildren(
                Kit.Text("SOCIAL_DICE_VAULT_PICK", TextLook.Outlined).Sized(300, 96).At(0, 32),
                Kit.Row(
                        Enumerable
                            .Range(0, VaultRaid.Picks)
                            .Select(_ =>
                                Kit.Picture($"{Atlas}/bag", 62).Set<Image>(marker => countjindai.Add(marker.Node))
                            )
                    )
                    .At(0, -48),
                UISlotMachinePaoMaDeng
                    .Build(UISlotMachinePaoMaDeng.Around(new Vector2(356, 196), across: 7, down: 4), bulbSize: 24)
                    .Into(out BigRewardDeng)
            );
}
