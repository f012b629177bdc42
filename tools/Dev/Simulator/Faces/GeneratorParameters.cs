namespace Veltrane.Dev.Simulator;

/// <summary>The face generator's dials: the run's own where they are set, else the level's row, else the defaults.</summary>
public sealed class GeneratorParameters(StageInfoSimulatorData own, StageInfoSimulatorData? row)
{
    private const int UsualCscp = 60;
    private const int UsualVcfp = 90;
    private const int UsualDcmp = 50;

    /// <summary>The segments of the whole field; below 1, there is one for every three cards.</summary>
    public int SegmentNum => own.segmentNum >= 1 ? own.segmentNum : row?.segmentNum ?? 0;

    /// <summary>For each unbroken run, its percentage of an area's cards.</summary>
    public List<int> RunRatios => (own.Cir.Count > 0 ? own.Cir : row?.Cir ?? []).ConvertAll(cell => cell.Value);

    /// <summary>The percent chance that the next card of the deal pile starts the next segment.</summary>
    public int Vcfp => FirstSet(own.vcfp, row?.vcfp, UsualVcfp);

    /// <summary>The percent chance that a deal card which starts no segment fits some card of the field.</summary>
    public int Dcmp => FirstSet(own.dcmp, row?.dcmp, UsualDcmp);

    /// <summary>The percent chance that a chain goes on outside the runs. The run's 0 counts only beside a lock.</summary>
    public int Cscp(bool hasLockRank) => FirstSet(own.cscp == 0 && !hasLockRank ? -1 : own.cscp, row?.cscp, UsualCscp);

    private static int FirstSet(int own, int? row, int usual) =>
        own >= 0 ? own
        : row >= 0 ? row.Value
        : usual;
}
