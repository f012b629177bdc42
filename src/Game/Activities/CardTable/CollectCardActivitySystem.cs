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

    protected override Item_position ExchangeSource => Item_position.collectcardactivity;

    /// <summary>The id of a reward button's row in the table.</summary>
    public static int GetTableIndex(CardPlace place) => place.x + 100 * place.y;

    public static GeneralItemData? RewardOf(CardPlace button) =>
        CollectCardBtn_RewardC.GetDataByID(GetTableIndex(button)) is { } row ? new(row.reward, row.num) : null;

    public override bool AutoEjectWindow() => true;

    public override bool IsHaveRed() => Tokens >= OneLuckCount;

    public List<((int X, int Y) Cell, bool IsRepeat)> DrawCollectCards(int count) =>
        Record!.GetNoRepeatRandomCardDatas(count).ConvertAll(Keep);

    /// <summary>Owes the reward of a full row, a full column or the full table. Null when it is not due.</summary>
    public OwedRewards? Claim(CardPlace button)
    {
        var record = Record!;
        if (!record.IsEarned(button) || record.GetStateByXY(button.x, button.y) || RewardOf(button) is not { } reward)
            return null;
        record.SetStateByXY(button.x, button.y);
        record.SaveData();
        TGATrackManager.ItemChangeDot(reward.Id, reward.Num, ExchangeSource);
        return OwedRewards.Owe(reward);
    }

    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        // The cards that were won since the last visit have yet to be put on the table.
        Record!.cardCacheDatas.ForEach(card => Record.SetStateByXY(card.x, card.y));
        Record.cardCacheDatas.Clear();
        return Record.RewardPlaces.Select(Claim).OfType<OwedRewards>();
    }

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
