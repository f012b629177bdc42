/*
 * Shows one bag as a tappable component that plays one of four clips: shut, wiggling, opened with
 * coins or opened with the key. It decides nothing itself: a tap hands the bag to the callback
 * given to Build, and the panel answers with Open and the result of the raid. InitData shuts the
 * bag again for the next visit.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>One of the vault's four bags.</summary>
public sealed class SocialDiceVaultGoldItem : Component
{
    private const string Shut = "EFF_UI_SheJiaoTouZi_QianDai_00",
        Wiggles = "EFF_UI_SheJiaoTouZi_QianDai_00_Idle",
        GivesCoins = "EFF_UI_SheJiaoTouZi_QianDai_01",
        GivesKey = "EFF_UI_SheJiaoTouZi_QianDai_02";

    private ClipPlayer animator = null!;
    private Label amount = null!;

    /// <summary>
    /// Read by the panel to refuse a second tap and to leave opened bags out of the idle wiggle.
    /// </summary>
    public bool isOpen { get; private set; }

    /// <param name="number">From 1.</param>
    public static Node Build(int number, Action<SocialDiceVaultGoldItem> GoldBtn)
    {
        var bag = new SocialDiceVaultGoldItem
        {
            animator = new ClipPlayer(
                Shows(new Clip(Shut, 0.1f), "bag"),
                Shows(new Clip(Wiggles, 0.6f), "bag")
                    .Turn("Body", (0, 0), (0.1f, 9), (0.25f, -9), (0.4f, 6), (0.6f, 0)),
                Bursts(GivesCoins, "bagFull"),
                Bursts(GivesKey, "bagEmpty")
            ),
        };
        var face = Kit.Box(
            150,
            170,
            new Node("Body", Looks.Select(look => Kit.Picture($"{SocialDiceActivitySystem.Atlas}/{look}").Named(look))),
            Kit.SparkleBurst(150).Named("Sparks").Hidden(),
            Kit.Value("", TextLook.Prize.Sized(38)).Sized(150, 48).At(0, 104).Into(out bag.amount)
        );
        // The callback gets the component and not the number, which serves just to name the node.
        return Kit.Tappable(face.With(bag.animator), () => GoldBtn(bag)).Named($"jd{number}").With(bag);

        static Clip Bursts(string name, string look) =>
            Shows(new Clip(name, 0.4f), look).Scale("Body", (0, 0.85f), (0.15f, 1.2f), (0.4f, 1));
    }

    /// <summary>
    /// Each name is both a picture in the atlas and a child of Body, so Build and the clips' paths
    /// have to share this list.
    /// </summary>
    private static string[] Looks => ["bag", "bagFull", "bagEmpty"];

    public void InitData()
    {
        (isOpen, amount.Text) = (false, "");
        animator.Play(Shut);
    }

    public void Wiggle()
    {
        animator.Play(Wiggles);
        AudioManager.PlaySound("effect_ui_coin_idel");
    }

    /// <param name="coins">Null for the key.</param>
    public void Open(int? coins)
    {
        (isOpen, amount.Text) = (true, coins is { } count ? $"+{Kit.Grouped(count)}" : "");
        animator.Play(coins == null ? GivesKey : GivesCoins);
        AudioManager.PlaySound(coins == null ? "effect_ui_coin_open_endKey" : "effect_ui_coin_open_end");
    }

    /// <summary>
    /// Switches every look at time 0, so a clip does not depend on the one before. For "bagFull",
    /// that picture goes on, "bag" and "bagEmpty" go off, and the sparks come on, as they do for
    /// any look but the shut bag.
    /// </summary>
    private static Clip Shows(Clip clip, string shown) =>
        Looks
            .Aggregate(clip, (made, look) => made.Active($"Body/{look}", (0, look == shown)))
            .Active("Sparks", (0, shown != "bag"));
}
