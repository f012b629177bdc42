/*
 * Lists the shown achievements as rows of AchievementItem and hangs a medal in the cabinet for
 * each one with a claimed step. OpenWindow rebuilds the rows from AchievementMangr.Records and
 * scrolls to the first claimable one. A claim in a row triggers SetRewardCount, which redraws the
 * total and the medals. Hooks and rows are matched by their position in Records, so both must keep
 * its order.
 */
namespace Veltrane.Game.Progression.Achievements;

/// <summary>The wall of medals: a plaque for each achievement, beside a cabinet that holds the medals won.</summary>
public sealed class AchievementPanel : UiWindow
{
    private const float itemH = 155,
        viewH = 620;
    private const int MedalsOnShelf = 4;

    private readonly CellSet rows = new();
    private readonly List<Image> showcase = [];
    private ScrollView view = null!;
    private Label RewardCount = null!;

    public override void OpenWindow(object?[] param)
    {
        GameDotting.SetAfDotting("achievements_page_show");
        var records = AchievementMangr.Records;
        rows.Clear();
        // Rows are placed by hand, so the content needs its height set: 20 records make 3100.
        view.Content.High(itemH * records.Count);
        foreach (var (index, record) in records.Index())
            rows.Add(nameof(AchievementItem), view.Content, Node, row => LoadItem(row, record, index));
        this.Listen(SetRewardCount, EGameEvet.SetRewardCount);
        // The event comes only with a claim, so the first drawing is asked for here.
        SetRewardCount();
        // The first row is in view from the top anyway, so it is passed over.
        MoveTo(records.Skip(1).ToList().FindIndex(AchievementMangr.IsClaimable) + 1);
    }

    private static void LoadItem(Node row, AchievementInfo record, int index)
    {
        // Places the row's centre: -77.5 for the first, -232.5 for the second.
        row.At(Edge.Top, 0, -itemH * (index + 0.5f));
        row.Require<AchievementItem>().Init(record);
    }

    private void SetRewardCount()
    {
        var (claimed, all) = AchievementMangr.GetAddRewardCount();
        RewardCount.Text = $"{StrUtil.GetText("ACHIEVEMENT_COMPLETED")} {claimed}/{all}";

        var records = AchievementMangr.Records;
        foreach (var (index, place) in showcase.Index())
        {
            // There may be more hooks than records; a hook without a record, or with nothing
            // claimed, stays bare.
            var won = records.ElementAtOrDefault(index) is { rewardNum: > 0 } record ? record : null;
            var picture = won == null ? "hook" : AchievementC.Infos[won.id].icon;
            place.Show($"Achievement/{picture}");
        }
    }

    /// <summary>Brings a row as near the middle as the ends of the list allow.</summary>
    private void MoveTo(int index)
    {
        // With 10 rows the content is 1550 high and can move by 930 at most. Row 4 then goes to
        // 155 * 4.5 - 310 = 387.5, while row 0 would give a negative offset and is held at 0.
        var furthest = Math.Max(0, view.Content.Size.Y - viewH);
        view.StopMovement();
        view.Content.AnchoredPosition = new Vector2(0, Math.Clamp(itemH * (index + 0.5f) - viewH / 2, 0, furthest));
    }

    [Template(nameof(AchievementPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Page<AchievementPanel>(
            "ACHIEVEMENT_TITLE",
            panel =>
                [
                    Kit.Scroll(800, viewH, Kit.Box(770, viewH)).At(236, -56).Into(out panel.view),
                    Kit.Picture("Achievement/cabinet")
                        .At(-416, -40)
                        .AddChildren([
                            .. Enum.GetValues<EAchievementType>().Select((_, index) => panel.Hook(index)),
                            Kit.Twinkles(360, 460),
                            Kit.Value("", TextLook.Heading.Sized(28))
                                .Sized(310, 44)
                                .At(0, -280)
                                .Into(out panel.RewardCount),
                        ]),
                ],
            ribbon: Tone.Gold,
            background: "Achievement/wall",
            staysInView: true
        );

    /// <summary>
    /// Four to a shelf, by whole division: index 5 is the second place on the second shelf, at x
    /// -44 and y 98.
    /// </summary>
    private Node Hook(int index) =>
        Kit.Tappable(Kit.Picture("Achievement/hook", 92).Set<Image>(showcase.Add), () => MoveTo(index))
            .At((index % MedalsOnShelf - 1.5f) * 88, 192 - index / MedalsOnShelf * 94);
}
