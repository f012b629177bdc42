/*
 * Builds a card from two pictures that turn about the vertical axis, so that one faces the viewer
 * while the other is edge-on. Build wires the nodes into the component's fields, Init fills in the
 * reward and sets the face-down pose, ToFront plays the turn and Shine lights the glow. Init has
 * to come before ToFront, because the second half of the turn starts from the edge-on front that
 * Init sets.
 */
namespace Veltrane.Game.Home;

/// <summary>One card out of the star chest. It is dealt face down and turns to show its reward.</summary>
public sealed class pkUINewStarCardReward : Component
{
    private const float mTime = 0.5f;

    private static readonly Vector3 EdgeOn = new(0, 90, 0);

    private Node backBg = null!,
        frontBg = null!,
        rewardIcon = null!,
        shine_yellow = null!;
    private Image icon = null!;
    private Label numText = null!;

    public void Init(CommonRewardData reward)
    {
        var isCoins = reward.rewardType == commonRewardType.coin;
        (backBg.LocalAngles, frontBg.LocalAngles) = (Vector3.Zero, EdgeOn);
        ItemIcon.Show(icon, (int)reward.rewardType);
        // Coins are shown as a grouped number beside the coin icon, other rewards as a plain count
        // such as "X 3" without it.
        numText.Text = isCoins ? Kit.Grouped((int)reward.RewardCount) : $"X {(int)reward.RewardCount}";
        (rewardIcon.Active, shine_yellow.Active) = (isCoins, false);
    }

    /// <summary>
    /// The back turns away in the first half second and the front turns in during the next, so the
    /// swap happens while both are edge-on and the whole turn takes one second.
    /// </summary>
    public void ToFront() =>
        Tween
            .Sequence()
            .Then(backBg.RotateLocalTo(EdgeOn, mTime).Eased(Ease.InQuad))
            .Then(frontBg.RotateLocalTo(Vector3.Zero, mTime));

    public void Shine() => shine_yellow.Active = true;

    [Template(nameof(pkUINewStarCardReward), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var card = new pkUINewStarCardReward();
        return Kit.Box(
                168,
                228,
                new Node("Shine", Kit.Glow(340), Kit.SparkleBurst(150)).Into(out card.shine_yellow),
                Kit.Picture("Chests/CardBack").Into(out card.backBg),
                Kit.Picture("Chests/CardFront")
                    .Into(out card.frontBg)
                    .AddChildren(
                        Kit.Picture("Icons/Gift", 118).At(0, 28).Into(out card.icon),
                        Kit.Row(
                                4,
                                Kit.Picture("Icons/Coin", 30).Into(out card.rewardIcon),
                                Kit.Value("", TextLook.Heading).Into(out card.numText)
                            )
                            .At(0, -68)
                    )
            )
            .With(card);
    }
}
