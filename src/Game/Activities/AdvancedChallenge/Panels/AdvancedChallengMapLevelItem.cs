/*
 * Draws one level of a chapter map and reacts to taps on it. Build makes the won, open and locked
 * shields together on one island, and Init shows the one that fits by comparing the level's index
 * with the shared OpenLevelIndex. Init runs once when the map places the item, so later progress
 * shows only after the map is loaded again or Init is called anew.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>The island of one level: locked, waiting to be played, or won.</summary>
public sealed class AdvancedChallengMapLevelItem : Component
{
    private const int AllStars = 3;

    private static readonly Piece[] Landmarks = ["Blossom", "Windmill", "Pine", "Maple", "Lighthouse", "Temple"];

    private readonly List<Image> stars = [];
    private Button LevelBtn = null!;
    private Node unlockTip = null!;
    private Node newLevelTip = null!;
    private Node finishLevelTip = null!;
    private Node LevelTipEff = null!;

    public void Init(int index, int starCount, Action opLevel)
    {
        // With OpenLevelIndex at 1, level 0 is won, level 1 is open and level 2 is locked. In a
        // cleared chapter the index equals the number of levels, so all of them show as won.
        var open = AdvancedChallengeMangr.Entity.OpenLevelIndex;
        (unlockTip.Active, finishLevelTip.Active) = (index > open, index < open);
        newLevelTip.Active = LevelTipEff.Active = index == open;
        // Locked islands stay enabled so that a tap can explain the lock; won ones do not respond.
        LevelBtn.Enabled = index >= open;
        LevelBtn.SetListener(index == open ? opLevel : ExplainLock);
        // Two stars of three give full, full, empty.
        foreach (var (place, star) in stars.Index())
            star.Show(place < starCount ? "Icons/Star" : "Icons/StarEmpty");
    }

    private void ExplainLock() =>
        OpenPanelMangr.OpenGameTextTip(
            nameof(GameTextTip),
            Node.GetInParents<AdvancedChallengePanel>()!.Node,
            "MAP_LOCK"
        );

    [Template("AdvancedLevel{0}", PrefabType.UI, UiType = UiType.Cell, From = 0, To = 5)]
    private static Node Build(int index)
    {
        var item = new AdvancedChallengMapLevelItem();
        var landmark = Landmarks[index].Build(0);
        // This sequence is lazy: the pictures are made, and the list filled, as Kit.Row goes
        // through it. Going through it a second time would make further pictures.
        var stars = Enumerable.Range(0, AllStars).Select(_ => Kit.Picture("Icons/Star", 38).Set<Image>(item.stars.Add));
        var shield = Kit.Box(
            96,
            108,
            Kit.Picture("AdvancedChallenge/shieldLocked")
                .AddChildren(Kit.Picture("Icons/Lock", 42).At(30, -34))
                .Into(out item.unlockTip),
            Kit.Picture("AdvancedChallenge/shieldOpen").Pulsing().Into(out item.newLevelTip),
            Kit.Picture("AdvancedChallenge/shieldWon")
                .AddChildren(Kit.Row(-4, stars).At(0, -48))
                .Into(out item.finishLevelTip),
            Kit.Value($"{index + 1}", TextLook.Outlined.Sized(46)).At(0, 8)
        );
        // Landmarks differ in height, so each is scaled by its first child to 118 units: one 236
        // high gets 0.5.
        var island = Kit.Box(
            0,
            0,
            Kit.Rays(300).At(0, 40).Named("E_UI_ShengJiTiaoZhanSai_DianLiang").Into(out item.LevelTipEff),
            Kit.Picture("AdvancedChallenge/island", 200).At(0, -40),
            landmark.At(-42, 14).Scaled(118 / landmark.Children[0].Size.Y),
            Kit.Tappable(shield).Named($"LevelBtn{index + 1}").At(22, 48).Into(out item.LevelBtn)
        );
        return Kit.Box(0, 0, island.With(new Sway(new(4.5f, new(0, 5)), index * 0.37f))).With(item);
    }
}
