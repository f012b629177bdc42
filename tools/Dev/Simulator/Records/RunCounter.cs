/*
 * Turns the draws and merges of one attempt into the run and drought figures of its record. A run
 * is the merges between two draws: the first Merge after a draw opens it, and the next Draw closes
 * it. The merged layers are emptied when a run closes, but the drawn origins only when a run
 * starts, so a drought can span many draws. Finish must come last, as it closes the run still open
 * and settles the opening drought.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>Follows the draws and merges of an attempt, and writes its runs and droughts into the record.</summary>
public sealed class RunCounter(StageSimulationData record)
{
    private const int LongRun = 5;
    private const int LongDrought = 5;
    private const int LongOpeningDrought = 4;

    /// <summary>The layers of the cards in the run under way.</summary>
    private readonly List<int?> m_MergeCards = [];

    /// <summary>Where each card came from that was drawn since the last run began.</summary>
    private readonly List<EPokerCreateType> m_ContinuousDealCard = [];

    private readonly List<string> faces = [];
    private bool IsRecordComboData;

    /// <summary>
    /// Cards of other origins are left out here, while MaxContinuousDealCard counts the whole list.
    /// </summary>
    private int OwnCardsDrawn =>
        m_ContinuousDealCard.Count(origin => origin is EPokerCreateType.EConfigInit or EPokerCreateType.ECombReward);

    public void Draw(EPokerCreateType origin, bool isPlainCard, MirrorMergeType mirror)
    {
        // Closes the run played on the previous card, so it must come before the flag below
        // changes: until then the flag tells whether that previous card was a streak reward.
        SetMergeCard(mirror);
        IsRecordComboData = origin == EPokerCreateType.ECombReward && isPlainCard;
        m_ContinuousDealCard.Add(origin);
        if (m_ContinuousDealCard.Count >= LongDrought)
            record.MaxContinuousDealCard = Math.Max(record.MaxContinuousDealCard, m_ContinuousDealCard.Count);
        if (record.DealCardAddNum > 0)
            record.DealAddUseCardNum++;
    }

    public void Merge(int? layer, int openCards)
    {
        if (m_MergeCards.Count == 0)
            StartRun();
        m_MergeCards.Add(layer);
        Append(ref record.CardNumMingStack, openCards);
    }

    public void NoteFace(PokerTemplate card)
    {
        if (card.mergeCardData != null)
            faces.Add(BattlePokerRepositoryLogData.NameOf(card.PokerSuit, card.PokerValue));
    }

    public void Finish()
    {
        // An empty last run is not written: draw, merge, merge, draw and Finish give "0|2", with
        // no closing 0.
        if (m_MergeCards.Count > 0)
            SetMergeCard(MirrorMergeType.None);
        record.MergeCardData = string.Join("->", faces);
        if (record.TurnFourPokerNoMerge < LongOpeningDrought)
            record.TurnFourPokerNoMerge = 0;
    }

    private static void Append(ref string list, int number) => list += list == "" ? $"{number}" : $"|{number}";

    private void StartRun()
    {
        // Must read the drawn cards before they are cleared below. Finish turns a result under 4
        // into 0, and likewise the initial -1 of an attempt without merges.
        if (record.SegmentNum++ == 0)
            record.TurnFourPokerNoMerge = OwnCardsDrawn;
        if (record.DealCardAddNum > 0)
            record.DealCardMergeNum++;
        if (OwnCardsDrawn >= LongDrought)
            record.TurnFivePokerNoMerge = Math.Max(record.TurnFivePokerNoMerge, OwnCardsDrawn);
        m_ContinuousDealCard.Clear();
    }

    /// <summary>Closes the run under way, be it an empty one.</summary>
    private void SetMergeCard(MirrorMergeType mirror)
    {
        var length = m_MergeCards.Count;
        if (IsRecordComboData)
            Append(ref record.ComboCardMergeCardStack, length);
        if (mirror == MirrorMergeType.Triggered)
            Append(ref record.MirrorCardMergeCardStack, length);
        if (mirror == MirrorMergeType.Untriggered)
            Append(ref record.MirrorSkillMergeCardStack, length);
        Append(ref record.MergeCardStack, length);
        record.MaxMergeCardNumber = Math.Max(record.MaxMergeCardNumber, length);
        if (length >= LongRun)
        {
            record.Greater5DoubleHit++;
            // OfType drops null layers, so a card without a layer never makes a run count as
            // crossing layers.
            if (m_MergeCards.OfType<int>().Distinct().Count() > 1)
                record.DifferentLayersGreater5DoubleHit++;
        }
        m_MergeCards.Clear();
    }
}
