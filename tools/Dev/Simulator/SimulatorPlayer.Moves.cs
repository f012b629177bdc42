/*
 * Picks one action per call of Move: tap a prop that asks for it, tap a card, or draw. Free cards
 * are narrowed down by Candidates, Choose builds the chain each of them could start on the top
 * card, and WeightOf settles ties between the longest. The set of tried elements lasts as long as
 * the top card does, which keeps the player from tapping a refusing card forever. A waiting mirror
 * card follows rules of its own, with a count of the draws made past it.
 */
using Veltrane.Game.Battle;
using static Veltrane.Game.Battle.AdditionalEffectID;

namespace Veltrane.Dev.Simulator;

// Choosing what to tap: the start of the longest chain, and among equals the card that does most for the level.
internal sealed partial class SimulatorPlayer
{
    /// <summary>A free mirror card is played at last after more draws than this.</summary>
    private const int DrawsPastAMirror = 3;

    /// <summary>
    /// The weights are steps of ten so that a stronger reason usually outweighs the weaker ones
    /// together: a gift counts for ten unlocked banners.
    /// </summary>
    private const int UncoveringWeight = 10;
    private const int MirrorWeight = 100;
    private const int LeftwardWeight = -1000;
    private const int UnlockingWeight = 1000;
    private const int GiftWeight = 10000;

    private static readonly AdditionalEffectID[] Gifts = [KangarooGiftCard, Butterfly, Pumpkin];

    /// <summary>What was tapped against the present top card. If it is still there it has refused, as a frozen card does.</summary>
    private readonly HashSet<(CardGameElementBase Element, bool IsTriggered)> tried = [];

    private PokerTemplate? triedAgainst;
    /// <summary>
    /// Counts draws made while a mirror was free. It goes back to 0 when TakeMirrorMergeType
    /// reports a played mirror, not at the tap itself.
    /// </summary>
    private int passMirrorCardCount;
    private MirrorMergeType mirrorMergeType = MirrorMergeType.None;

    /// <summary>Which mirror card has been played since the last draw.</summary>
    public MirrorMergeType TakeMirrorMergeType()
    {
        // Reading the value also resets it, so a second call before another mirror is played
        // returns None.
        var played = mirrorMergeType;
        if (played != MirrorMergeType.None)
            (passMirrorCardCount, mirrorMergeType) = (0, MirrorMergeType.None);
        return played;
    }

    /// <summary>
    /// Holds only while the effect is untriggered. A triggered mirror therefore counts as an
    /// ordinary candidate.
    /// </summary>
    internal static bool CardIsAdditional(CardTemplate? card, AdditionalEffectID id) =>
        card?.CurEffect is { IsTrigger: false } effect && effect.Kind == id;

    private static bool IsTriggeredMirror(CardTemplate card) => card.CurEffect is { Kind: MirrorCard, IsTrigger: true };

    /// <summary>
    /// The trigger state is part of the key, so a card whose effect has triggered since its tap may
    /// be tapped again.
    /// </summary>
    private static (CardGameElementBase, bool) StateOf(CardGameElementBase element) =>
        (element, element is CardTemplate { CurEffect.IsTrigger: true });

    internal static bool IsInReach(CardTemplate card) =>
        card.IsDisplay
        && !ScenePropsManager.Instance.CardState(card)
        && !BattleCenter.IsOutSideRightScreen(card.Node)
        && !BattleCenter.IsOutSideTopScreen(card.Node);

    /// <summary>Frees a card from what is no longer there, and turns it if nothing else covers it.</summary>
    internal static void Uncover(CardTemplate card)
    {
        // FindAll gives a separate list, so the loop does not walk CardChilds while RemoveChild is
        // at work.
        foreach (var gone in card.CardChilds.FindAll(above => !above.Node.ActiveInTree))
        {
            Log.Info($"{StageSimulator.StageSimulatorTag}card{card.ID} 的子节点{gone.ID}已经隐藏了 但是没有移除");
            card.RemoveChild(gone);
        }
        // Tested after the removals, since they may have taken away the last card on top.
        if (card is { IsCovered: false, IsHide: true })
            card.OperationCardFlop(0);
    }

    private static List<PokerTemplate> Candidates(List<PokerTemplate> free)
    {
        var candidates = free.FindAll(card =>
            !CardIsAdditional(card, MirrorCard)
            && card.CurEffect is not ColorLockAdditionalEffectContoller { IsOver: false, IsTrigger: false }
        );
        // A key or a lock is worth tapping only while its counterpart is free as well, otherwise
        // both kinds are left out.
        var hasPair =
            candidates.Exists(card => CardIsAdditional(card, KeyCard))
            && candidates.Exists(card => CardIsAdditional(card, LockCard));
        return candidates.FindAll(card =>
            hasPair || !(CardIsAdditional(card, KeyCard) || CardIsAdditional(card, LockCard))
        );
    }

    /// <summary>
    /// Adds 10 for each card directly below that has no other cover, plus the covered cards further
    /// down. A card over A and B, which both lie on C, scores 20 + 4 = 24, as C is reached twice.
    /// </summary>
    private static int HideCardWeight(PokerTemplate poker) =>
        UncoveringWeight * poker.CardParents.Count(below => below is PokerTemplate { CardChilds.Count: 1 })
        + TraverseHideCard(poker);

    private static int TraverseHideCard(PokerTemplate poker) =>
        (poker.IsCovered ? 1 : 0) + poker.CardParents.OfType<PokerTemplate>().Sum(TraverseHideCard);

    /// <summary>The chain uncovers nothing and is too short for the streak task, so it had better be kept for later.</summary>
    private static bool CannotStreak(List<PokerTemplate> chain) =>
        chain.Count >= 2
        && chain.TrueForAll(card => card.CardParents.Count == 0)
        && chain.Count < BattleCenter.uiBattelPanel?.GetCurNeedComboCount();

    /// <summary>
    /// Looks at the first card only, except for the streak test, which needs the whole chain. Where
    /// nothing else counts, that test brings the weight to -1, and Choose reacts to a negative
    /// weight.
    /// </summary>
    private static int WeightOf(List<PokerTemplate> chain)
    {
        var card = chain[0];
        var movesLeft = GameDataCenter.LevelGameData!.MoveType == LevelMoveType.MoveLeft;
        var opensBanner = Props.OfType<BannerController>().FirstOrDefault()?.CanUnlockBanner(card) == true;
        return HideCardWeight(card)
            + (CannotStreak(chain) ? -1 : 0)
            + (IsTriggeredMirror(card) ? MirrorWeight : 0)
            + (movesLeft ? (int)MathF.Round(LeftwardWeight * card.Node.Position.X) : 0)
            + (opensBanner ? UnlockingWeight : 0)
            + GiftWeight * Gifts.Count(gift => CardIsAdditional(card, gift));
    }

    private void Move(PokerTemplate top)
    {
        if (top != triedAgainst)
            tried.Clear();
        triedAgainst = top;
        // Add returns false for a prop already tapped in this state, so it is asked once per top
        // card and does not block the cards.
        if (Props.FirstOrDefault(prop => prop.IsClickInStageSimulator() && tried.Add(StateOf(prop))) is { } asking)
        {
            asking.OnPointerClick(default!);
            return;
        }

        var inReach = Field.FindAll(IsInReach);
        // Must run before the filter below, which drops cards that are still covered or face down.
        inReach.ForEach(Uncover);
        var free = inReach
            .OfType<PokerTemplate>()
            .Where(card => card is { IsCovered: false, IsHide: false } && card.IsVisible())
            .Where(card => card.CurEffect?.IsClickInStageSimulator() != false && !tried.Contains(StateOf(card)))
            .ToList();
        var mirror = free.Find(card => CardIsAdditional(card, MirrorCard));
        if (Choose(top, Candidates(free), mirror) is { } chosen)
            Tap(chosen);
        else if (Draw() && mirror != null)
            passMirrorCardCount++;
    }

    /// <summary>
    /// Returns null when nothing fits, which makes Move draw. Cards without merge data are a last
    /// resort, picked at random when no chain can start.
    /// </summary>
    private PokerTemplate? Choose(PokerTemplate top, List<PokerTemplate> candidates, PokerTemplate? mirror)
    {
        // Also when there is no chain, or a field of nothing but mirrors would never be cleared.
        if (mirror != null && passMirrorCardCount > DrawsPastAMirror)
            return mirror;
        var pool = candidates.FindAll(card => card.mergeCardData != null);
        // Each start gets its own copy of the pool, so one search cannot affect the next.
        var chains = pool.FindAll(card => MergeRule.CheckMerge(top, card))
            .ConvertAll(first => BattleFieldOperation.GetHighCardList([.. pool], first));
        if (chains.Count == 0)
            return candidates.FindAll(card => card.mergeCardData == null) is [_, ..] faceless
                ? Rng.Pick(faceless)
                : null;
        // With one chain the mirror waits, and with two or more it goes first.
        if (mirror != null && chains.Count > 1)
            return mirror;

        var longest = chains.Max(chain => chain.Count);
        var best = chains.FindAll(chain => chain.Count == longest);
        if (best is [var only])
            return only[0];
        var heaviest = best.MaxBy(WeightOf)!;
        // If even the best of the longest chains weighs below 0, the shortest chain is played and
        // the long one is kept: lengths 4, 4 and 2 then give the 2.
        return (WeightOf(heaviest) < 0 ? chains.MinBy(chain => chain.Count)! : heaviest)[0];
    }

    private void Tap(PokerTemplate card)
    {
        // Noted before the tap, as the operation may change the trigger state that tells the two
        // kinds apart.
        if (card.CurEffect?.Kind == MirrorCard)
            mirrorMergeType = IsTriggeredMirror(card) ? MirrorMergeType.Triggered : MirrorMergeType.Untriggered;
        tried.Add(StateOf(card));
        BattleCenter.PlayerOperation(card);
    }

    /// <returns>False when it had to buy cards instead.</returns>
    internal static bool Draw()
    {
        if (BattleCenter.CurDealCard is { } next)
        {
            BattleCenter.PlayerOperation(next);
            return true;
        }
        // Reached when the deal pile has no current card. The false result keeps Move from
        // counting the purchase as a draw past the mirror.
        UseSkillAddCard();
        return false;
    }
}
