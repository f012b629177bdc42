/*
 * Binds one open offer's record to a home entrance button and keeps its countdown text current.
 * Build wires the label, the images and the tap; Init then supplies the record and the look, and
 * each call of UpdateEndTime refreshes the text and ends the offer once its time is up. Init has
 * to come before a tap or a refresh, since both take the offer's id from the stored record.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Activities.Offers;

/// <summary>The home button of an open offer, which ends the offer when its countdown runs out.</summary>
public sealed class BtnActivity : Component
{
    /// <summary>The template that takes its look from the offer's row.</summary>
    public const string Template = "OfferButton";

    private Label endTime = null!;
    private Image disc = null!,
        picture = null!;
    private OpenActivityInfo _activityInfo = new();

    public bool IsEndTime { get; private set; }

    public void Init(OpenActivityInfo info)
    {
        (_activityInfo, IsEndTime) = (info, false);
        // The id must have a row in the table, because OfferLook.Of reads the row's fields at
        // once.
        var look = OfferLook.Of(GameFestivalActivityC.GetDataByID(info.activityId)!);
        disc.Show($"Kit/Round{look.Tone}");
        picture.Show(look.Picture);
        endTime.Text = GameActivityController.GetEndTimeStr(info.activityId);
    }

    public int GetActivityId() => _activityInfo.activityId;

    public OpenActivityInfo GetActivityInfo() => _activityInfo;

    public void UpdateEndTime()
    {
        var id = GetActivityId();
        endTime.Text = GameActivityController.GetEndTimeStr(id);
        // The assignment inside the condition stores the answer on each call, so IsEndTime is as
        // fresh as the last refresh.
        if (!(IsEndTime = GameActivityController.IsEndTime(_activityInfo)))
            return;
        // Closing comes first, so that listeners of CloseActivity hear of it only after the close
        // call has returned.
        GameActivityController.CloseItemActivity(id, CloseType.TimeOver);
        EventListenerManager.Trigger(EGameEvet.CloseActivity, id);
    }

    public void OpenPenel()
    {
        GameDotting.SetAfDotting("buy_click_button");
        OpenPanelMangr.OpenItemActivityPanel(GetActivityId());
    }

    [Template(Template, PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var offer = new BtnActivity();
        var button = HomeEntrance.Button("Offers/Gifts", "", offer.OpenPenel).Into(out offer.endTime);
        button.Child("Face/RoundBlue").Into(out offer.disc);
        button.Child("Face/Icon").Scaled(1.15f).Into(out offer.picture);
        return button.With(offer);
    }
}
