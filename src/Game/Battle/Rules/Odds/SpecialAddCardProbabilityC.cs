namespace Veltrane.Game.Battle;

/// <summary>Rules that set the probabilities while added cards are dealt.</summary>
[Form("specialAddCardProbability")]
public sealed class SpecialAddCardProbabilityC : Table<SpecialAddCardProbabilityC, FSpecialAddCardProbabilityData>
{
    protected override string MissMessage(int id) => $"SpecialAddCardProbabilityC ID查找失败：{id}";
}

/// <summary>One rule. The judges are <see cref="EJudge"/> codes.</summary>
public sealed class FSpecialAddCardProbabilityData
{
    public int id;
    public int addCardJudge;
    public int addCardNum;
    public int operationJudge;
    public int operationCardNum;
    public int dealProbability;
    public int operationProbability;

    public bool IsMeetConditions(int curOperationCardNum, int curaddCardNum) =>
        TolvikTools.Judge(curOperationCardNum, operationCardNum, (EJudge)operationJudge)
        && TolvikTools.Judge(curaddCardNum, addCardNum, (EJudge)addCardJudge);
}
