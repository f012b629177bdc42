namespace Veltrane.Game.Activities;

/// <summary>
/// An activity that earns its token during levels. The defaults are the usual rules, worked out from its row of
/// <see cref="ActivityCollectC"/> and its <see cref="CollectingActivityData"/>; it declares only the members in which
/// it differs, and finds the usual ones in <see cref="CollectRules"/>.
/// </summary>
public interface IElementCollect
{
    BaseGameActivitySystem Activity => (BaseGameActivitySystem)this;

    /// <summary>The source under which credited tokens are reported.</summary>
    Item_position CollectSource { get; }

    /// <summary>The row of <see cref="ActivitycollectbetC"/> that multiplies a won level's count, or null for none.</summary>
    int? CollectBetRow { get; }

    /// <summary>Whether a level pays again when it is won a second time. Otherwise it holds no tokens by then.</summary>
    bool CreditsReplays => true;

    /// <summary>Whether the activity collects in this level.</summary>
    bool EnterLevel(int levelId) => CollectRules.Accepts(this, levelId);

    FActivityCollectData? GetCollectConfig() => Activity.FActivityCollectData;

    int GetCollectItemId() => GetCollectConfig()?.CollectItem.Id ?? 0;

    /// <summary>The token's sprite in the folder "ItemIcon".</summary>
    string GetCollectIcon() => ItemInfoC.GetDataByID(GetCollectItemId())?.icon ?? "";

    /// <summary>The sprite behind the token, in the folder "ActivityCollect".</summary>
    string GetCollectDiKuang() => CollectMedal.UsualFrame;

    void GameWin(int matchingLevelId, int collectNum) => CollectRules.Credit(this, matchingLevelId, collectNum);

    /// <summary>A won level has been credited.</summary>
    /// <param name="amount">The count times its bets. The player got the whole part of it.</param>
    void OnCollectCredited(float amount) { }

    void GameFailed() { }

    /// <summary>The number from which the result screen counts up.</summary>
    int GetLastAllCollectedNum() => 0;

    /// <summary>What the result screen adds to that, before the bets.</summary>
    int GetGameWinCollectNum();

    /// <summary>May switch on and fill the place that the result screen keeps for what the tokens add up to.</summary>
    void ShowTotal(Node place) { }
}
