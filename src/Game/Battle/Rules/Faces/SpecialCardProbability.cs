namespace Veltrane.Game.Battle;

/// <summary>
/// A level's rules that set the probabilities at certain card counts. Each either helps or hinders, and the first to
/// fire rules out the other kind for the rest of the level.
/// </summary>
public static class SpecialCardProbability
{
    private const int Undecided = -1;
    private const int Positive = 0;
    private const int Negative = 1;

    private static List<FSpecialProbabilityData> ProbabilityS = [];
    private static int _probabilityState = Undecided;

    public static void EnterLevel()
    {
        _probabilityState = Undecided;
        var ids = GameDataCenter.StageInfoData?.SpecialProbability ?? [];
        ProbabilityS =
        [
            .. ids.Select(id => SpecialProbabilityC.GetDataByID(id.Value)).OfType<FSpecialProbabilityData>(),
        ];
    }

    /// <summary>The chance set by the rule that fires, or null. None does once extra cards were bought.</summary>
    public static float? GetOperationProbability(out int specialProbabilityId)
    {
        var rule = BoardView.Current.AddCardUses > 0 ? null : Fire();
        specialProbabilityId = rule?.id ?? 0;
        return Scale(rule?.operationProbability);
    }

    /// <summary>The chance set by the rule that fires, or null.</summary>
    public static float? GetDealProbability(out int specialProbabilityId)
    {
        var rule = Fire();
        specialProbabilityId = rule?.id ?? 0;
        return Scale(rule?.dealProbability);
    }

    private static FSpecialProbabilityData? Fire()
    {
        var board = BoardView.Current;
        var fired = ProbabilityS.Find(rule =>
            (_probabilityState is not (Positive or Negative) || rule.probabilityState == _probabilityState)
            && rule.IsMeetConditions(board.OperationCount, board.DealCount)
        );
        if (fired != null && _probabilityState == Undecided)
            _probabilityState = fired.probabilityState;
        return fired;
    }

    private static float? Scale(int? probability) =>
        probability is { } percent
            ? Math.Min(ConstConfig.GetBattleMoudlePro() * percent, CardProbability.Certain)
            : null;
}
