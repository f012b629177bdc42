/*
 * Plays the opening of a gift box and settles the gift at its end. Build makes a layer with the
 * animated box and an empty icon row. ShowGiftBoxReward fills the row, shows the layer, plays the
 * clip, pops the icons up and flies them to the counters that the caller's function returns, then
 * hides the layer for the next gift.
 */
namespace Veltrane.Game.Activities.SocialDice;

/// <summary>The gift box of the board: it opens over a dimmed screen, lays its items out, and sends each to its counter.</summary>
public sealed class GiftBoxShow : Component
{
    private const string Opens = "E_TongYong_05_BaoXiang_01";

    private ClipPlayer Box = null!;
    private Node rewardparent = null!;

    public static Node Build()
    {
        var show = new GiftBoxShow();
        var opening = new Clip(Opens, 1)
            .Turn("Present", (0.2f, 0), (0.3f, 7), (0.45f, -7), (0.6f, 6), (0.75f, 0))
            .Scale("Present", (0, 0), (0.2f, 1, Ease.OutBack), (0.7f, 1), (0.78f, 0.88f), (1, 1, Ease.OutBack))
            .X("Present/Lid", (0.78f, 0), (1, 150, Ease.OutQuad))
            .Y("Present/Lid", (0.78f, 84), (0.9f, 150, Ease.OutQuad), (1, 96, Ease.InQuad))
            .Turn("Present/Lid", (0.78f, 0), (1, -42))
            .Active("Light", (0, false), (0.78f, true));
        return Kit.Layer(
                "ShowGetGiftboxReward",
                Kit.Backdrop(),
                new Node(
                    "Box",
                    new Node("Light", Kit.Rays(620), Kit.SparkleBurst(260)).At(0, 70),
                    new Node(
                        "Present",
                        Kit.Picture($"{SocialDiceActivitySystem.Atlas}/giftBase"),
                        Kit.Picture($"{SocialDiceActivitySystem.Atlas}/giftLid").At(0, 84).Named("Lid")
                    )
                )
                    .At(0, -140)
                    .With(show.Box = new ClipPlayer(opening)),
                Kit.Row(24).At(0, 130).Scaled(1.35f).Into(out show.rewardparent)
            )
            .With(show);
    }

    public IEnumerable<Wait> ShowGiftBoxReward(OwedRewards gift, Func<GeneralItemData, Node> counterOf)
    {
        var layout = rewardparent.Require<RowLayout>();
        ItemIcon.ShowAll(rewardparent, gift.Items);
        // ToList makes the scaling happen now; a lazy query would leave the icons at full size
        // until the loop.
        var icons = rewardparent.Children.Select(icon => icon.Scaled(0)).ToList();
        Node.Active = layout.Enabled = true;
        Box.Play(Opens);
        AudioManager.PlaySound("effect_ui_purse_open");
        // The lid leaves at 0.78 in the clip, so the icons begin just after it.
        yield return Wait.Seconds(0.8f);
        foreach (var icon in icons)
        {
            icon.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
            yield return Wait.Seconds(0.1f);
        }
        yield return Wait.Seconds(1.5f);

        // Turned off so that the row does not place the icons while the tweens move them; the next
        // gift turns it on again.
        layout.Enabled = false;
        var flights = Tween.Sequence();
        // Icon and item share an index. With three icons the flights start at 0, 0.25 and 0.5
        // seconds, and the last ends at 1.
        foreach (var (turn, icon) in icons.Index())
        {
            flights.At(turn * 0.25f, icon.MoveTo(counterOf(gift.Items[turn]).Position, 0.5f).Eased(Ease.InQuad));
            flights.At(turn * 0.25f, icon.ScaleTo(0, 0.5f).Eased(Ease.InQuart));
        }
        yield return flights.Ended();
        gift.Settle();
        Node.Active = false;
    }
}
