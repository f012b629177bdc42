/*
 * Covers the screen with banks of cloud that slide in from both sides, and slides them out again
 * to uncover it. Build makes six mirrored banks and records their paths in two clips, which Cover
 * and Uncover play. Each returns the length of its clip, and CurtainPanel waits that long before
 * it runs the next action.
 */
namespace Veltrane.Game.UI;

/// <summary>The cloud curtain: three banks of cloud roll in from each side, and part again.</summary>
public sealed class ViewLoadingYunPanel(Node loading) : CurtainPanel
{
    public const string TemplateName = "ViewLoadingYun";

    private const string Gather = "EFF_UI_ChangJingQieHuan_01";
    private const string Disperse = "EFF_UI_ChangJingQieHuan_02";
    /// <summary>
    /// Used both as the clip's length and as the wait that Cover returns, so that the action does
    /// not run before the clouds have met.
    /// </summary>
    private const float GatherSeconds = 0.5f;
    private const float DisperseSeconds = 0.417f;

    /// <summary>From the back to the front. <c>Lag</c> is how much later a bank sets off.</summary>
    private static readonly (string Art, float Width, float Lag)[] Banks =
    [
        ("CloudsFar", 980, 0),
        ("CloudsMiddle", 600, 0.05f),
        ("CloudsNear", 360, 0.1f),
    ];

    protected override float Cover()
    {
        // The banks are laid out for the design size, so the whole group is stretched to the
        // panel's real size.
        loading.LocalScale = (Node.Size / Screen.DesignSize).WithZ(1);
        loading.Require<ClipPlayer>().Play(Gather);
        return GatherSeconds;
    }

    protected override float Uncover()
    {
        loading.Require<ClipPlayer>().Play(Disperse);
        return DisperseSeconds;
    }

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Full, MatchType = UIMatchType.TAuto)]
    private static Node Build()
    {
        const float BankHeight = 860;
        const float Stagger = 36;
        var clouds = new Node("loading");
        var gather = new Clip(Gather, GatherSeconds);
        var disperse = new Clip(Disperse, DisperseSeconds);
        foreach (var (art, width, lag) in Banks)
        foreach (var side in (int[])[-1, 1])
        {
            // For a design width of 1000 and the right bank of 360, closed is 320 and the bank
            // spans 140 to 500, flush with the screen's edge. Open is 680, spanning 500 to 860,
            // just out of sight.
            var closed = side * (Screen.DesignSize.X - width) / 2;
            var open = closed + side * width;
            var bank = new Node($"{art}{side}")
            {
                Size = new Vector2(width, BankHeight),
                LocalScale = new Vector3(-side, 1, 1),
                AnchoredPosition = new Vector2(open, side * Stagger),
            };
            clouds.AddChildren(bank.With(new Image($"Curtains/{art}")));
            // Clips find a bank by its name, so art and side together must be unique. All banks
            // arrive at 0.5 seconds however late they start; in parting all start at 0, and the
            // nearest, with a lag of 0.1, is out first, at 0.317.
            gather.X(bank.Name, (lag, open), (GatherSeconds, closed, Ease.OutCubic));
            disperse.X(bank.Name, (0, closed), (DisperseSeconds - lag, open, Ease.InQuad));
        }
        // AutoPlay is off because Cover and Uncover choose the clip.
        return Sheet(
            new ViewLoadingYunPanel(clouds),
            clouds.With(new ClipPlayer(gather, disperse) { AutoPlay = false })
        );
    }
}
