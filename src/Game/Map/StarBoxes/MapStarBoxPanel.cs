/*
 * Shows the standing of a reached star box and leads on to its cards. OpenWindow fills the view
 * from the StarBoxStanding it is given. The open button goes through OnOpenClick, which may put
 * MapStarBoxTip in between; OnOpenClick1 then swaps this window for MapStarBoxRewardPanel. The
 * events MapStarBoxContinue and MapStarBoxPlayAgain lead to the same two ends as the buttons,
 * opening and replaying.
 */
namespace Veltrane.Game.Map;

/// <summary>A star box that has been reached: open it now, or go back for more stars first.</summary>
public sealed class MapStarBoxPanel : StarBoxScalePanel
{
    private FBoxInfo _boxInfo = null!;
    private int boxLevel;
    private ProgressBar BoxSlider = null!;
    private Label BtnText = null!;
    private Image box = null!;
    private Image boxLigh = null!;
    private Node replay = null!;

    protected override MapPositionInfo? Position => MapLevelController.Instance.showInfo;

    private (EGameEvet, GameEventHandler)[] Handlers =>
        [(EGameEvet.MapStarBoxPlayAgain, OnPlayAgain), (EGameEvet.MapStarBoxContinue, OnContinue)];

    protected override void OpenWindow(StarBoxStanding standing)
    {
        (_boxInfo, boxLevel) = (standing.Row, standing.BoxLevel);
        BtnText.SetKey("STAR_COMPLETE_PICK", _boxInfo.CardsAt(boxLevel));
        // The bar is measured against the top level, unlike the one on the map, which aims at the
        // next level.
        BoxSlider.Show(standing.Stars, _boxInfo.StarsFor(FBoxInfo.TopLevel));
        box.Show($"MapBox/baoxiang_{boxLevel + 1}");
        boxLigh.Show($"MapBox/baoxianglight_{boxLevel + 1}");
        // Going back is offered while a star is missing: a box of 10 levels can hold 30, so it is
        // hidden at 30.
        replay.Active = standing.Stars < _boxInfo.levelCount * CurrentStarBox.AllStars;
        ShowScale(_boxInfo, boxLevel);
    }

    /// <summary>
    /// The tip is skipped at the top level, where more stars would not raise the box, and while
    /// MpaStarBoxIsShow is set. MapStarBoxRewardPanel clears that flag on each claim.
    /// </summary>
    public void OnOpenClick()
    {
        if (boxLevel >= FBoxInfo.TopLevel || PlayerDataEntity.Current.MpaStarBoxIsShow)
            OnOpenClick1();
        else
            OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxTip), boxLevel);
    }

    /// <summary>
    /// The reward panel reads its parameters by position, the row first and then the level.
    /// </summary>
    public void OnOpenClick1()
    {
        CloseUI();
        OpenPanelMangr.OpenUIWindow(nameof(MapStarBoxRewardPanel), _boxInfo, boxLevel);
    }

    protected override void OnEnable() => this.Listen(Handlers);

    /// <summary>
    /// The open button is built without text, because its label names the number of cards, which
    /// OpenWindow sets.
    /// </summary>
    [Template(nameof(MapStarBoxPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<MapStarBoxPanel>(
            "STAR_BOX_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        200,
                        180,
                        Kit.Picture("MapBox/baoxianglight_1", 240).Into(out panel.boxLigh),
                        Kit.Picture("MapBox/baoxiang_1", 200).Pulsing(0.04f).Into(out panel.box),
                        Kit.Twinkles(260, 150)
                    ),
                    Kit.Progress(560, Tone.Gold, 38)
                        .Into(out panel.BoxSlider)
                        .AddChildren(Kit.Picture("Icons/Star", 58).At(Edge.Left, 0, 3)),
                    panel.Scale(),
                    panel.InfoButton(),
                    Kit.Footer(
                        Kit.Secondary("STAR_BOX_REPLAY", panel.OnReplay).Into(out panel.replay),
                        Kit.Primary("", panel.OnOpenClick, Kit.BigButton).Named("Open").Into(out panel.BtnText)
                    ),
                ],
            onClose: panel => panel.CloseUI()
        );

    private void OnPlayAgain(object? sender, EventArgs? args) => OnReplay();

    private void OnContinue(object? sender, EventArgs? args) => OnOpenClick1();
}
