/*
 * Checks the slot machine: a single reel, the drawing of a line by weighted bands, and the ring of
 * lights. The reel and the lights run on the simulated clock, so a test starts something, lets
 * time pass and then looks at the state. Symbol supplies a strip of six symbols, with ids 1 to 6,
 * to both the reel and the line tests.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Tests.Game.Activities;

public sealed class ReelTests
{
    [Journey]
    public void A_reel_stops_on_the_symbol_that_it_was_told_and_reports_once(Player player)
    {
        var reel = SlotRankActivityRollingController
            .Build<UIActivityRollingItem>(new Vector2(160, 300), iconSize: 120)
            .Spawn()
            .Require<SlotRankActivityRollingController>();
        reel.Init<Symbol>(index: 1);
        var (reports, calls) = (new List<(int, int)>(), 0);
        reel.Stopped += (index, id) => reports.Add((index, id));
        reel.SetRollingComplete(() => calls++);

        // The repeated 4 must stop and report again, while 99 is not on the strip and gives no
        // report.
        foreach (var id in (int[])[4, 4, 99, 1])
        {
            reel.StartMove(id);
            // A second start during a move must be ignored, so no report may name symbol 2.
            if (reel.IsMove)
                reel.StartMove(2);
            player.Wait(3);
        }
        // The move to 3 is read and reset before any time passes. Symbol 1 is therefore still on
        // the pay line, and the reset must keep the stop at 3 from being reported.
        reel.StartMove(3);
        var heights = reel.Node.Children.Select(cell => cell.LocalPosition.Y).Order().ToList();
        var shown = reel.OnPayLine;
        reel.ResetData();
        player.Wait(3);

        Assert.Equal([(1, 4), (1, 4), (1, 1)], reports);
        // The completion callback serves one stop and is then dropped, although the reel stopped
        // three times.
        Assert.Equal((1, 1), (calls, shown));
        Assert.Contains(0, heights);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.Equal(160, pair.Second - pair.First, 0.1f));
    }

    [Isolated]
    public void A_line_wins_only_by_its_band()
    {
        // Id 0 stands for no win. Its share is 3 of 4, so symbol 5 should win about 2000 / 4 = 500
        // lines.
        var results = new Symbol.Results { RewardPro = [new() { Id = 0, Pro = 3 }, new() { Id = 5, Pro = 1 }] };
        results.InitData();

        var winners = Enumerable
            .Range(0, 2000)
            .Select(_ => ReelStrip.WinnerOf(Symbol.Strip.DrawLine(results, 3)))
            .ToList();

        // Null sorts first. Any other id here would mean that a losing line had matched by chance.
        Assert.Equal([null, 5], winners.Distinct().Order());
        Assert.InRange(winners.Count(id => id == 5), 430, 570);
    }

    [Isolated]
    public void The_marquee_marches_chases_and_stops_blinking_when_told()
    {
        // Three by two gives 2 * (3 + 2) = 10 bulbs.
        var ring = UISlotMachinePaoMaDeng.Build(UISlotMachinePaoMaDeng.Around(Vector2.One, 3, 2)).Spawn();
        var lights = ring.Require<UISlotMachinePaoMaDeng>();

        Assert.Equal([0, 2, 4, 6, 8], LitAfter(1.6f));
        lights.ChangeState(UISlotMachinePaoMaDeng.State.Shan2);
        Assert.Equal([1], LitAfter(1.25f));
        lights.ChangeState(UISlotMachinePaoMaDeng.State.Shan);
        Assert.Empty(LitAfter(1));
        lights.ChangeState(UISlotMachinePaoMaDeng.State.Shan3);
        Assert.Equal(10, LitAfter(0.7f).Count);

        // Each call moves the clock on before it reads the bulbs, so the checks above depend on
        // their order.
        List<int> LitAfter(float seconds)
        {
            ((HeadlessHost)World.Host).Run(seconds);
            var bulbs = ring.GetAllInChildren<UISlotMachinePaoMaDengItem>();
            return [.. bulbs.Index().Where(bulb => bulb.Item.IsLit).Select(bulb => bulb.Index)];
        }
    }

    private sealed class Symbol : ReelSymbolRow, IReelSymbol
    {
        public static ReelStrip Strip { get; } =
            new([.. Enumerable.Range(1, 6).Select(id => new Symbol { id = id, icon = "Star" })], "Icons");

        public sealed class Results : ResultsRow;
    }
}
