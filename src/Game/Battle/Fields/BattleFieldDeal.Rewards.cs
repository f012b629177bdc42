namespace Veltrane.Game.Battle.Fields;

// Pending: streaks and scores (the cards that streaks add to the pile)
public sealed partial class BattleFieldDeal
{
    public void AddComboCard(ComboReward rewardData) { }

    public void ContinuousWinAddCard(Action uiOverCallBack) => uiOverCallBack();
}
