namespace Veltrane.Game.Battle;

/// <summary>Rules that set the probabilities at certain card counts.</summary>
[Form("specialProbability")]
public sealed class SpecialProbabilityC : Table<SpecialProbabilityC, FSpecialProbabilityData>
{
    protected override string MissMessage(int id) => $"SpecialProbabilityC ID查找失败：{id}";
}

/// <summary>One rule. The judges are <see cref="EJudge"/> codes.</summary>
public sealed class FSpecialProbabilityData
{
    public int id;
    public int probabilityState;
    public int dealJudge;
    public int dealCardNum;
    public int operationJudge;
    public int operationCardNum;
    public int dealProbability;
    public int operationProbability;

    public bool IsMeetConditions(int curOperationCardNum, int curDealCardNum) =>
        TolvikTools.Judge(curOperationCardNum, operationCardNum, (EJudge)operationJudge)
        && TolvikTools.Judge(curDealCardNum, dealCardNum, (EJudge)dealJudge);
}
