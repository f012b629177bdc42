using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>Marks cards of the field with an activity's token, and counts those that the player merges.</summary>
public sealed class CardElementCollectSystem : ElementCollectSystem<CardElementCollectSystem, ICardElementCollect>
{
    /// <summary>The seconds from a merge until its tokens reach the counter.</summary>
    public const float FlightTime = 1.2f;

    private const int Musket = 1215;
    private const float FallInterval = 0.05f;

    /// <summary>What each counted merge added, newest last.</summary>
    private readonly List<int> _cardAddCounts = [];
    private FActivityCollectData? _fActivityCollectData;
    private int _cardAddCount = 1;

    /// <summary>Puts this level's kind of mark on a card.</summary>
    private Action<CardTemplate>? _mark;

    /// <summary>The cards that may be marked: plain ones whose face is dealt by chance.</summary>
    public static List<CardTemplate> Candidates =>
        BattleCenter
            .GetFieldOperationCards()
            .FindAll(card =>
                card is { CurEffect: null, IsDisplay: true, cardDataF.id: (int)ECardType.Empty }
                && card.Get<CardCollectActivityControllerBasic>() == null
                && !BattleCenter.IsConnectPoker(card)
            );

    /// <summary>Puts the token on so many random candidates, or on all when there are fewer.</summary>
    /// <returns>How many it marked.</returns>
    public int MarkCards<TMark>(int count)
        where TMark : CardCollectActivityControllerBasic, new()
    {
        _mark = Mark;
        var cards = Candidates;
        Rng.Shuffle(cards);
        foreach (var card in cards.Take(count))
            Mark(card);
        return Math.Min(count, cards.Count);

        void Mark(CardTemplate card)
        {
            var mark = card.Node.Add<TMark>();
            card.Controllers.Add(mark);
            mark.InitData(ConsumeId);
        }
    }

    /// <summary>Gives a card's mark to the one that takes its place.</summary>
    public void PassMark(CardTemplate from, CardTemplate to)
    {
        if (from.Get<CardCollectActivityControllerBasic>() is not { } mark)
            return;
        mark.Destroy();
        _mark!(to);
    }

    /// <summary>Counts a marked card. The counter follows after the delay.</summary>
    public void OperationMerge(float refreshUIDelay)
    {
        if (!IsMatching)
            return;

        if (CurCardElementCollect!.IsNormalCollect(nologic: false))
        {
            _cardAddCounts.Add(_cardAddCount = GetCollectNum());
            CurLevelCollectNum += _cardAddCount;
        }
        else
            CurLevelCollectNum++;
        Tween.Delay(refreshUIDelay, RAddNum.Dispatch);
    }

    /// <summary>Takes back exactly what the last counted merge added.</summary>
    public void UndoOperationField()
    {
        if (!IsMatching || _cardAddCounts.Count == 0)
            return;
        CurLevelCollectNum -= _cardAddCounts[^1];
        _cardAddCounts.RemoveAt(_cardAddCounts.Count - 1);
        RMinusNum.Dispatch();
    }

    /// <summary>What the last counted merge added.</summary>
    public int GetCurGetCount() => _cardAddCount;

    /// <summary>The amount from which a merge gets the bigger burst.</summary>
    public int GetActivityIdCount() => _fActivityCollectData?.colletEffNum ?? 0;

    protected override bool Admits(ICardElementCollect collector) =>
        collector.GetCollectItemId() != Musket || GameDataCenter.GameMode == EGameMode.PirateTreasureChest;

    protected override void Begin(ICardElementCollect collector, Action initOver)
    {
        _cardAddCounts.Clear();
        _fActivityCollectData = collector.GetCollectConfig();
        _cardAddCount = collector.GetCollectValue(collector.GetCurrentLevelNeedCollectedNum());
        EventListenerManager.Trigger(EGameEvet.InitCardElementCollectUI);

        if (_fActivityCollectData is { startEff: not "" } row)
        {
            Announce(row);
            BattleCenter.Delay(row.startEffDuration, InitCollectElement);
        }
        else
            InitCollectElement();

        void InitCollectElement()
        {
            if (collector.IsNormalCollect(nologic: true))
                MarkCards<CardCollectActivityController>((int)LevelbetC.GetLetTypeValue(ELetType.Ecard));
            initOver();
        }
    }

    protected override void ShowLoss() =>
        BoardToken.Spill(ConsumeId, CurLevelCollectNum, GetFlyPosition(), FallInterval);

    private int GetCollectNum() =>
        _fActivityCollectData?.CollectCount is { } amounts && amounts.Sum(amount => amount.Pro) > 0
            ? RandomData.DrawByRange(amounts, amount => amount.Pro)!.Num
            : _cardAddCount;

    private void Announce(FActivityCollectData row) =>
        PoolManager.Instance.GetPrefab(
            row.startEff,
            BirthManager.OriginalObj,
            PrefabType.Effect,
            effect =>
            {
                if (row.startSound != "")
                    AudioManager.PlaySound(row.startSound);
                BoardToken.Dress(effect, ConsumeId);
                effect.Position = BirthManager.ScreenCenterPos;
                effect.SetLayerDeep((int)GameLayerType.CardTemplate);
                effect.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.ScreenCenterEffSortOderIndex);
                Tween.Delay(row.startEffDuration, () => PoolManager.Instance.RetrunPrefab(effect));
            }
        );
}
