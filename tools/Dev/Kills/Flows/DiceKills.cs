using Veltrane.Game.Activities;

namespace Veltrane.Dev.Kills;

/// <summary>What the four dice boards pay.</summary>
internal static class DiceKills
{
    private static ActivityEntity Saved => ActivityEntity.Current;

    [Kills]
    private static PayingFlow StarfishDice(Player player) =>
        new()
        {
            Prepare = () => player.EnterStarfishDice(dice: 2, cell: 90),
            Steps =
            [
                () =>
                {
                    Player.RigStarfishDice(93);
                    player.Tap("BtShaiZi");
                    player.Wait(6);
                },
                () =>
                {
                    Player.RigStarfishDice(96);
                    player.TapEach("BtShaiZi", "REWARD_CLAIM");
                },
            ],
            Marks = () => (Saved.DiceActivityData?.PosIndex, Saved.DiceActivityData?.UseDiceCount),
        };

    [Kills]
    private static PayingFlow MermaidDice(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.EnterMermaidDice(starfish: 30, position: 6);
                Player.RigMermaidDice(6);
            },
            Steps =
            [
                () =>
                {
                    player.Tap("BtDice");
                    player.Wait(5.8f);
                },
                () => player.Tap("REWARD_CLAIM"),
            ],
            Marks = () => (Saved.MermaidDiceActivityData?.curWeight, Saved.MermaidDiceActivityData?.curMaxFloor),
        };
}
