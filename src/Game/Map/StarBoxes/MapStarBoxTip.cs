/*
 * Puts the choice between taking a star box at its present level and replaying for the next one.
 * OpenWindow fills both offers from CurrentStarBox, so that must already describe the box in
 * question. Each button ends in Answer, which notes that the question has been put, closes the
 * window and then raises the event for the choice. The window acts on neither choice itself.
 */
namespace Veltrane.Game.Map;

/// <summary>Asks, once for each box, whether to open it although more stars would give more cards.</summary>
public sealed class MapStarBoxTip : UiWindow
{
    private Label rewardCount = null!;
    private Label rewardCount1 = null!;
    private Label btnText = null!;
    private Image boxNow = null!;
    private Image boxNext = null!;
    /// <summary>
    /// Set by the first answer and cleared by OpenWindow, so that one showing raises one event.
    /// </summary>
    private bool isAnswered;

    /// <param name="param">The box's level, which is below the top.</param>
    public override void OpenWindow(object?[] param)
    {
        var (level, row) = ((int)param[0]!, CurrentStarBox.Row);
        isAnswered = false;
        // The top level has no entry after it, so a level of 3 would make StarsFor(4) read past
        // the list.
        btnText.Text = $"{StrUtil.GetText("star_box_3")} {CurrentStarBox.Stars}/{row.StarsFor(level + 1)}";
        (rewardCount.Text, rewardCount1.Text) = ($"{row.CardsAt(level)}", $"{row.CardsAt(level + 1)}");
        // Pictures count from 1 and box levels from 0: a box at level 1 shows picture 2 now and
        // picture 3 as the better offer.
        boxNow.Show($"MapBox/baoxiang_{level + 1}");
        boxNext.Show($"MapBox/baoxiang_{level + 2}");
    }

    public void PlayAgain() => Answer(EGameEvet.MapStarBoxPlayAgain);

    public void Contonue() => Answer(EGameEvet.MapStarBoxContinue);

    [Template(nameof(MapStarBoxTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<MapStarBoxTip>(
            "STAR_BOX_UPGRADE_TITLE",
            Kit.Medium,
            tip =>
                [
                    Kit.Body("STAR_BOX_HELP_UPGRADE"),
                    Kit.Row(
                        Offer(golden: false, out tip.boxNow, out tip.rewardCount),
                        Kit.Picture("Kit/GlyphRight", 56).Tinted(Palette.Gold),
                        Offer(golden: true, out tip.boxNext, out tip.rewardCount1)
                    ),
                    Kit.Footer(
                        Kit.Secondary("STAR_BOX_OPEN_NOW", tip.Contonue),
                        Kit.TextButton("", Tone.Green, tip.PlayAgain, Kit.BigButton, "Icons/Star")
                            .Named("PlayAgain")
                            .Into(out tip.btnText)
                    ),
                ],
            closable: false
        );

    private static Node Offer(bool golden, out Image box, out Label cards) =>
        Kit.Card(210, 220, golden)
            .AddChildren(
                Kit.Picture("MapBox/baoxiang_1", 140).At(0, 34).Into(out box),
                Kit.Amount("MapBox/card1", style: TextLook.Heading.Sized(42)).At(0, -62).Into(out cards)
            );

    private void Answer(EGameEvet answer)
    {
        if (isAnswered)
            return;

        isAnswered = PlayerDataEntity.Current.MpaStarBoxIsShow = true;
        // The event waits for the end of the closing, so its listeners run when this window is
        // done.
        CloseUIWindow(closeFinish: () => EventListenerManager.Trigger(answer, null));
    }
}
