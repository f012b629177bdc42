namespace Veltrane.Game.Activities;

/// <summary>An activity whose token lies on some cards of the field, and is earned by playing those cards.</summary>
public interface ICardElementCollect : IElementCollect
{
    int? IElementCollect.CollectBetRow => CollectRules.CardBetRow;

    /// <summary>Whether giving a level up first warns of the tokens and the win streak that would be lost.</summary>
    bool WarnsOnLeaving => false;

    /// <summary>What a won level has brought, if the result screen is to show it plainly in place of the counting cell.</summary>
    int? ResultValue => null;

    int IElementCollect.GetGameWinCollectNum() => CardElementCollectSystem.Instance.CurLevelCollectNum;

    /// <summary>The amount planned for the level, asked once as it starts.</summary>
    int GetCurrentLevelNeedCollectedNum() => CollectRules.PlanLevel(this);

    /// <summary>What a marked card gives when the row's <c>CollectCount</c> draws nothing.</summary>
    /// <param name="planned">The answer of <see cref="GetCurrentLevelNeedCollectedNum"/>.</param>
    int GetCollectValue(int planned) => 1;

    /// <summary>
    /// False for an activity that marks its own cards, which it does here when <paramref name="nologic"/> is true; see
    /// <see cref="CardElementCollectSystem.MarkCards"/>. Each of those counts one, and no undo takes it back.
    /// </summary>
    bool IsNormalCollect(bool nologic) => true;

    /// <summary>The result of a map level, for the activity's own win streak.</summary>
    void AddContinuousWin(bool iswin)
    {
        var record = Activity.BaseActivityData as IWinStreakRecord;
        if (iswin)
            record?.AddWinCount();
        else
            record?.ResetWinCount();
    }
}
