/*
 * Shows one reward on a two-sided card and turns it to its front. LoadData only fills in the
 * picture and count, ToFront only plays the turn, and giveReward alone changes the player's items,
 * so a caller has to combine them.
 */
namespace Veltrane.Game.Map;

/// <summary>A reward on a card that turns over: an alternative to the shells, which no panel uses at present.</summary>
public sealed class PKStageRewardCard(
    Node mFront,
    Node mBack,
    Image mShowImage,
    Label mShowCount,
    stageRewardController stageController
) : Component
{
    private const float HalfTurnSeconds = 0.1f;

    /// <summary>The card is turning.</summary>
    public bool isActive { get; private set; }

    public void Init() => stageController.ChangeCondition(StageRewardCondition.idle);

    /// <summary>
    /// Item 0 is written as a dollar amount; any other item with Num 3 reads "X 3".
    /// </summary>
    public void LoadData(GeneralItemData reward)
    {
        mShowImage.Show($"ItemIcon/iconItem_{reward.Id}");
        mShowCount.Text = reward.Id == 0 ? PlayerItemManager.GetRewardFomatDollarCount(reward.Num) : $"X {reward.Num}";
    }

    public void giveReward(GeneralItemData reward) => PlayerItemManager.SetChangeItemCount(reward.Id, reward.Num);

    public void openCardNoReward() => stageController.ChangeCondition(StageRewardCondition.Open);

    /// <summary>
    /// The back turns edge-on before the front starts to move, so isActive stays true for two half
    /// turns, 0.2 seconds.
    /// </summary>
    public void ToFront()
    {
        isActive = true;
        Tween
            .Sequence()
            .Then(mBack.RotateTo(new Vector3(0, 90, 0), HalfTurnSeconds))
            .Then(mFront.RotateTo(Vector3.Zero, HalfTurnSeconds))
            .Then(() => isActive = false);
    }
}
