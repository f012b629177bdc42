/*
 * Plays the entrance of the result panel and its victory sound. Present hides everything and locks
 * the buttons. A win then runs one sequence: the arch and title grow, the newly won stars land,
 * the arch rises and the coin block opens. A loss goes straight to the coin block. Both hand over
 * to StartAddCoin, which unlocks the buttons, and OnUpdate plays the sound once a win is settled.
 */
namespace Veltrane.Game.Battle;

// The entrance: after a win the stars land one by one in mid-screen, then rise to make room for the coins.
public sealed partial class pkUIBattleResultPanel
{
    private const float GrowSeconds = 0.7f;
    private const float LandSeconds = 0.25f;
    private const float RiseSeconds = 0.4f;
    private const float FadeSeconds = 0.16f;
    private const float FallingScale = 6;
    private const float CloseUpScale = 1.6f;
    private const float RisenY = 300;

    private readonly HeldSound ShengliSound = new("effect_subscrib_success", isLoop: true);
    private Sequence? presentation;

    /// <summary>The victory tune stands in for the music, and so it rests during a video.</summary>
    protected override void OnUpdate()
    {
        // Asked anew at each update, so the sound also ends when the panel closes or the music is
        // switched off.
        if (IsSettled && starNUm > 0 && !isClose && AudioManager.IsMusicOn && !AdsLogic.IsBusy)
            ShengliSound.Play();
        else
            ShengliSound.Stop();
    }

    private void Present()
    {
        AudioManager._inst?.StopBGAudio();
        backdrop.Color = Palette.Backdrop.WithAlpha(0);
        backdrop.FadeTo(Palette.Backdrop.A, RiseSeconds);
        m_StarNode.AnchoredPosition = Vector2.Zero;
        // At scale zero nothing shows before its own step. A loss never scales the stars and the
        // title up again, so they stay hidden.
        m_StarNode.LocalScale = m_Title.LocalScale = m_pkUICommonGaModel.LocalScale = Vector3.Zero;

        buttons.Interactable = false;
        if (IsWin)
            ShowWinTween();
        else
            ShowFailTween();
    }

    private void ShowWinTween()
    {
        var banner = m_Title.Require<CanvasGroup>();
        banner.Alpha = 1;
        starArch.LocalScale = new Vector3(CloseUpScale);
        presentation = Tween
            .Sequence()
            .Then(m_StarNode.ScaleTo(1, GrowSeconds).Eased(Ease.OutBack))
            .With(m_Title.ScaleTo(1, GrowSeconds).Eased(Ease.OutBack).After(0.05f));

        // Stars won earlier are lit from the start and only new ones fall. With lastStar 1 and
        // starNUm 3, the first is lit and the other two land; with 3 and 2, all three are lit and
        // none falls.
        for (var i = 0; i < m_StarList.Count; i++)
        {
            m_StarList[i].Reset(isLit: i < lastStar);
            if (i >= lastStar && i < starNUm)
                m_StarList[i].AddLanding(presentation, sound: $"effect_ui_star{i + 1}");
        }

        // The coin block opens after 0.16 seconds, as the title has faded, while the arch still
        // has 0.24 seconds to rise. The counting waits for the arch.
        presentation
            .Wait(0.1f)
            .Then(m_StarNode.MoveAnchoredTo(new Vector2(0, RisenY), RiseSeconds))
            .With(starArch.ScaleTo(1, RiseSeconds))
            .With(banner.FadeTo(0, FadeSeconds))
            .With(Tween.Delay(FadeSeconds, () => ShowCoinBlock(() => InstallTip.Active = IsWin)))
            .Then(StartAddCoin);
    }

    private void ShowFailTween()
    {
        ShowCoinBlock(shown: null);
        StartAddCoin();
    }

    private void ShowCoinBlock(Action? shown)
    {
        this.openPanel(Node, shown);
        // The animation takes its first pose in the next step; the block must not flash in before that.
        m_pkUICommonGaModel.Children[0].Require<CanvasGroup>().Alpha = 0;
        m_pkUICommonGaModel.LocalScale = Vector3.One;
    }

    private void ShowShengli()
    {
        // Set even while the panel is closing, when only the effect is left out.
        IsSettled = true;
        if (!isClose)
            Node.PlayEffect("EFF_UI_PaiJu_ShengLi");
    }

    /// <summary>A star's socket: the golden star that falls into it, and the halo that then lights up.</summary>
    private sealed record StarEntry(Node Socket, Image Lit, Image Halo)
    {
        /// <summary>
        /// The socket shrinks to 0.84, swells to 1.06 and settles at 1, so it seems to give under
        /// the star.
        /// </summary>
        private static readonly Curve Thud = new((0, 1), (0.3f, 0.84f), (0.7f, 1.06f), (1, 1));

        public void Reset(bool isLit)
        {
            Socket.LocalScale = Vector3.One;
            // An unlit star waits transparent at six times its size, from which AddLanding shrinks
            // it into the socket.
            Lit.Node.LocalScale = new Vector3(isLit ? 1 : FallingScale);
            Lit.Color = Lit.Color.WithAlpha(isLit ? 1 : 0);
            Halo.Color = Halo.Color.WithAlpha(isLit ? 1 : 0);
        }

        /// <summary>
        /// The halo starts 0.16 seconds into the fall and so is fully lit 0.16 seconds after the
        /// star has landed.
        /// </summary>
        public void AddLanding(Sequence sequence, string sound) =>
            sequence
                .Then(Lit.FadeTo(1, LandSeconds).Eased(Ease.Linear))
                .With(Lit.Node.ScaleTo(1, LandSeconds).Eased(Ease.Linear).OnComplete(() => Land(sound)))
                .With(Halo.FadeTo(1, LandSeconds).Eased(Ease.Linear).After(FadeSeconds));

        private void Land(string sound)
        {
            AudioManager.PlaySound(sound);
            Lit.Node.PlayEffect("EFF_JieSuanTanChuang_StarNode");
            Tween.Progress(0.3f, t => Socket.Scaled(Thud.At(t)), Socket).Eased(Ease.Linear);
        }
    }
}
