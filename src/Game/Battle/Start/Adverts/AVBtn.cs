namespace Veltrane.Game.Battle;

/// <summary>Offers the start video to a player who is running out of lives, and would pay for the level in coins.</summary>
public sealed class AVBtn : Component
{
    private const int MostLives = 2;

    private Label discount = null!;

    private static bool IsOffered =>
        PlayerItemManager.GetLifeCount() <= MostLives
        && AdsManager.IsNeedShow(GameAdType.game_start)
        && EntryCost.Current.FullCoins > 0
        && !StartVideoBonus.IsRunning;

    /// <param name="explain">What the question mark on its corner does.</param>
    public static Node Build(Action explain)
    {
        var button = new AVBtn();
        var face = Kit.Box(
            130,
            140,
            Kit.Picture("StartGamePanel/VideoTicket", 130).At(0, 10).Pulsing(),
            Kit.Value("", TextLook.Prize.Sized(36)).At(0, -52).Into(out button.discount)
        );
        return Kit.Box(
                130,
                140,
                Kit.Tappable(face, button.ShowAV).Named("WatchVideo"),
                Kit.RoundButton("Kit/GlyphHelp", explain, size: 42).At(Edge.TopRight, -4, -4)
            )
            .With(button);
    }

    public void Init()
    {
        Node.LocalScale = Vector3.One;
        discount.Text = $"-{StrUtil.Percent(StartVideoBonus.DiscountPercent)}";
    }

    public void ChageShow() => Node.Active = IsOffered;

    public void ShowAV() => StartVideoBonus.Watch(() => Node.LocalScale = Vector3.Zero);

    protected override void OnEnable() => CallEvery(firstDelay: 1, period: 1, ChageShow);

    protected override void OnDisable() => CancelCalls();
}
