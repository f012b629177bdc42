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
}
