/*
 * Draws one reward on its stand and holds its claim button. Build makes and stores the nodes, Show
 * sets what depends on the reward, the step and the claim, and IsLocked sets the padlock and the
 * button's text. The nodes themselves hold the state: CanClaim reads the button that Show has
 * switched.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>One reward of a step on its stand, with its claim button. It greys once it has been claimed.</summary>
public sealed class PassPedestal : Component
{
    public Button ClaimBtn = null!;

    private static readonly Color ClaimedTint = Color.Hex(0x969696);

    private Image RewardIcon = null!,
        Zuo = null!;
    private Label RewardCount = null!;
    private Node FinishTip = null!,
        glow = null!,
        padlock = null!;
    private Label claimText = null!;

    public bool CanClaim => ClaimBtn.Node.Active;

    /// <summary>
    /// The button still takes clicks while locked, and PassCheckItem then starts the purchase
    /// instead of a claim.
    /// </summary>
    public bool IsLocked
    {
        set
        {
            padlock.Active = value;
            claimText.SetKey(value ? "PASS_UNLOCK" : "REWARD_CLAIM");
        }
    }

    public static Node Build(string stand, Tone tone, Action claim)
    {
        var side = new PassPedestal();
        return new Node(
            "Pedestal",
            Kit.Rays(230).At(0, 50).Hidden().Into(out side.glow),
            Kit.Picture(stand).At(0, -4).Into(out side.Zuo),
            Kit.Picture("Icons/Gift", 96).At(0, 52).Into(out side.RewardIcon),
            Kit.Value("", TextLook.Outlined).Sized(130, 34).At(0, -14).Into(out side.RewardCount),
            Kit.Picture("Icons/Lock", 40).At(56, 22).Hidden().Into(out side.padlock),
            Kit.Picture("Kit/Tick", 64).At(38, 34).Into(out side.FinishTip),
            Kit.TextButton("REWARD_CLAIM", tone, claim, new Vector2(132, 54))
                .Wide(132)
                .At(0, -62)
                .Into(out side.claimText)
                .Into(out side.ClaimBtn)
        ).With(side);
    }

    /// <summary>Shows the first of the rewards, or the chest that holds them all.</summary>
    public void Show(List<SignInRewardData>? rewards, BoxIcon? box, bool isReached, bool isClaimed)
    {
        // A null or empty list hides the whole pedestal, and the method leaves the other nodes as
        // they were.
        Node.Active = rewards is [_, ..];
        if (rewards is not [var first, ..])
            return;

        if (box == null)
            ItemIcon.Show(RewardIcon, first.itemId);
        else
            RewardIcon.Show(isClaimed ? $"PassCheck/{box.open}" : $"PassCheck/{box.close}");
        // Set in both cases, since a new season can put a plain reward where a chest stood.
        RewardIcon.Node.Scaled(box == null ? 1 : 1.3f);
        RewardCount.Text = box != null ? "" : ItemIcon.CountText(first.itemId, first.count);
        glow.Active = !isClaimed && (box != null || IsTimed(first.itemId));
        (FinishTip.Active, ClaimBtn.Node.Active) = (isClaimed, isReached && !isClaimed);
        // White undoes the grey when a new season reuses the pedestal.
        RewardIcon.Color = Zuo.Color = RewardCount.Color = isClaimed ? ClaimedTint : Color.White;
    }

    private static bool IsTimed(int itemId) =>
        PlayerItemManager.CheckFreeTicket(itemId)
        || PlayerItemManager.CheckBattleResultAddCoin(itemId)
        || PlayerItemManager.CheckStartItemTime(itemId);
}
