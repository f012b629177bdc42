namespace Veltrane.Game.Activities.CardTable;

/// <summary>The card table: a won level's leftover cards fill a deck, and those that repeat pay for spins of a wheel.</summary>
[Activity(EGameActivitType.CollectCard)]
public sealed class CollectCardActivitySystem
    : BaseGameActivitySystem<CollectCardActivityData, CollectCardInfo>,
        ILeftoverRevealer,
        ICollectCardWheel
{
    public override ActivityTheme Theme { get; } =
        new("CARD_TABLE_NAME", "CardTable/entrance", Tone.Coral)
        {
            Poster = "CardTable/poster",
            PitchKey = "CARD_TABLE_PITCH",
            Music = "bgm_cardTable",
        };

    public override int TokenId => (int)commonRewardType.CollectCard;

    public override QueueID? PanelWindow => QueueID.UICollectCardPanel;

    public int OneLuckCount => Param.OneLuckCount;

    public override bool AutoEjectWindow() => true;

    public override bool IsHaveRed() => Tokens >= OneLuckCount;

    public List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count) =>
        Record!.GetNoRepeatRandomCardDatas(count).ConvertAll(Keep);

    protected override bool Fits(CollectCardActivityData record) => record.IsWhole();

    protected override bool IsUsable(CollectCardInfo param) => param.OneLuckCount > 0;

    private ((int X, int Y) Cell, bool IsRepeat) Keep(CardPlace card)
    {
        var isRepeat = Record!.Holds(card);
        Record.AddCardCacheDatas([card]);
        return ((card.x, card.y), isRepeat);
    }
}

/// <summary>The card table's settings in the calendar.</summary>
public sealed class CollectCardInfo
{
    /// <summary>The repeated cards that one spin takes.</summary>
    public int OneLuckCount;
}
