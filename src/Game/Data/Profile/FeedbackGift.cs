namespace Veltrane.Game.Data;

/// <summary>What the server gives for a player's feedback, as its windows are opened with it.</summary>
public sealed record FeedbackGift(List<GeneralItemData> Rewards, int UserId)
{
    /// <summary>Notes whose the rewards were, and answers them.</summary>
    public List<GeneralItemData> Take()
    {
        var player = PlayerDataEntity.Current;
        player.IsGetFeedBackReward = [.. player.IsGetFeedBackReward.Union([UserId])];
        return Rewards;
    }
}
