namespace Veltrane.Game.Battle;

// What others ask about the field.
public sealed partial class BattleFieldOperation
{
    private const int Ranks = 13;

    private IEnumerable<PokerTemplate> Pokers => _cards.OfType<PokerTemplate>();

    /// <summary>Face up, uncovered and displayed.</summary>
    private IEnumerable<PokerTemplate> FreeCards =>
        Pokers.Where(card => card is { IsHide: false, IsCovered: false, IsDisplay: true });

    private IEnumerable<PokerTemplate> PlainHiddenCards =>
        Pokers.Where(card =>
            card
                is {
                    IsHide: true,
                    IsCovered: true,
                    IsDisplay: true,
                    CurEffect: null,
                    cardDataF: not { id: (int)ECardType.CommonPuke }
                }
            && !IsLockedIn(card)
            && !IsSpared(card)
        );

    /// <summary>Takes a random run of neighbouring ranks out of a list, starting with one card.</summary>
    public static List<PokerTemplate> GetHighCardList(List<PokerTemplate> pokerDatas, PokerTemplate firstPoker)
    {
        pokerDatas.Remove(firstPoker);
        List<PokerTemplate> run = [firstPoker];
        while (
            pokerDatas.FindAll(card => Math.Abs(card.PokerValue - run[^1].PokerValue) is 1 or Ranks - 1) is [_, ..] next
        )
        {
            run.Add(Rng.Pick(next));
            pokerDatas.Remove(run[^1]);
        }
        return run;
    }

    public bool CheckIsRunning() => _cards.TrueForAll(card => card.CurFsmState != ECardAnimationType.Run);

    public bool CheckAllCardAni() => AnyMoves(_cards);

    public bool CheckAllCardAdditionAni() => AnyEffectMoves(_cards);

    /// <summary>The faces that a newly drawn face is weighed against.</summary>
    public List<MergePokerData> GetShowPokerData(bool isContainOutSideRightScreen)
    {
        List<MergePokerData> faces = [];
        var isOpening = GameMain.CurGameFsmState == EGameFsmState.OpeningFlop;
        foreach (var card in FreeCards)
        {
            if (
                (isOpening || !IsLockedIn(card))
                && (isContainOutSideRightScreen || !BattleCenter.IsOutSideRightScreen(card.Node))
                && card.mergeCardData is MergePokerData face
                && (card.CurEffect?.IsCalculateProbability(ref face) ?? true)
            )
                faces.Add(face);
        }
        return faces;
    }

    public List<PokerTemplate> GetShowCardList() =>
        [
            .. FreeCards.Where(card =>
                card.cardType == ECardType_new.normalPoker && card.Node.IsInViewPort() && !IsLockedIn(card)
            ),
        ];

    /// <summary>The open cards of normal size that an effect may settle on: they have none, or only a spent one.</summary>
    public List<PokerTemplate> GetFreeHosts() =>
        GetShowCardList()
            .FindAll(card =>
                card
                    is {
                        StageCardDataBase: not { IsBig: true },
                        CurEffect: null or { IsTrigger: true, IsEnable: false }
                    }
            );

    public bool GetShowState(PokerTemplate poker) => GetShowCardList().Contains(poker);

    /// <summary>The plain open cards, which a booster may take.</summary>
    public List<PokerTemplate> GetRandomCardList() =>
        [
            .. FreeCards.Where(card =>
                card is { cardType: ECardType_new.normalPoker, CurEffect: null } && !IsLockedIn(card) && !IsSpared(card)
            ),
        ];

    public PokerTemplate? GetRandomCard() => PickInReach(GetRandomCardList());

    /// <summary>The plain covered cards without a fixed face, which a booster may replace by a joker.</summary>
    public List<PokerTemplate> GetRandomHideCardList() =>
        [.. PlainHiddenCards.Where(card => card.StageCardDataBase?.PokerData == null)];

    /// <summary>The first levels have nothing but fixed faces, and a booster must not be wasted on them.</summary>
    public PokerTemplate? GetRandomHideCard() =>
        PickInReach(GetRandomHideCardList()) ?? PickInReach([.. PlainHiddenCards]);

    public PokerTemplate? GetGuideMergeCard(PokerTemplate? recycleTop) =>
        FreeCards.FirstOrDefault(card => card.CurEffect == null && card.Node.IsInViewPort() && Fits(recycleTop, card));

    public Vector3 GetGuideMergePos(PokerTemplate? recycleTop) =>
        GetGuideMergeCard(recycleTop)?.Node.Position ?? Vector3.Zero;

    /// <summary>False when the player can see ranks and none of them fits, so that a draw is due.</summary>
    public bool CheckGuideOperationMerge(PokerTemplate? recycleTop)
    {
        var inSight = FreeCards.Where(card => card.Node.IsInViewPort() && IsOnScreen(card)).ToList();
        return inSight.Exists(card => Fits(recycleTop, card)) || inSight.TrueForAll(card => card.PokerValue < 1);
    }

    /// <summary>Wiggles the cards that would have fitted, and answers whether there were any.</summary>
    public bool MergeHint(PokerTemplate recycleTop)
    {
        var missed = Pokers
            .Where(card =>
                card is { mergeCardData: not null, IsMerge: true, IsDisplay: true }
                && card.IsVisible()
                && !IsLockedIn(card)
            )
            .Where(card =>
                !BattleCenter.IsOutSideRightScreen(card.Node) && (card.CurEffect?.IsMerge() ?? Fits(recycleTop, card))
            )
            .ToList();

        // A card that is busy keeps its state: an effect may be waiting for that to end.
        foreach (var card in missed.Where(card => card.IsAtRest))
            card.MergeHint();
        return missed.Count > 0;
    }

    private static bool Fits(PokerTemplate? recycleTop, PokerTemplate card) =>
        recycleTop != null && MergeRule.CheckMerge(recycleTop, card);

    private static bool IsSpared(PokerTemplate card) => GameDataCenter.ActiveMode.IsNamedByTask(card);

    private static bool IsLockedIn(CardTemplate card) => ScenePropsManager.Instance.CardState(card);

    private static bool IsOnScreen(CardTemplate card) =>
        !BattleCenter.IsOutSideRightScreen(card.Node) && !BattleCenter.IsOutSideTopScreen(card.Node);

    private static PokerTemplate? PickInReach(List<PokerTemplate> cards) =>
        cards.FindAll(card => IsOnScreen(card) && !BattleCenter.IsConnectPoker(card)) is [_, ..] inReach
            ? Rng.Pick(inReach)
            : null;
}
