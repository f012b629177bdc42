namespace Veltrane.Game.Activities.Challenge;

/// <summary>What stands on a point of the challenge map.</summary>
public enum EPointType
{
    Stage = 0,
    Box = 1,
    BigBox = 2,
}

/// <summary>The points of every chapter: twenty stages, with a box after each five.</summary>
public static class ChallengeTrail
{
    private const int StagesToABox = 5;
    private const int Boxes = 4;

    public const int Length = Boxes * (StagesToABox + 1);
    public const int Last = Length - 1;

    public static EPointType TypeAt(int point) =>
        point == Last ? EPointType.BigBox
        : point % (StagesToABox + 1) == StagesToABox ? EPointType.Box
        : EPointType.Stage;

    /// <summary>The boxes before a point, which for a box is the id of its reward row.</summary>
    public static int BoxOrdinal(int point) => point / (StagesToABox + 1);

    /// <summary>The stages before a point.</summary>
    public static int StageOrdinal(int point) => point - BoxOrdinal(point);
}
