namespace Veltrane.Game.Activities.Bingo;

/// <summary>The balance of bingo balls.</summary>
public sealed class PkUIBtnBall() : TokenButton(commonRewardType.bingoball);
