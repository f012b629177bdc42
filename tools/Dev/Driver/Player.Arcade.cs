using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.Roulette;

namespace Veltrane.Dev.Driver;

// The coin pusher and the roulette.
public sealed partial class Player
{
    public UIPushCoinPanel OpenPusher(int? tokens = null, Action? prepare = null)
    {
        EnterActivity<PushCoinActivitySystem>(EGameActivityId.PushCoin, tokens, prepare: prepare);
        var panel = WaitFor<UIPushCoinPanel>();
        WaitUntil(() => panel.Game != null && RankingController.RankData[ERankingType.PUSHCOIN].HasRows());
        return panel;
    }

    public UIRoulettePanel OpenRoulette(int? balls = null, Action? prepare = null)
    {
        EnterActivity<RouletteActivitySystem>(EGameActivityId.Roulette, balls, prepare: prepare);
        var panel = WaitFor<UIRoulettePanel>();
        WaitUntil(() => panel.Game != null && RankingController.RankData[ERankingType.Roulette].HasRows());
        return panel;
    }

    /// <param name="across">From -1 to 1.</param>
    public void DropCoin(float across = 0) => PressMachine(PushCoinGame.DropPoint(across));

    public void DropBall() => PressMachine(Vector3.Zero);

    /// <summary>Presses where a point of the open machine is seen.</summary>
    public void PressMachine(Vector3 point) =>
        TapAt(UIManager.CameraUI.WorldToScreen(WaitFor<TiltedView>().OnCanvas(point)).XY());

    /// <summary>Puts a coin of the board just above the bucket, from where it falls in.</summary>
    public void SinkCoinInBucket(UIPushCoinPanel panel)
    {
        var bucket = WaitFor<SlotBox>().Node;
        WaitUntil(() => Math.Abs(bucket.Position.X) < 0.1f);
        MoveCoin(panel.Game!.Coins.First(), bucket.Position + Vector3.UnitY * 0.026f);
        WaitUntil(() => panel.isInSlot);
    }

    public static void MoveCoin(Node coin, Vector3 to)
    {
        coin.Active = false;
        coin.Position = to;
        coin.Active = true;
    }

    /// <summary>Lets a spin run, and takes its prize if it has one.</summary>
    public void SitThroughSpin(Func<bool> isInSlot)
    {
        while (isInSlot())
        {
            WaitUntil(() => !isInSlot() || IsActive<UIGeneralAward>());
            if (isInSlot())
                ClaimReward();
        }
    }

    /// <summary>Makes a draw of a results row certain.</summary>
    public static void Rig(ResultsRow row, int id)
    {
        row.RewardPro = [new RewardProData { Id = id, Pro = 1 }];
        row.InitData();
    }
}
