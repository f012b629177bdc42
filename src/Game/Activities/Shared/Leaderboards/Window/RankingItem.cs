/*
 * Builds a leaderboard row once and fills it for whichever entry it is to show. Build makes the
 * node tree, catches the changing parts in the fields and ties the tap to RankItemClock. The
 * labels start empty, so Init has to follow; it sets the parts that vary on each call, which lets
 * a row be filled again. A tap only raises an event that carries the row, and a listener can ask
 * it for Prize and GetRankLevel.
 */
namespace Veltrane.Game.Activities;

/// <summary>One row of a leaderboard: rank, face, name, score and what the rank pays. A tap asks for its reward tip.</summary>
public sealed class RankingItem : Component
{
    public const float Width = 640,
        Height = 70;

    private const int LastNumberedRank = 100;

    private Node CoinNode = null!;
    private Label coinCount = null!,
        RandingLevel = null!,
        Name = null!,
        StarCount = null!;
    private Image bj = null!,
        Icon = null!,
        RankImage = null!,
        LevelBox = null!;
    /// <summary>
    /// Comes from the entry itself, while the medal, number and prize that Init draws go by its
    /// level argument.
    /// </summary>
    private int _rankLevel;

    /// <summary>The chest or the coins, at which a tip points.</summary>
    public Node Prize => LevelBox.Node;

    /// <param name="scoreIcon">The picture of what is counted.</param>
    public static Node Build(string scoreIcon)
    {
        var row = new RankingItem();
        return Kit.HitArea(Width, Height)
            .Named(nameof(RankingItem))
            .AddChildren(
                Kit.Plate("Ranking/img_leader_normal", Width, Height - 4).Into(out row.bj),
                Kit.Picture(RankArt.MedalOf(1), 62).At(-280, 0).Into(out row.RankImage),
                Kit.Value("", TextLook.Number.Sized(26)).Sized(62, 36).At(-280, 3).Into(out row.RandingLevel),
                RankArt.Avatar(56, out row.Icon).At(-214, 2),
                Kit.Value("", TextLook.Body).Sized(204, 38).Aligned(Edge.Left).At(-72, 2).Into(out row.Name),
                Kit.Plate("Kit/Pill", 132, 36, scale: 0.8f).At(116, 2),
                Kit.Picture(scoreIcon, 48).At(56, 3),
                Kit.Value("", TextLook.Light.Sized(23)).Sized(96, 32).At(129, 3).Into(out row.StarCount),
                Kit.Picture("Icons/ChestClosed", 66).At(256, 4).Into(out row.LevelBox),
                Kit.Amount("Icons/Coin", style: TextLook.Number.Sized(22))
                    .At(252, 2)
                    .Into(out row.CoinNode)
                    .Into(out row.coinCount)
            )
            .With(row, new Button(row.RankItemClock));
    }

    /// <param name="level">The rank shown.</param>
    public void Init(int level, RankUserInfo info, ERankingType type)
    {
        var isOwn = RankingController.RankData[type].IsOwn(info);
        var hasMedal = level <= RankArt.Medals;
        _rankLevel = info.rankLevel;
        SetBg(isOwn);
        RankImage.Node.Active = hasMedal;
        RankImage.Show(RankArt.MedalOf(level));
        // Rank 100 reads "100" and rank 101 reads "100+".
        RandingLevel.Text = level > LastNumberedRank ? $"{LastNumberedRank}+" : $"{level}";
        RankArt.Show(info, isOwn, Icon, Name);
        StarCount.Text = Kit.Grouped(info.num);

        // The ors belong to the type pattern, so a medal rank shows the chest for all three types.
        // Coins and chest lie almost on the same spot, so just one of them is active.
        var showsCoins = !hasMedal && type is ERankingType.OPEN_CARD or ERankingType.BINGO or ERankingType.Linlink;
        (CoinNode.Active, LevelBox.Node.Active) = (showsCoins, !showsCoins);
        LevelBox.Show($"Chests/{RankArt.ChestOf(level)}closed");
        // Counts the first reward alone; a rank without rewards gives 0.
        coinCount.Text = Kit.Grouped(Leaderboards.RewardOf(type, level).FirstOrDefault()?.Num ?? 0);
    }

    /// <param name="show">Whether it stands out as the player's own.</param>
    public void SetBg(bool show) => bj.Show(show ? "Ranking/img_leader_myself" : "Ranking/img_leader_normal");

    public int GetRankLevel() => _rankLevel;

    public void RankItemClock() => EventListenerManager.Trigger(EGameEvet.RankItemClock, this);
}
