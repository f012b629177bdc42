namespace Veltrane.Game.Activities;

/// <summary>One member of a league on its strip, or a place that waits for one.</summary>
public sealed class LeagueRow : Component
{
    private const float DotSeconds = 0.5f;
    private const int MostDots = 3;
    private const int LastRankWithChest = 4;

    private Image plate = null!,
        face = null!,
        medal = null!;
    private Label nameText = null!,
        rankText = null!,
        scoreText = null!;
    private Node crown = null!,
        scoreMark = null!;

    /// <summary>Only a bar has room for what the rank pays.</summary>
    private (Image Chest, Node Coins, Label Count)? prize;
    private int dots;

    public event Action<LeagueRow>? Clicked;

    /// <summary>Null before the player has been matched.</summary>
    public RankUserInfo? RankUserInfo { get; private set; }

    public bool IsMeSelf { get; private set; }

    /// <summary>The rank that it shows, which lags behind its entry's until the rows have slid.</summary>
    public int DisplayRankLevel { get; private set; }

    /// <summary>Its place in the strip, from 0.</summary>
    public float Slot { get; set; }

    /// <summary>A small card, for a strip that runs across.</summary>
    public static Node Card(float width, string scoreIcon)
    {
        var row = new LeagueRow();
        var left = -width / 2;
        return row.Assemble(
            new Vector2(width, 108),
            RankArt.Avatar(60, out row.face).At(left + 38, -13),
            Kit.Value("", TextLook.Body.Sized(21)).Sized(width - 62, 28).At(20, 33).Into(out row.nameText),
            Kit.Picture(scoreIcon, 32).At(34, 2).Into(out row.scoreMark),
            Kit.Value("", TextLook.Number.Sized(23)).Sized(width - 82, 28).At(34, -27).Into(out row.scoreText),
            Kit.Picture(RankArt.MedalOf(1), 48).At(left + 26, 28).Into(out row.medal),
            Kit.Value("", TextLook.Number.Sized(20)).Sized(34, 28).At(left + 26, 30).Into(out row.rankText),
            Kit.Picture("Icons/Crown", 32).Turned(-28).At(left + 62, 14).Into(out row.crown)
        );
    }

    /// <summary>A line that also shows what its rank pays, for a strip that runs down. It needs a width of 440 or more.</summary>
    public static Node Bar(float width, string scoreIcon)
    {
        var row = new LeagueRow();
        var (left, right) = (-width / 2, width / 2);
        var bar = row.Assemble(
            new Vector2(width, 80),
            RankArt.Avatar(62, out row.face).At(left + 102, 2),
            Kit.Picture(RankArt.MedalOf(1), 60).At(left + 38, 0).Into(out row.medal),
            Kit.Value("", TextLook.Number.Sized(25)).Sized(44, 34).At(left + 38, 3).Into(out row.rankText),
            Kit.Picture("Icons/Crown", 34).Turned(-28).At(left + 124, 28).Into(out row.crown),
            Kit.Value("", TextLook.Body.Sized(23))
                .Sized(width - 270, 30)
                .Aligned(Edge.Left)
                .At(10, 18)
                .Into(out row.nameText),
            Kit.Picture(scoreIcon, 30).At(left + 159, -13).Into(out row.scoreMark),
            Kit.Value("", TextLook.Number.Sized(23))
                .Sized(120, 30)
                .Aligned(Edge.Left)
                .At(left + 240, -13)
                .Into(out row.scoreText),
            Kit.Picture("Icons/ChestClosed", 72).At(right - 62, 4).Into(out Image chest),
            Kit.Amount("Icons/Coin", style: TextLook.Number.Sized(22))
                .At(right - 66, 2)
                .Into(out Node coins)
                .Into(out Label count)
        );
        row.prize = (chest, coins, count);
        return bar;
    }

    public void Init(League league, RankUserInfo entry)
    {
        Reset(entry, league.Board.IsOwn(entry));
        if (entry.is_robot == 0)
        {
            RankArt.Show(entry, IsMeSelf, face, nameText);
            return;
        }
        // A robot keeps the face that it was first seen with.
        var avatar = entry.robot_id > 0 ? entry.robot_id : Rng.Range(1, FakeHeadImageC.Infos.Count + 1);
        if (league.Record.headImage.TryAdd(entry.user_id, avatar))
            league.Record.SetChange();
        RankArt.ShowRobot(league.Record.headImage[entry.user_id], face, nameText);
    }

    /// <summary>The player's own row, or a waiting one, before there is a league.</summary>
    public void InitUnmatched(bool isMeSelf)
    {
        Reset(null, isMeSelf);
        if (isMeSelf)
            RankArt.ShowPlayer(face, nameText);
        else
        {
            face.Show("Texture/Avatars/lw_0");
            dots = 0;
            ShowMatch();
            CallEvery(DotSeconds, DotSeconds, ShowMatch);
        }
    }

    /// <summary>Shows a rank, and goes to its place.</summary>
    public void SetRank(League league, int rank)
    {
        (DisplayRankLevel, Slot, rankText.Text) = (rank, rank - 1, $"{rank}");
        medal.Show(rank is >= 1 and <= RankArt.Medals ? RankArt.MedalOf(rank) : "Ranking/rankPlain");
        crown.Active = rank == 1 && RankUserInfo != null;
        RefershChouMa(league.Record.activityIntegral);
        if (prize is not var (chest, coins, count))
            return;
        chest.Show($"Chests/{RankArt.ChestOf(rank)}closed");
        chest.Node.Active = RankUserInfo != null && rank <= LastRankWithChest;
        coins.Active = RankUserInfo != null && rank > LastRankWithChest;
        count.Text = Kit.Grouped(Leaderboards.RewardOf(league.Kind, rank).FirstOrDefault()?.Num ?? 0);
    }

    /// <param name="ownPoints">What the player's row shows before there is a league.</param>
    public void RefershChouMa(int ownPoints) =>
        scoreText.Text = Kit.Grouped(RankUserInfo?.num ?? (IsMeSelf ? ownPoints : 0));

    protected override void OnDisable() => CancelCalls();

    private Node Assemble(Vector2 size, params Node[] parts) =>
        Kit.HitArea(size.X, size.Y)
            .Named(nameof(LeagueRow))
            .AddChildren([Kit.Plate("Ranking/img_leader_normal", size.X, size.Y).Into(out plate), .. parts])
            .With(this, new Button(() => Clicked?.Invoke(this)));

    private void Reset(RankUserInfo? entry, bool isMeSelf)
    {
        CancelCalls();
        (RankUserInfo, IsMeSelf) = (entry, isMeSelf);
        medal.Node.Active = scoreMark.Active = entry != null || isMeSelf;
        plate.Show(isMeSelf ? "Ranking/img_leader_myself" : "Ranking/img_leader_normal");
    }

    private void ShowMatch() =>
        nameText.Text = StrUtil.GetText("LEAGUE_MATCHING") + new string('.', dots++ % (MostDots + 1));
}
