namespace Veltrane.Game.Activities;

/// <summary>
/// The activity round a <see cref="DropGame"/>. Its tokens lie on marked cards, more of them the longer the win streak,
/// and its points go to a leaderboard.
/// </summary>
public abstract class DropGameSystem<TRecord, TParam>(Item_position giftSource)
    : BaseGameActivitySystem<TRecord, TParam>,
        ICardElementCollect
    where TRecord : StreakActivityData, new()
    where TParam : class
{
    public abstract Item_position CollectSource { get; }

    bool IElementCollect.CreditsReplays => false;

    bool ICardElementCollect.WarnsOnLeaving => true;

    /// <summary>The tokens of a level at the present streak.</summary>
    private int pcAddCount => TokensByStreak(Param)[Math.Clamp(Record?.WinCount ?? 0, 0, IWinStreakRecord.Longest)];

    public override bool IsHaveRed() => Tokens > 0;

    public int GetCollectValue(int planned) => planned == 0 ? 0 : pcAddCount / planned;

    protected abstract List<int> TokensByStreak(TParam param);

    protected override bool IsUsable(TParam param) => TokensByStreak(param).Count > IWinStreakRecord.Longest;

    protected override void StartRun(TRecord record) =>
        Overwrite(TokenId, FActivityCollectData?.firstPresent ?? 0, giftSource);
}
