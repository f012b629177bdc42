namespace Veltrane.Game.Battle.Boosters;

/// <summary>Slides the field of a moving level.</summary>
// Pending: boosters (moving levels)
public static class OperationStage
{
    public static void Init(List<CardTemplate> cards) { }

    public static void CheckCardVisibleRight() { }

    public static void ExitGame() { }
}
