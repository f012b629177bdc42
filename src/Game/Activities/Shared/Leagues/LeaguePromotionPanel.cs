/*
 * Fills a dialog with one card per league and marks the one the player is in. Build runs
 * LeagueCard for each league, which stores a golden card in marks; OpenWindow then switches on the
 * mark of the saved league and hides a rule that cannot apply there, such as rising from the top.
 * CloseBtn runs the caller's action, if any, before the window closes.
 */
namespace Veltrane.Game.Activities;

/// <summary>Explains the three leagues and how a player moves between them. It may be opened with a close action.</summary>
public sealed class LeaguePromotionPanel : UiWindow
{
    public const int Leagues = 3;

    /// <summary>
    /// In league order, as Build creates the cards. OpenWindow relies on it: league 2 has marks[1].
    /// </summary>
    private readonly List<Node> marks = [];
    private Node rises = null!,
        falls = null!;
    private Action? closed;

    /// <summary>
    /// A league outside 1 to 3 gets the nearest medal, so 0 shows that of league 1.
    /// </summary>
    public static string MedalOf(int league) => $"LeagueMedal/xunzhang{Math.Clamp(league, 1, Leagues)}";

    public override void OpenWindow(object?[] param)
    {
        // Null when the first argument is missing or is not an Action.
        closed = param.FirstOrDefault() as Action;
        var own = Math.Clamp(PlayerDataEntity.Current.LeagueRanking, 1, Leagues);
        foreach (var (index, mark) in marks.Index())
            mark.Active = index + 1 == own;
        (rises.Active, falls.Active) = (own < Leagues, own > 1);
    }

    public void CloseBtn()
    {
        closed?.Invoke();
        CloseUIWindow(isAnimator: false);
    }

    [Template(nameof(LeaguePromotionPanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.Dialog<LeaguePromotionPanel>(
            "LEAGUE_TITLE",
            Kit.Large,
            panel =>
                [
                    Kit.Row(Enumerable.Range(1, Leagues).Select(panel.LeagueCard)),
                    Rule("LeagueMedal/shengji", "LEAGUE_RULE_UP").Into(out panel.rises),
                    Rule("LeagueMedal/jiangji", "LEAGUE_RULE_DOWN").Into(out panel.falls),
                ],
            panel => panel.CloseBtn(),
            ribbon: Tone.Purple
        );

    private static Node Rule(string arrow, string key) =>
        Kit.ListRow(782, Kit.Picture(arrow, 40), Kit.Body(key).Growing());

    private Node LeagueCard(int league)
    {
        marks.Add(Kit.Card(250, 270, golden: true));
        return Kit.Card(250, 270)
            .AddChildren(
                marks[^1],
                Kit.Picture(MedalOf(league), 180).At(0, 28),
                Kit.Heading($"LEAGUE_LEVEL_{league}").Sized(220, 44).At(0, -90)
            );
    }
}
