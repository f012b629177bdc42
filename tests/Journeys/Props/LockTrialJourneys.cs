using Veltrane.Tests.Journeys.Effects;

namespace Veltrane.Tests.Journeys.Props;

public class LockTrialJourneys
{
    [Journey]
    [Case("[GameBox:7;3]/9S 6S KC", "show_treasure_box")]
    [Case("[ShuZiSuo]/9S 6S 2D big9H", "show_number_lock")]
    public void The_prop_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C", opening: PropToTap);
        EffectTrials.ShowcaseUndoesAndIsWon(player, level);
    }

    /// <summary>A number lock's sum is drawn by chance, so the top card is made to suit it.</summary>
    internal static void SuitTopCardTo(SceneShuZiSuoController padlock) =>
        BattleFieldRecycle.CurCard!.ChangeFace(
            BattleNormalPokerRepository.GetOriginMergeData(
                EPokerSuit.Hearts,
                padlock.LeftNum == 0 ? padlock.Sum / 2 : padlock.Sum - padlock.LeftNum
            )
        );

    private static TakingProp? PropToTap()
    {
        PropsOf<SceneShuZiSuoController>().ForEach(SuitTopCardTo);
        return PropsOf<TakingProp>().FirstOrDefault();
    }
}
