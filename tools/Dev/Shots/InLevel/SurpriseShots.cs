/*
 * Follows surprise cards from their guide through covered, turning and turned to covered again.
 * The guide uses a real level from the save, while the turning uses a sketched field whose
 * faceless cards are given the surprise back.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>Surprise cards: explained, covered, turning, turned, and covered again by an undo.</summary>
public static class SurpriseShots
{
    private const int LevelWithSurprise = 330;

    [Shot]
    public static void Guide(Player player)
    {
        player.LoadSave();
        // The guide's id is read from the card back's own row, after the save is loaded; a missing
        // row would throw here.
        var guide = (EGuideID)CardBackC.GetDataByID((int)ECardBackID.Jingxi)!.guidId;
        player.LeaveGuides(guide);
        player.EnterLevel(LevelWithSurprise);
        player.WaitForGuide(guide);
        player.Wait(1);
        player.Snap("surprise-guide");
        player.FollowGuide();
        player.Wait(1);
        player.Snap("surprise-level");
    }

    [Shot]
    public static void Turning(Player player)
    {
        // Each pair stands 2 apart, centred on 0: 8H gives "8H@-5,-1/?@-5,0.1" and KS ends at 5.
        var pairs = "8H 9S 10D JC QH KS".Split(' ').Select((card, i) => $"{card}@{2 * i - 5},-1/?@{2 * i - 5},0.1");
        player.StartLevel(string.Join(' ', pairs), "7C 2D 5H 9C", HideSurprises);
        player.Wait(1);
        player.Snap("surprise-covered");

        player.TapNow(Cards.Card("8H").Find()!);
        player.Wait(0.55f);
        player.Snap("surprise-turning");
        player.WaitForRest();
        player.Merge("9S 10D JC QH KS");
        player.Wait(1);
        player.Snap("surprise-turned");

        player.UndoForFree();
        player.UndoForFree();
        player.Wait(1);
        player.Snap("surprise-undone");

        // Picks cards by their empty face, so those sketched with a face keep their usual back.
        static void HideSurprises(LevelGameData level) =>
            level
                .OpreationCardDatas.FindAll(card => card.CardID == ECardType.Empty)
                .ForEach(card => card.CardBackId = ECardBackID.Jingxi);
    }
}
