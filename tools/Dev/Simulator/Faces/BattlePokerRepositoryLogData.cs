/*
 * Turns an area's segments into plain text. GetTxtFormat writes the area's totals and its unbroken
 * range, then one line for each segment through LineOf, which gets the face names from NameOf.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>How the faces of one area were laid out, for a designer to read.</summary>
public sealed record BattlePokerRepositoryLogData(int SegmentNum, int OperationCardNum, List<SegmentData> SegmentDatas)
{
    /// <summary>A stretch of unbroken positions, counted from 0.</summary>
    public int ContinuousRangeMin { get; init; }

    public int ContinuousRangeMax { get; init; }

    public static string NameOf(EPokerSuit suit, int rank) =>
        $"{TolvikTools.GetInspectorName(typeof(EPokerSuit), $"{suit}")}{rank}";

    /// <summary>
    /// Positions are held from 0 but shown from 1, so a range of 0 to 4 reads "1-5". The last line
    /// ends in a line break too.
    /// </summary>
    public string GetTxtFormat()
    {
        string[] lines =
        [
            $"段数：{SegmentNum}",
            $"操作区总牌数：{OperationCardNum}",
            $"操作区连续区间：{ContinuousRangeMin + 1}-{ContinuousRangeMax + 1}",
            .. SegmentDatas.Select(LineOf),
        ];
        return string.Concat(lines.Select(line => $"{line}\n"));
    }

    /// <summary>
    /// A segment without cards has no deal face, and its name is left blank.
    /// </summary>
    private static string NameOf(PokerData? face) => face == null ? "" : NameOf(face.Suit, face.Order);

    private static string LineOf(SegmentData segment, int index) =>
        $"第{index + 1}段 权重:{segment.Weight} 牌数:{segment.OperationCardNum} "
        + $"首牌随机区间:{segment.DealCardMin}-{segment.DealCardMax} 首牌:{NameOf(segment.DealCardData)}  "
        + string.Concat(segment.OperationCardDatas.Select(face => $"  {NameOf(face)}"));
}
