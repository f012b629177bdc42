/*
 * Makes one stamp cell for the row of tiers. Build creates the nodes and keeps the changing parts
 * in the component, and Init must follow, because until then the number is blank and the reward
 * column empty.
 */
namespace Veltrane.Game.Progression.Collections;

/// <summary>A tier as a stamp with its rewards, over its number. Once reached, it is postmarked.</summary>
public sealed class MasterCollectionRewardItem : Component
{
    /// <summary>
    /// The reward panel lays its track at this same height, so changing it moves the numbers and
    /// the bar together.
    /// </summary>
    public const float NumberY = -104;

    private const float PairScale = 0.7f;

    private Label textIndex = null!;
    private Node rewards = null!,
        finishTip = null!,
        finishTip1 = null!;

    public static Node Build()
    {
        var cell = new MasterCollectionRewardItem();
        return new Node(
            nameof(MasterCollectionRewardItem),
            Kit.Picture("MasterCollection/stamp").At(0, 32),
            Kit.Column(-6).At(0, 32).Into(out cell.rewards),
            Kit.Picture("MasterCollection/postmark")
                .At(14, 66)
                .AddChildren(Kit.Picture("Kit/Tick", 64).At(20, 0))
                .Into(out cell.finishTip),
            Kit.Picture("Kit/RoundPurple", 54).At(0, NumberY),
            Kit.Picture("Kit/RoundGold", 54).At(0, NumberY).Into(out cell.finishTip1),
            Kit.Value("", TextLook.Outlined).At(0, NumberY + 3).Into(out cell.textIndex)
        ).With(cell);
    }

    /// <param name="index">The tier's number, from 1.</param>
    public void Init(int index, FMasterCollectionData tier, bool isReached)
    {
        textIndex.Text = $"{index}";
        // The gold disc has the same place and size as the purple one, so switching it on or off
        // is enough to change the number's background.
        finishTip.Active = finishTip1.Active = isReached;
        ItemIcon.ShowAll(rewards, tier.Rewards);
        // Two or more rewards share the stamp at 0.7 of their size; one or none keeps full size.
        rewards.Scaled(tier.Rewards.Count > 1 ? PairScale : 1);
    }
}
