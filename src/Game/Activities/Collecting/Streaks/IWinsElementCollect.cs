namespace Veltrane.Game.Activities;

/// <summary>An activity whose token comes with each streak reward: more of it for a longer streak and a higher bet.</summary>
public interface IWinsElementCollect : IElementCollect
{
    int? IElementCollect.CollectBetRow => CollectRules.StreakBetRow;

    int IElementCollect.GetGameWinCollectNum() => WinsElementCollectSystem.Instance.CurLevelCollectNum;

    /// <summary>The template that flies to the counter. An image in it that is named "icon" shows the token.</summary>
    string GetCollectEffect() =>
        GetCollectConfig()?.ColletEff.ElementAtOrDefault(0)?.Value ?? WinsElementCollectSystem.UsualFlight;

    /// <summary>The effect that plays when it arrives.</summary>
    string GetCollectEffectBomo() =>
        GetCollectConfig()?.ColletEff.ElementAtOrDefault(1)?.Value ?? WinsElementCollectSystem.UsualBurst;
}
