/*
 * Builds the pooled nodes for the pot and its coin shower, together with the clips that the rest
 * of the class plays by name. The clips share one node tree: Riding hides rays, title and winner
 * ribbon, Showing brings up rays and title, and Paying adds the ribbon with the prize. ShowTime
 * and PrizeTime set the clip lengths here and the waits in the tweens there, so the picture and
 * the flow stay in step.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

public sealed partial class JackPotAdditionalEffectContoller
{
    private const string Riding = "Static";
    private const string Showing = "Start";
    private const string Paying = "End";
    /// <summary>
    /// PlayEndTween finds the text to fill by this name, so the node and the search share the
    /// constant.
    /// </summary>
    private const string PrizeName = "Num";
    private const string CoinShower = "EFF_Card_JackPot_Coins";
    private const string Rays = "Orgin/Rays";
    private const string Pot = "Orgin/Pot";
    private const string Title = "Orgin/Title";
    private const string Winner = "Orgin/Winner";

    /// <summary>
    /// Riding also sets the scale of the root group back to 1, because Paying ends at 0 and a
    /// reused pot would otherwise stay invisible. Showing has no key for the winner ribbon and
    /// relies on Riding having hidden it.
    /// </summary>
    [Template("pkJackPot", PrefabType.Item)]
    private static Node Build() =>
        new Node(
            "",
            Group(
                "Orgin",
                0,
                -26,
                Piece("Rays", "JackpotRays", 0, 0, 5),
                Piece("Pot", "Jackpot", 0, 0, 7),
                Group("Title", 0, 88, Words("Text", 40).With(new JackpotTitle())),
                Group("Winner", 0, -84, Piece("Ribbon", "JackpotRibbon", 0, -3, 8), Words(PrizeName, 32))
            )
        ).With(
            new ClipPlayer(
                new Clip(Riding, 1.8f, loop: true)
                    .Scale("Orgin", (0, 1), (1.8f, 1))
                    .Active(Rays, (0, false))
                    .Active(Title, (0, false))
                    .Active(Winner, (0, false))
                    .Pulse(Pot, 1.05f),
                Fanfare(new Clip(Showing, ShowTime))
                    .Scale("Orgin", (0, 1), (0.25f, 1.3f, Ease.OutBack), (0.95f, 1.3f), (ShowTime, 1)),
                Fanfare(new Clip(Paying, PrizeTime))
                    .Active(Winner, (0, true))
                    .Scale(Winner, (0, 0), (0.4f, 1, Ease.OutBack))
                    .Scale("Orgin", (0, 1), (0.3f, 1.3f, Ease.OutBack), (2.5f, 1.3f), (PrizeTime, 0, Ease.InQuad))
            )
        );

    /// <summary>
    /// Times the rays and title from the clip's own length. For a clip of 1.2 the rays turn to -48,
    /// and both reach full size at 0.3, hold it until 1.0 and are gone at 1.2.
    /// </summary>
    private static Clip Fanfare(Clip clip) =>
        clip.Active(Rays, (0, true))
            .Active(Title, (0, true))
            .Turn(Rays, (0, 0), (clip.Length, -40 * clip.Length, Ease.Linear))
            .Scale(Rays, (0, 0), (0.3f, 1), (clip.Length - 0.2f, 1), (clip.Length, 0))
            .Scale(Title, (0, 0), (0.3f, 1, Ease.OutBack), (clip.Length - 0.2f, 1), (clip.Length, 0));

    private static Node Words(string name, int size) =>
        new Node(name).With(new WorldText { Style = TextLook.Prize.Sized(size).Style, SortOrder = 10 });

    [Template(CoinShower, PrefabType.Effect)]
    private static Node BuildCoinShower() =>
        new Node().With(
            BoardEffects.Sparkles(18, speed: 700),
            new ParticleEmitter("Icons/Coin")
            {
                Burst = 28,
                Direction = (35, 145),
                Speed = (450, 950),
                Life = (1, 1.5f),
                Size = (34, 54),
                Tumble = (200, 500),
                Gravity = 1500,
            }
        );

    /// <summary>Writes the title in the language of the moment, since the pot is pooled.</summary>
    private sealed class JackpotTitle : Component
    {
        protected override void OnEnable() => Node.Require<WorldText>().Text = StrUtil.GetText("RESULT_BONUS_JACKPOT");
    }
}
