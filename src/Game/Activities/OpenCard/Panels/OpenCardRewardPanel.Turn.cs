/*
 * Plays what a turn has brought, as coroutines that start one another and wait. ShowTurn opens the
 * card, then shows its prize, the flight of its gem, the filled bar and the reached boxes, and
 * after the last card of a deal the bonus and the new deal. The rewards are already booked in the
 * OpenCardTurn, so the order here is only for the eye. The input mask stays up throughout, and a
 * card tapped meanwhile is remembered and turned at the end.
 */
using Veltrane.Game.Map;
using static Veltrane.Game.Activities.OpenCard.OpenCardActivitySystem;

namespace Veltrane.Game.Activities.OpenCard;

// The show of a turn. Each step waits for the window that the step before it has opened.
public sealed partial class OpenCardRewardPanel
{
    private const float PrizeAfter = 0.6f;
    private const float GemsAfter = 2;
    private const float LastPause = 0.5f;
    private const float FlightSeconds = 0.3f;
    private const float FillSeconds = 0.2f;
    private const float TipSeconds = 2;

    private OpenCardTurn? turn;

    /// <summary>The card that was tapped during a turn, which comes next.</summary>
    private StarBoxRewardItem? nextCard;

    /// <summary>
    /// The pointer is converted into each card's own space, so the card's scale and lift are
    /// allowed for. The latest tap counts: one that hits no closed card clears an earlier choice.
    /// </summary>
    private void NoteNextCard() =>
        nextCard = cards.Find(card =>
            !card.GetIsOpen() && card.Node.Rect.Contains(HitTest.ToLocal(card.Node, Pointer.Position))
        );

    private IEnumerable<Wait> UntilWindowsHaveClosed(float atLeast)
    {
        // The fixed wait comes first, so that a window which takes a moment to appear is not taken
        // for one that has closed.
        yield return Wait.Seconds(atLeast);
        yield return Wait.Until(() => !IsUnderWindow);
    }

    private IEnumerable<Wait> ShowTurn(StarBoxRewardItem card, OpenCardTurn turned)
    {
        // Face is taken from the card itself, since the record may already be emptied for the next
        // deal.
        var (shown, gems) = turned.Card.Face();
        (inputMask.Active, nextCard) = (true, null);
        card.OpenItem(shown, gems, opentype: 0);
        AudioManager.PlaySound("surprise_break");
        sparks.Node.Position = card.Node.Position;
        sparks.Play();

        yield return Wait.Seconds(PrizeAfter);
        var hasPrize = turned.Prize.Items.Count > 0;
        if (hasPrize)
            yield return Wait.Callback(done => OpenPanelMangr.OpenUIGeneralAward(turned.Prize, done));
        // Without a prize window the gem hovers for 2 - 0.6 = 1.4 seconds, so that it leaves two
        // seconds after the card opened. With one, the player has waited already and 0.3 seconds
        // are enough.
        if (turned.Found.Gems > 0)
            yield return Wait.For(FlyGem(card.Node, hover: hasPrize ? FlightSeconds : GemsAfter - PrizeAfter));
        yield return Wait.For(ShowGain(turned.Found));

        // Turn has already raised the counter, so this holds right after the third turn, the last
        // with a fixed row, and opens the help once in a run.
        if (Record.OpenCardCount == FirstRows.Length)
        {
            yield return Wait.Seconds(1);
            OpenCardTip();
            yield return Wait.For(UntilWindowsHaveClosed(atLeast: 1));
        }
        if (turned.Bonus is { } bonus)
            yield return Wait.For(ShowNextRound(bonus));

        yield return Wait.Seconds(LastPause);
        inputMask.Active = false;
        DoubleTips.Active = Activity.Tokens < 1;
        // Hides the hint after two seconds; if it was not shown, this changes nothing.
        CallAfter(TipSeconds, () => DoubleTips.Active = false);
        // Runs after the mask is down, and drops the remembered tap when no ticket is left to pay
        // for it.
        if (Activity.Tokens > 0)
            nextCard?.OpenItemClick();
    }

    /// <summary>A gem rises out of a card, sparkles above it for a moment, and darts to the bar.</summary>
    private IEnumerable<Wait> FlyGem(Node from, float hover)
    {
        (flyingGem.Position, flyingGem.Active) = (from.Position, true);
        flyingGem.Scaled(0.4f).ScaleTo(1.3f, FlightSeconds).Eased(Ease.OutBack);
        flyingGem.MoveLocalYTo(flyingGem.LocalPosition.Y + 90, hover);
        yield return Wait.Seconds(hover);
        // Ends the rise and the scaling before the flight starts, so that no older tween pulls
        // against the new ones.
        flyingGem.KillTweens();
        flyingGem.MoveTo(boxSlider.Icon.Position, FlightSeconds).Eased(Ease.InQuad);
        flyingGem.ScaleTo(0.7f, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);

        flyingGem.Active = false;
        AudioManager.PlaySound("seStar");
        sparks.Node.Position = boxSlider.Icon.Position;
        sparks.Play();
        boxSlider.Icon.Scaled(1.35f).ScaleTo(1, FlightSeconds);
    }

    private IEnumerable<Wait> ShowGain(GemGain gain)
    {
        boxSlider.FillTo(gain.Total, FillSeconds);
        yield return Wait.Seconds(FillSeconds);
        var guides = NoviceGuideManager.Instance;
        // A result other than null means that the guide has started, and the boxes then wait until
        // it is over.
        if (
            guides
                .OpenNoviceGuideView(EGuideID.OpenCardJindu)
                .OnBeforeStepStart(_ => new() { GaoLiangGameObject = boxSlider.Outline }) != null
        )
            yield return Wait.Until(() => !guides.IsRun);

        // One box at a time: its picture leaves the bar, its prize window opens, and the next box
        // waits until that window calls back.
        foreach (var (box, prize) in gain.Boxes)
        {
            yield return Wait.Seconds(FillSeconds);
            boxSlider.Box(box).Active = false;
            AudioManager.PlaySound("openBOX");
            yield return Wait.Callback(done => OpenPanelMangr.OpenUIGeneralAward(prize, done));
        }
    }

    private IEnumerable<Wait> ShowNextRound(GemGain bonus)
    {
        yield return Wait.Seconds(FlightSeconds);
        OpenPanelMangr.OpenUIWindow(nameof(OpenCardRoundAddGemPanel), bonus.Gems);
        yield return Wait.For(UntilWindowsHaveClosed(atLeast: 2));
        // The bonus belongs to no card, so its gem rises from the panel's own position.
        yield return Wait.For(FlyGem(Node, hover: FlightSeconds));
        yield return Wait.For(ShowGain(bonus));

        var sign = RoundText.Node.Parent!;
        // The sign is squashed flat, gets its new text while it has no height, and springs back,
        // so the number is not seen to change. The record already holds the new round.
        Tween
            .Sequence()
            .Then(sign.ScaleTo(new Vector3(1, 0, 1), 0.2f))
            .Then(() => RoundText.SetKey("ROUND", Record.RoundCount))
            .Then(sign.ScaleTo(1, 0.35f).Eased(Ease.OutBack));
        // The sign needs 0.2 + 0.35 = 0.55 seconds, so it is at rest before the new cards are
        // dealt.
        yield return Wait.Seconds(1);
        Deal();
        yield return Wait.Seconds(1.5f);
    }
}
