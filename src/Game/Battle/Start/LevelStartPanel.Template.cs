/*
 * Builds the node tree that both start panels share. Frame puts the caller's content above the
 * price and the caller's buttons in the footer, and the Into calls store the nodes in fields that
 * the other methods of the class fill and animate. The tree holds no level data of its own: Show,
 * ShowCost and ShowRewardAhead supply it at each opening.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Battle;

public abstract partial class LevelStartPanel
{
    protected const float ContentWidth = 540;

    private static readonly Vector2 WindowSize = new(640, 440);

    /// <summary>Everything on the screen, around what one of the panels shows above the price.</summary>
    protected Node[] Frame(Node[] content, params Node[] buttons) =>
        [
            Kit.Backdrop(),
            Kit.Window("", WindowSize, [.. content, Price(), Kit.Footer(buttons)], BtnClickClose)
                .Set<Label>(ribbon => title = ribbon)
                .At(0, -48)
                .AddChildren(
                    StarArch(),
                    BetTips
                        .Build(BtnBattleDouble.Build().Into(out BattleDoubleBtn))
                        .Into(out GetResValue)
                        .At(Edge.Left, -108, -36),
                    AVBtn.Build(ShwoStartAdPanel).Into(out videoButton).At(Edge.BottomRight, 96, 110)
                ),
            Kit.Box(170, 200, RewardAhead()).Pin(Edge.Right, -14, 110),
            new Node("WinTipPlace").At(-524, 214).Into(out winTipPlace),
            pkUIBtnCoin.Build(opensShop: true).Pin(Edge.TopLeft, 22, -14),
        ];

    /// <summary>
    /// The middle star has to come after the left one, because Star inserts it at index 1, which an
    /// empty list refuses.
    /// </summary>
    private Node StarArch() =>
        Kit.Box(0, 0, Star(-96, 88, 84, 14), Star(96, 88, 84, -14), Star(0, 108, 108, 0)).At(Edge.Top);

    private Node Star(float x, float y, float size, float turn)
    {
        var lit = Kit.Picture("Icons/Star", size);
        // Keeps the list in order from left to right: the calls give [left], then [left, right],
        // then [left, middle, right]. Show lights the stars by index, so 2 stars light the left
        // and the middle one.
        Stars.Insert(x == 0 ? 1 : Stars.Count, lit);
        return Kit.Picture("Icons/StarEmpty", size).Turned(turn).At(x, y).AddChildren(lit);
    }

    /// <summary>
    /// The forms share one box, CoinTip, so that a single slide moves whichever is showing; the
    /// discount tip stays outside it and keeps its place.
    /// </summary>
    private Node Price() =>
        Kit.Well(ContentWidth, 72)
            .AddChildren(
                Kit.Body("START_ENTRY_PRICE").Sized(120, 56).At(Edge.Left, 76).Into(out priceCaption),
                Kit.Box(
                        0,
                        0,
                        Kit.Amount("Icons/Coin", style: TextLook.Heading)
                            .Into(out CostNum)
                            .Into(out CostCoin)
                            .AddChildren(Kit.StrikeThrough()),
                        Kit.Row(
                                6,
                                Kit.Amount("Icons/Heart", style: TextLook.Heading).Into(out lifePrice),
                                Kit.Space(8),
                                Kit.Caption("ITEM_LIVES", maxWidth: 110),
                                Kit.Caption("").Into(out LifeNum)
                            )
                            .Into(out CostLife),
                        LifeCoinTip.Build().Into(out LifeCoinTip),
                        Home.LifeTalentTip.Build().Into(out LifeTalentTip)
                    )
                    .Into(out CoinTip),
                StarGameAvTip.Build().Into(out StarGameAvTip).At(118, 0)
            );

    /// <summary>
    /// The card sits in a fixed box of its own, so ShowRewardAhead can slide it from an offset back
    /// to zero. The icon given here is replaced before the card is shown.
    /// </summary>
    private Node RewardAhead() =>
        Kit.Card(160, 196, golden: true)
            .Into(out RewardTip)
            .AddChildren(
                Kit.Caption("START_REWARD_AHEAD").Tinted(Palette.Ink).Sized(136, 48).At(0, 62),
                Kit.Picture("StartGamePanel/tubiao1", 92).At(0, -4).Pulsing().Into(out BoxIcon),
                Kit.Amount("StartGamePanel/Signpost", style: TextLook.Number).At(0, -66).Into(out rewardDistance)
            );
}
