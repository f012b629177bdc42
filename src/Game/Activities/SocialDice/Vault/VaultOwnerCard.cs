/*
 * Shows the owner's round portrait and name above the vault's coins, built once and filled from
 * the record by each call of Show.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>Whose vault is next, and what it holds.</summary>
public sealed class VaultOwnerCard : Component
{
    private Image icon = null!;
    private Label name = null!,
        coinNum = null!;

    public static Node Build()
    {
        // Made before the tree, so that its fields can take the nodes as they are built.
        var card = new VaultOwnerCard();
        return Kit.Picture($"{SocialDiceActivitySystem.Atlas}/bank")
            .AddChildren(
                Kit.Box(80, 80, Kit.Picture("Texture/Avatars/lw_0", 80).Into(out card.icon))
                    .At(0, 22)
                    .With(new ClipMask { CornerRadius = 40 }),
                Kit.Value("", TextLook.Heading.Sized(22)).Sized(150, 30).At(0, -46).Into(out card.name),
                Kit.Amount("Icons/Coin", style: TextLook.Prize.Sized(30)).At(0, -86).Into(out card.coinNum)
            )
            .With(card);
    }

    public void Show(SocialDiceActivityData record)
    {
        RankArt.ShowRobot(record.curVaultId, icon, name);
        // The whole vault, without wheel or bet. Its three shares add up to this, so a visit that
        // ends with the key takes just two of them.
        coinNum.Text = Kit.Grouped(record.ValutCoin);
    }
}
