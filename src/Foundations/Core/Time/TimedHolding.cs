using Newtonsoft.Json;

namespace Veltrane.Game.Core;

/// <summary>
/// Something that the player holds until a saved time. A wrong clock makes it no longer, and ends it only until the clock is
/// right again.
/// </summary>
public abstract class TimedHolding
{
    /// <summary>The open game notices an end sooner.</summary>
    private static readonly TimeSpan Notice = TimeSpan.FromMinutes(1);

    public DateTime EndTime;

    /// <summary>The end that it had before the clock was set back.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public DateTime FormerEnd;

    /// <summary>When it was found to be over.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public DateTime EndedAt;

    [JsonIgnore]
    public bool IsHeld => EndedAt == default;

    /// <summary>It will not come back, whatever the clock.</summary>
    [JsonIgnore]
    public bool IsSpent => EndTime == default;

    /// <summary>Ends it or brings it back. Answers whether anything has changed, which the caller saves.</summary>
    /// <param name="length">The longest that it can last from now.</param>
    public bool FollowClock(DateTime now, TimeSpan length)
    {
        var before = (EndTime, EndedAt);
        if (Cooldown.IsOn(FormerEnd, now, length))
            (EndTime, FormerEnd) = (FormerEnd, default);
        if (IsHeld)
            Cooldown.Left(EndTime, now, length, end => (FormerEnd, EndTime) = (EndTime, end));

        if (Cooldown.IsOn(EndTime, now, length))
            EndedAt = default;
        else
        {
            if (IsHeld)
                EndedAt = now;
            // It has run out in the open game, or its whole length has passed since, by whichever clock.
            if ((now - EndTime).Duration() < Notice || now - EndedAt > length)
                EndTime = FormerEnd = default;
        }
        return before != (EndTime, EndedAt);
    }
}
