/*
 * Shows the bought bank bursting and then counts up its contents. Prepare hides the winnings and
 * the claim button and starts the burst clip, and Present schedules CountUp and the button on the
 * same time constants, which keeps sound, clip and numbers in step. Claim ends the show by sending
 * the rewards off with FlyOff. Bank builds the nodes that Bursting animates, and the two are tied
 * together by node names alone.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The bank that has been bought bursts on its beach, and what it held, already credited, counts up.</summary>
public sealed class BrokenPiggyPanel : RewardFlightPanel
{
    private const string Burst = "Burst";
    private const float CrackAfter = 0.6f,
        BurstAfter = 1.5f,
        ShowSeconds = 3;
    /// <summary>
    /// Counting starts at 1.5 + 0.3 = 1.8 seconds and takes 1.2, so it ends at 3.0, just when the
    /// clip does. Changing one of these values means checking the others.
    /// </summary>
    private const float CountAfter = BurstAfter + 0.3f,
        CountSeconds = 1.2f;

    private static readonly Vector2 BankPlace = new(0, -10);

    private Node winnings = null!,
        claim = null!;
    private Piggy pigAnim = null!;
    private ClipPlayer show = null!;
    private pkUIBtnCoin coins = null!;

    /// <summary>Takes away the window that sold the bank, also from under its rules.</summary>
    public override void OpenPanelOver() =>
        World
            .FindAll<StorageCoinActivityPanel>(includeInactive: true)
            .ForEach(window => window.CloseUIWindow(isAnimator: false));

    /// <summary>
    /// Winnings and button are hidden before the clip starts, so neither shows ahead of its time.
    /// Fill is 1, so the pig looks full here whatever it held.
    /// </summary>
    protected override void Prepare(RewardShow rewards)
    {
        (BtnCoin, winnings.Active, claim.Active, pigAnim.Fill) = (coins, false, false, 1);
        StayOnTop();
        show.Play(Burst);
    }

    protected override void Present()
    {
        AudioManager.PlaySound("piggyBurst");
        CallAfter(CountAfter, CountUp);
        // The button appears when the numbers have stopped, at 3 seconds, so the count cannot be
        // cut short by claiming.
        CallAfter(CountAfter + CountSeconds, () => claim.Active = true);
    }

    private void Claim()
    {
        // Hidden before the flight begins, so that a second tap cannot start it again.
        claim.Active = false;
        FlyOff();
    }

    private void CountUp()
    {
        winnings.Active = true;
        AudioManager.PlaySound("rewardShown");
        // Each cell grows from nothing in 0.4 seconds while its number goes on counting for the
        // full 1.2.
        foreach (var cell in Cells)
        {
            cell.Node.Scaled(0).ScaleTo(1, 0.4f).Eased(Ease.OutBack);
            cell.CountUp(CountSeconds);
        }
    }

    [Template(nameof(BrokenPiggyPanel), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<BrokenPiggyPanel>(
            panel =>
                [
                    Kit.Scenery("PiggyBank/beach"),
                    panel.Bank(),
                    Kit.Primary("REWARD_CLAIM", panel.Claim, Kit.BigButton).At(0, -316).Into(out panel.claim),
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -14).Into(out panel.coins),
                    new Node("Winnings", panel.Stage(scale: 1.4f)).At(0, 120).Into(out panel.winnings),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// The names given here are the paths used in Bursting, so a node renamed in one place must be
    /// renamed in the other. Pig and crack share the box "Whole", which lets them swell, shake and
    /// vanish as one.
    /// </summary>
    private Node Bank() =>
        new Node(
            "Bank",
            Kit.Rays(900).At(0, 80).Named("Light"),
            Kit.Picture("PiggyBank/cushion").At(0, -242),
            Kit.Picture("Icons/CoinsLarge", 270).At(0, -160).Named("Heap"),
            Kit.Box(
                    0,
                    0,
                    Piggy.Build().Into(out pigAnim),
                    Kit.Picture("PiggyBank/crack").Named("Crack").With(new CanvasGroup())
                )
                .At(BankPlace.X, BankPlace.Y)
                .Named("Whole"),
            Shard("TopLeft"),
            Shard("TopRight"),
            Shard("BottomLeft"),
            Shard("BottomRight"),
            Fountain().At(0, -60).Named("Coins"),
            Kit.SparkleBurst(420).Named("Flash")
        )
            .With(new ClipPlayer(Bursting()))
            .Into(out show);

    /// <summary>
    /// The shards start at the pig's own place, and each has its own CanvasGroup so that it can
    /// fade separately.
    /// </summary>
    private static Node Shard(string corner) =>
        Kit.Picture($"PiggyBank/shard{corner}").At(BankPlace.X, BankPlace.Y).Named(corner).With(new CanvasGroup());

    private static Node Fountain() =>
        new Node().With(
            new ParticleEmitter("Icons/Coin")
            {
                Burst = 50,
                Rate = 50,
                Duration = 1.4f,
                Area = new Vector2(160, 60),
                Direction = (40, 140),
                Speed = (500, 1200),
                Gravity = 1500,
                Life = (1.4f, 2),
                Size = (36, 74),
                Angle = (0, 360),
                Spin = (-200, 200),
                Tumble = (200, 600),
            }
        );

    /// <summary>It swells and cracks, and then its pieces fly apart.</summary>
    private static Clip Bursting()
    {
        // The pig rests until 0.6 seconds, then cracks, shakes and swells to 1.16. At 1.5 the
        // whole pig is switched off in the same moment as light, heap, coins, flash and shards
        // come on, which hides the swap.
        var clip = new Clip(Burst, ShowSeconds)
            .Active("Whole", (0, true), (BurstAfter, false))
            .Scale("Whole", (0, 1), (CrackAfter, 1), (CrackAfter + 0.1f, 1.06f), (BurstAfter, 1.16f, Ease.InQuad))
            .Turn("Whole", [(0, 0), (CrackAfter, 0), .. Shaking()])
            .Fade("Whole/Crack", (0, 0), (CrackAfter, 0), (CrackAfter + 0.05f, 1))
            .Active("Light", (0, false), (BurstAfter, true))
            .Scale("Light", (BurstAfter, 0), (BurstAfter + 0.4f, 1))
            .Active("Heap", (0, false), (BurstAfter, true))
            .Scale("Heap", (BurstAfter, 0.5f), (BurstAfter + 0.3f, 1, Ease.OutBack))
            .Active("Coins", (0, false), (BurstAfter, true))
            .Active("Flash", (0, false), (BurstAfter, true));
        Throw("TopLeft", new(-520, 330), 150);
        Throw("TopRight", new(540, 300), -170);
        Throw("BottomLeft", new(-600, 90), 110);
        Throw("BottomRight", new(620, 60), -120);
        return clip;

        // Eight keys, 0.1 seconds apart, swing between -4 and 4 degrees: turn 1 gives -4 at 0.7,
        // turn 2 gives 4 at 0.8. Turn 8 returns to 0 at 1.4, so the pig stands straight just
        // before it bursts.
        static IEnumerable<CurveKey> Shaking() =>
            Enumerable
                .Range(1, 8)
                .Select(turn => new CurveKey(
                    CrackAfter + turn * 0.1f,
                    turn == 8 ? 0
                        : turn % 2 == 0 ? 4
                        : -4
                ));

        // The X part of way is the distance covered by the end, but the Y part is the height at
        // the top of the arc. TopLeft leaves (0, -10) at 1.5 seconds, peaks at y 320 at 1.95 and
        // ends at (-520, -510) at 2.55.
        void Throw(string corner, Vector2 way, float turn)
        {
            const float rise = 0.45f,
                fall = 0.6f;
            // Both times must stay within ShowSeconds; with these values the shards are gone at
            // 2.55 of 3 seconds.
            var (top, end) = (BurstAfter + rise, BurstAfter + rise + fall);
            clip.Active(corner, (0, false), (BurstAfter, true), (end, false))
                .X(corner, (BurstAfter, BankPlace.X), (end, BankPlace.X + way.X, Ease.Linear))
                .Y(
                    corner,
                    (BurstAfter, BankPlace.Y),
                    (top, BankPlace.Y + way.Y, Ease.OutQuad),
                    (end, BankPlace.Y - 500, Ease.InQuad)
                )
                .Turn(corner, (BurstAfter, 0), (end, turn, Ease.Linear))
                .Fade(corner, (end - 0.2f, 1), (end, 0));
        }
    }
}
