/*
 * Shows progress, suit and first reward of the present tier, either as a card in the album or on
 * the face of the home button. Build and OnButton each create the component and capture its parts,
 * and Init then reads the state from MasterCollectionMargr. Init can be called repeatedly, and has
 * to be after the suit or tier changes.
 */
namespace Veltrane.Game.Progression.Collections;

/// <summary>The present tier: its suit, its bar and its reward. The album has it large, the home button small.</summary>
public sealed class MasterCollectionSliderInfo : Component
{
    /// <summary>
    /// The home button drives this bar and its label directly while it fills, without going through
    /// Init.
    /// </summary>
    public ProgressBar slider = null!;

    private Image Icon = null!,
        rewardIcon = null!;
    /// <summary>
    /// Stays null on the home button, which has no room for the task text.
    /// </summary>
    private Label? taskText;

    public static Node Build(float width)
    {
        var info = new MasterCollectionSliderInfo();
        return Kit.Card(width, 128)
            .Named(nameof(MasterCollectionSliderInfo))
            .With(info)
            .AddChildren(
                Kit.Value("", TextLook.Body)
                    .Sized(width - 190, 38)
                    .At(0, 26)
                    .Set<Label>(label => info.taskText = label),
                Kit.Progress(width - 190, Tone.Gold, 36).At(0, -18).Into(out info.slider),
                Kit.Picture("MasterCollection/item_3", 80).At(Edge.Left, 52, 2).Into(out info.Icon),
                Kit.Picture("Icons/Gift", 76).At(Edge.Right, -52, 2).Pulsing().Into(out info.rewardIcon)
            );
    }

    /// <summary>Adds a bar and a reward to the face of an entrance, whose picture becomes the suit's.</summary>
    public static MasterCollectionSliderInfo OnButton(Node face)
    {
        var info = new MasterCollectionSliderInfo();
        // The face must already have a child named Icon, which is resized and reused.
        face.Child("Icon").Sized(50, 50).At(0, 13).Into(out info.Icon);
        face.With(info)
            .AddChildren(
                Kit.Progress(96, Tone.Gold, 24).At(-2, -14).Into(out info.slider),
                Kit.Picture("Icons/Gift", 34).At(42, 8).Into(out info.rewardIcon)
            );
        return info;
    }

    public void Init()
    {
        if (MasterCollectionMargr.Tier is not { } tier)
            return;
        // Both numbers count from the previous tier: with tiers at 10 and 30 and 15 cards
        // collected, the bar shows 5 of 20.
        var (done, span) = MasterCollectionMargr.Progress;
        slider.Show(done, span);
        Icon.Show($"MasterCollection/item_{tier.type}");
        taskText?.SetKey($"COLLECTOR_TASK_{tier.type}");
        // Further rewards are not pictured, and an empty list leaves the picture as it was.
        if (tier.Rewards is [var first, ..])
            ItemIcon.Show(rewardIcon, first.Id);
    }
}
