namespace Veltrane.Dev.Autoplay;

/// <summary>A guide is followed to its end.</summary>
public sealed class GuideHabit : PlayHabit
{
    public override bool Answer(Player player)
    {
        if (!player.IsGuided)
            return false;
        player.FollowGuide();
        return true;
    }
}
