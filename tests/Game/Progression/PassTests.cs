using Veltrane.Game.Progression.Pass;

namespace Veltrane.Tests.Game.Progression;

public class PassTests : SavedGameTest
{
    [Isolated]
    public void A_season_does_not_end_before_the_server_has_told_the_time()
    {
        Start();
        Host.SkipTime(TimeSpan.FromDays(60));
        Assert.False(IsOver());

        NetTimeTool.Instance.SetNetTime($"{TolvikTools.TotalMilliSeconds(Clock.UtcNow)}");
        Assert.True(IsOver());

        static bool IsOver() => PassCheckMangr.GetRunResetState(NetTimeTool.Instance.GetLocalNetTime());
    }

    /// <summary>The clock is wrong for one launch, on the season's third day.</summary>
    [Isolated]
    [Case(40)]
    [Case(-10)]
    [Case(-9000)]
    public void A_bought_season_outlasts_a_wrong_clock(int daysAhead)
    {
        ConstConfig.mData.battlepass_time = 27;
        Start();
        var season = PassCheckMangr.passData;
        season.ResetPassCheckData();
        Pass(TimeSpan.FromDays(28));
        season.FinishPassCheckBuyCount();
        season.OpenRoadCount = 5;
        season.AddCollectVipId(4);
        var end = season.PassCheckResetTime;

        Pass(TimeSpan.FromDays(2 + daysAhead));
        Assert.InRange(season.TimeLeft(NetTimeTool.Instance.GetLocalNetTime()).Days, 1, 28);
        Pass(TimeSpan.FromDays(-daysAhead));

        Assert.Equal((1, 5, end), (season.PassCheckBuyCount, season.OpenRoadCount, season.PassCheckResetTime));
        Assert.Equal([4], season.NewPassCheckVipReward);

        void Pass(TimeSpan span)
        {
            Host.SkipTime(span);
            NetTimeTool.Instance.SetNetTime($"{TolvikTools.TotalMilliSeconds(Clock.UtcNow)}");
            if (season.IsOver(NetTimeTool.Instance.GetLocalNetTime()))
                season.ResetPassCheckData();
        }
    }
}
