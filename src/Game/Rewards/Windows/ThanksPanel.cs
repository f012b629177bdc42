/*
 * Shows one of two pictures with its text, depending on parameter 0, and passes the matching
 * reward to the base class through Offer. A concrete panel builds its layout through Build, giving
 * its own type, feedback picture and ribbon.
 */
namespace Veltrane.Game.Rewards;

/// <summary>The gift for having updated the game (parameter 1) or for feedback (2, then the gift).</summary>
public abstract class ThanksPanel : ClaimPanel
{
    private const int UpdateGift = 1;

    private Node Lief1 = null!,
        Lief2 = null!;
    private Label info = null!;

    public override void OpenWindow(object?[] param)
    {
        // Matches an int of 1; null or any other value is treated as feedback.
        var isUpdate = param[0] is UpdateGift;
        (Lief1.Active, Lief2.Active) = (!isUpdate, isUpdate);
        info.SetKey(isUpdate ? "UPDATE_LIST" : "BACK_WORD");
        // Parameter 1 is read for feedback alone, where it must be a FeedbackGift. The update gift
        // is parsed from the configuration.
        Offer(isUpdate ? RewardText.Parse(ConstConfig.mData.update_reward) : ((FeedbackGift)param[1]!).Take());
    }

    protected static Node Build<TPanel>(string feedbackPicture, Tone ribbon)
        where TPanel : ThanksPanel, new() =>
        Kit.Dialog<TPanel>(
            "THANKS_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        20,
                        Kit.Showpiece(feedbackPicture).Into(out panel.Lief1),
                        Kit.Showpiece("Offers/Gifts").Into(out panel.Lief2),
                        Kit.Body("", 360).Into(out panel.info)
                    ),
                    panel.RewardRow(),
                    panel.ClaimFooter(),
                ],
            closable: false,
            ribbon: ribbon
        );
}
