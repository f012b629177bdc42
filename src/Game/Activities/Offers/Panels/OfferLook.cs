namespace Veltrane.Game.Activities.Offers;

/// <summary>What sets one offer's window and home button apart from another's.</summary>
public sealed record OfferLook(string TitleKey, string PitchKey, string Picture, Tone Tone)
{
    /// <summary>The look that a row asks for, with the usual one for whatever it leaves empty.</summary>
    public static OfferLook Of(FGameActivityInfo row) =>
        new(
            row.titleKey == "" ? "OFFER_TITLE" : row.titleKey,
            row.pitchKey == "" ? "OFFER_PITCH" : row.pitchKey,
            row.heroIcon == "" ? "Offers/Gifts" : row.heroIcon,
            Enum.TryParse(row.tone, out Tone tone) ? tone : Tone.Blue
        );
}
