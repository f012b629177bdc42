/*
 * Puts each locking prop through the two trials of EffectTrials: hasty play on a sketched field,
 * then its showcase level, undone and won. The helpers adapt the trials to props that must be
 * tapped or that can end in a stand-off.
 */
using Veltrane.Game.Battle;
using Veltrane.Tests.Journeys.Effects;

namespace Veltrane.Tests.Journeys.Props;

public class LockTrialJourneys
{
    [Journey]
    [Case("[GameBox:7;3]/9S 6S KC", "show_treasure_box")]
    [Case("[ShuZiSuo]/9S 6S 2D big9H", "show_number_lock")]
    [Case("8H 6S 9D KC/KD 2C@0,2 [ColorBanner:4;16|14]@3,1.4,-1", "show_banner")]
    [Case("8H 9D KC/KD 6S@4,0 [AreaLock:1;8]@3,0,0", "show_area_lock")]
    [Case("8H/[PaiHe:PaiHe] 6S KC 9D", "show_card_box")]
    public void The_prop_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(
            player,
            field,
            pile: "7H 7D 2C 3C",
            PackLastCard,
            opening: () => PropToTap(player)
        );
        EffectTrials.ShowcaseUndoesAndIsWon(player, level, isLastChance: IsStandOffNear);
    }

    /// <summary>
    /// Changes the level after it is sketched: the last card, 9D in the card box case, is assigned
    /// to the box.
    /// </summary>
    private static void PackLastCard(LevelGameData level) => level.OpreationCardDatas[^1].TagID = ECardTagID.PaiHe;

    /// <summary>One more merge could turn the last face-down cards that keep a stand-off away.</summary>
    private static bool IsStandOffNear() =>
        BattleCenter
            .GetFieldOperationCards()
            .Except(PropsOf<BannerController>().SelectMany(banner => banner.GetAllParents()).OfType<CardTemplate>())
            .Count(card => card.IsHide && !ScenePropsManager.Instance.CardState(card)) <= 2
        && PropsOf<VisibleProp>().Exists(prop => prop is BannerController or SceneAreaLockController);

    /// <summary>
    /// Makes the top card fit any number padlock first, so that tapping it takes effect. Null means
    /// the field has no prop to tap.
    /// </summary>
    private static TakingProp? PropToTap(Player player)
    {
        PropsOf<SceneShuZiSuoController>().ForEach(player.SuitTopCardTo);
        return PropsOf<TakingProp>().FirstOrDefault();
    }
}
