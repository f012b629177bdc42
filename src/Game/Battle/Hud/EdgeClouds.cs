/*
 * Slides five cloud puffs in from the side, lets them drift, and slides them out again. Each puff
 * has its own clip player holding every variant of the three motions, and PlayAnyFrom draws one
 * variant per puff. Show plays an entry and schedules the idle loop, which Hide and OnDisable
 * cancel. The cloudIsDisplay flag makes a repeated Show or Hide do nothing.
 */
namespace Veltrane.Game.Battle;

/// <summary>A bank of clouds that tells the player that more cards lie beyond the screen's edge.</summary>
public sealed class EdgeClouds : Component
{
    public const string Name = "EFF_UI_PaiJuTuiYi";

    private const int Variants = 4;
    /// <summary>
    /// Each motion owns a block of four clip numbers: 1 to 4, 5 to 8 and 9 to 12. Raising Variants
    /// without moving these starts would make the blocks overlap.
    /// </summary>
    private const int FirstEntry = 1,
        FirstIdle = 5,
        FirstExit = 9;
    /// <summary>
    /// Must outlast the slowest entry, which is 0.9 + 3 * 0.3 = 1.8 seconds, or the idle clip would
    /// cut it short.
    /// </summary>
    private const float EntrySeconds = 2;
    private const float OffScreen = 260;

    private List<ClipPlayer> cloudAnimators = [];

    public bool cloudIsDisplay { get; private set; }

    public static string GetAnimName(int index) => $"{Name}_{index:00}";

    public void Show()
    {
        if (cloudIsDisplay)
            return;
        cloudIsDisplay = true;
        PlayAnyFrom(FirstEntry);
        CallAfter(EntrySeconds, () => PlayAnyFrom(FirstIdle));
    }

    public void Hide()
    {
        if (!cloudIsDisplay)
            return;
        cloudIsDisplay = false;
        // Without this, hiding within two seconds of Show would let the pending idle clip replace
        // the exit.
        CancelCalls();
        PlayAnyFrom(FirstExit);
    }

    protected override void OnDisable()
    {
        cloudIsDisplay = false;
        CancelCalls();
    }

    [Template(Name, PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        (float X, float Y, float Width)[] puffs =
        [
            (10, 190, 200),
            (0, 20, 230),
            (14, -130, 200),
            (-6, 110, 190),
            (4, -60, 180),
        ];
        var bank = new Node(Name, puffs.Select(puff => Cloud(puff.Width).At(puff.X, puff.Y)));
        return bank.With(new EdgeClouds { cloudAnimators = bank.GetAllInChildren<ClipPlayer>(includeInactive: true) });
    }

    private static Node Cloud(float width) =>
        new Node("Puff", Kit.Picture("Hud/Cloud", width).At(OffScreen, 0)).With(
            new ClipPlayer([.. Enumerable.Range(0, Variants).SelectMany(Motions)]) { AutoPlay = false }
        );

    private static Clip[] Motions(int variant)
    {
        // Higher variants are slower: variant 0 slides for 0.9 seconds and drifts for 4, variant 3
        // for 1.8 and 7.
        var (slide, drift) = (0.9f + variant * 0.3f, 4f + variant);
        return
        [
            new Clip(GetAnimName(FirstEntry + variant), slide).X("Cloud", (0, OffScreen), (slide, 0, Ease.OutCubic)),
            new Clip(GetAnimName(FirstIdle + variant), drift, loop: true).X(
                "Cloud",
                (0, 0),
                (drift / 2, 16),
                (drift, 0)
            ),
            new Clip(GetAnimName(FirstExit + variant), slide).X("Cloud", (0, 0), (slide, OffScreen, Ease.InQuad)),
        ];
    }

    private void PlayAnyFrom(int first) =>
        cloudAnimators.ForEach(cloud => cloud.Play(GetAnimName(Rng.Range(first, first + Variants))));
}
