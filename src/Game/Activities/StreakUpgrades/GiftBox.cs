/*
 * Builds a gift from two pictures, body and lid, and moves it with four named clips. Build puts
 * the component and a ClipPlayer on the same node, which is where Play looks for the player. Wrap
 * swaps the two pictures for those of another step and starts no clip. The clips find their
 * targets by the paths Body and Body/Lid, so those node names must stay in step with them.
 * ShowItems is static and touches no gift, just the row it is given.
 */
namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>The streak's gift, wrapped in the colours of its step. It stands on its node, and is 200 wide at scale 1.</summary>
public sealed class GiftBox : Component
{
    public const string Idle = "Idle",
        Success = "Success",
        Fail = "Fail",
        Opening = "Opening";

    /// <summary>The moment of <see cref="Opening"/> at which the lid flies off.</summary>
    public const float BurstAt = 1.7f;

    /// <summary>
    /// The lid's rest height inside Body. Build and the clips share it, so that a motion starts
    /// where the lid was built.
    /// </summary>
    private const float LidY = 166;

    private Image box = null!;
    private Image lid = null!;

    public static Node Build(float scale, int step = 1)
    {
        var gift = new GiftBox();
        var body = new Node(
            "Body",
            Kit.Picture($"StreakUpgrades/Box{step}").At(0, 66).Into(out gift.box),
            Kit.Picture($"StreakUpgrades/Lid{step}").Named("Lid").At(0, LidY).Into(out gift.lid)
        );
        // The scale goes on the outer node, because the clips write the scale of Body and would
        // overwrite it there.
        return new Node(nameof(GiftBox), body).Scaled(scale).With(gift, new ClipPlayer(Clips()));
    }

    /// <summary>Fills a row with the pictures of the items that the player may see, and returns their cells by item.</summary>
    public static List<(int Item, Node Cell)> ShowItems(Node row, List<int> items, float size)
    {
        // The children are copied to a list first, since destroying a cell changes the collection
        // being walked. An empty item list just leaves the row cleared.
        row.Children.ToList().ForEach(cell => cell.DestroyNow());
        List<(int, Node)> cells = [];
        foreach (var item in items.Where(item => !ConstConfig.IsHideVipReward(item)))
        {
            row.AddChildren(ItemIcon.Build(size).Into(out ItemIcon cell));
            cell.InitHideCount(item);
            cells.Add((item, cell.Node));
        }
        row.SetLayerDeep(row.Layer);
        return cells;
    }

    public void Wrap(int step)
    {
        box.Show($"StreakUpgrades/Box{step}");
        lid.Show($"StreakUpgrades/Lid{step}");
    }

    public void Play(string clip)
    {
        var clips = Node.Require<ClipPlayer>();
        // Success and Fail run once and hand over to the looping Idle. Opening has no follower, so
        // the lid stays off until another clip is played.
        if (clip is Success or Fail)
            clips.PlayThen(clip, Idle);
        else
            clips.Play(clip);
    }

    /// <summary>
    /// Idle moves the lid during the first 0.55 of its 2.6 seconds. Its single keys at 0 restore
    /// what another clip may leave changed, such as the lid's shift of 186 and turn of -28 after
    /// Opening. Opening lasts 1.7 + 0.6 = 2.3 seconds: the lid climbs from 166 to 296 by 1.95, then
    /// drops to 62.
    /// </summary>
    private static Clip[] Clips() =>
        [
            new Clip(Idle, 2.6f, loop: true)
                .Y("Body/Lid", (0, LidY), (0.15f, LidY + 12), (0.3f, LidY), (0.42f, LidY + 6), (0.55f, LidY))
                .X("Body/Lid", (0, 0))
                .Turn("Body/Lid", (0, 0), (0.15f, 4), (0.42f, -3), (0.55f, 0))
                .Scale("Body/Lid", (0, 1))
                .Scale("Body", (0, 1))
                .Turn("Body", (0, 0))
                .Y("Body", (0, 0)),
            new Clip(Success, 0.9f)
                .Y("Body", (0, 0), (0.15f, 0), (0.4f, 70, Ease.OutQuad), (0.65f, 0, Ease.InQuad))
                .ScaleY("Body", (0, 1), (0.15f, 0.8f), (0.35f, 1.15f), (0.7f, 0.88f), (0.9f, 1)),
            new Clip(Fail, 1.2f)
                .Turn("Body", (0, 0), (0.1f, 9), (0.25f, -9), (0.4f, 6), (0.55f, 0))
                .ScaleY("Body", (0, 1), (0.7f, 0.7f), (1.2f, 1)),
            new Clip(Opening, BurstAt + 0.6f)
                .Scale("Body", (0, 0), (0.4f, 1, Ease.OutBack), (1.5f, 1.1f), (BurstAt, 0.9f), (1.9f, 1, Ease.OutBack))
                .Turn(
                    "Body",
                    (0.5f, 0),
                    (0.65f, 5),
                    (0.8f, -5),
                    (0.95f, 8),
                    (1.1f, -8),
                    (1.25f, 11),
                    (1.4f, -11),
                    (1.55f, 0)
                )
                .Y(
                    "Body/Lid",
                    (BurstAt, LidY),
                    (BurstAt + 0.25f, LidY + 130, Ease.OutQuad),
                    (BurstAt + 0.6f, 62, Ease.InQuad)
                )
                .X("Body/Lid", (BurstAt, 0), (BurstAt + 0.6f, 186, Ease.Linear))
                .Turn("Body/Lid", (BurstAt, 0), (BurstAt + 0.6f, -28)),
        ];
}
