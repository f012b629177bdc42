/*
 * Turns the counting of GatheringProp into a mermaid's rescue. Each potion before the last makes
 * her drink and then wait on; the last one starts Depart, which after a pause calls Pay and
 * SwimOff, and Vanish ends the exit. ComeBack reverses this for an undo, taking the coins out of
 * ScenePropsManager's MermaidCoin and restarting the weeping. Vanish has to restore her place,
 * angle and scale, since ComeBack does not touch them.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>Weeps until she has her potions, then pays coins and swims off. The level is won when she has gone.</summary>
[SceneProp(ScenePropsType.Mermaid)]
public sealed class MermaidController : GatheringProp, IScenePropsGameOver
{
    public static readonly Vector2 Size = new(2.2f, 2.2f);

    private const string Waiting = "EFF_UI_MeiRenYu_ZhengJiu_01";
    private const string Drinking = "EFF_UI_MeiRenYu_ZhengJiu_02";
    private const string Healed = "EFF_UI_MeiRenYu_ZhengJiu_03";
    private const float WeepInterval = 11;
    private const float HealingTime = 1.5f;
    private const float SecondsPerUnit = 0.25f;
    private const float LongestSwim = 2;
    private const float CoinFlightTime = 1;

    private int _coins;
    /// <summary>
    /// The pending repeat of the weeping. Depart must kill it, or the next sob would sound after
    /// she is healed.
    /// </summary>
    private Tween? _weeping;

    protected override Vector2? GuideHole => new(300, 300);

    private ClipPlayer MermaidAni => Visual!.Require<ClipPlayer>();

    /// <summary>
    /// Worked out at each use and cut to a whole number: 25 coins at a factor of 1.5 give 37. Pay
    /// and ComeBack cancel out as long as the factor is the same for both.
    /// </summary>
    private int Reward => (int)(_coins * LevelbetC.GetLetTypeValue(ELetType.Ewin));

    /// <summary>
    /// The count reaches 0 as the last potion lands, up to about 3.5 s before she is gone (1.5 s of
    /// healing, at most 2 s of swimming), so both tests are needed to let her finish.
    /// </summary>
    public bool IsOver() => collectNum == 0 && HasLeft;

    public override void ReadRow(ScenePropsData row)
    {
        base.ReadRow(row);
        _coins = row.Whole(1);
    }

    public override float FirstShow()
    {
        PlayIdelSound();
        return base.FirstShow();
    }

    protected override void OnLoaded(Node visual)
    {
        base.OnLoaded(visual);
        MermaidAni.Play(Waiting);
    }

    protected override void Receive()
    {
        AudioManager.PlaySound("cure_fly");
        MermaidAni.PlayThen(Drinking, Waiting);
    }

    protected override void Depart()
    {
        IsBusy = true;
        _weeping?.Kill();
        AudioManager.PlaySound("cure_fly");
        AudioManager.PlaySound("broken");
        BoardEffects.Play(BoardEffects.BigCollectBurst, GetPoint());
        MermaidAni.Play(Healed);
        SortOrder.SetSortOrderInPlayTween();
        Node.ScaleTo(1.5f, 0.7f).For(this);
        Delay(HealingTime, Pay);
        Delay(HealingTime, SwimOff);
    }

    protected override void ComeBack()
    {
        ScenePropsManager.Instance.MermaidCoin -= Reward;
        PlayIdelSound();
        MermaidAni.Play(Waiting);
        Return();
    }

    private void PlayIdelSound()
    {
        AudioManager.PlaySound("weep");
        // Each call books the next one 11 s later, so a single call from FirstShow or ComeBack
        // keeps her weeping until Depart.
        _weeping = Delay(WeepInterval, PlayIdelSound);
    }

    private void Pay()
    {
        AudioManager.PlaySound("Mermaid_laugh");
        OpenPanelMangr.OpenUIResMoveEffectPanel(
            commonRewardType.coin,
            CoinFlightTime,
            [Node.Position.XY().WithZ(), UIBattelPanel.GetCoinPosUIPos().WithZ()],
            PathShape.CatmullRom
        );
        ScenePropsManager.Instance.MermaidCoin += Reward;
    }

    private void SwimOff()
    {
        // She leaves by the nearer side. A viewport X of 1.02 or -0.02 lies 2% of the screen's
        // width beyond the edge.
        var goesRight = BirthManager.ScreenCenterPos.X < Node.Position.X;
        var exit = CameraManager.Instance.BattleCamera.ViewportToWorld(new(goesRight ? 1.02f : -0.02f, 0.5f, 0));
        // A distance of 6 units takes 1.5 s; from 8 units on, the time stays at 2 s.
        var seconds = Math.Min(Vector2.Distance(Node.Position.XY(), exit.XY()) * SecondsPerUnit, LongestSwim);
        Node.LocalAngles = new(0, goesRight ? 180 : 0, 0);

        // She is wider than the margin, and would otherwise vanish while half of her still shows.
        var beyond = goesRight ? Size.X / 2 : -Size.X / 2;
        Node.MoveXTo(exit.X + beyond, seconds).Eased(Ease.Linear).For(this).OnComplete(Vanish);
    }

    private void Vanish()
    {
        Leave();
        (Node.Position, Node.LocalAngles, Node.LocalScale) = (StagePos, Vector3.Zero, Vector3.One);
        SortOrder.ResetSortOrderInPlayTween();
        EndAnimation();
    }

    [Template("pkMermaid", PrefabType.Item)]
    private static Node Build()
    {
        const string body = "MeiRenYu";
        const string head = $"{body}/Head";
        var tears = new ParticleEmitter("Props/Tear")
        {
            Loop = true,
            Rate = 2.5f,
            Area = new(44, 2),
            Direction = (250, 290),
            Speed = (10, 30),
            Gravity = 160,
            Life = (0.6f, 0.8f),
            Size = (9, 13),
            SortOrder = 7,
        };
        // GatheringProp finds Point and the counter by name, and the clips address the parts by
        // path, so renaming a node here breaks those lookups.
        return new Node(
            "",
            Piece("Rock", "Props/MermaidRock", 0, -68, 0),
            Group(
                "Bottle",
                68,
                6,
                Piece("YaoPing_Kong", "Props/PotionEmpty", 0, 0, 1),
                Counter(0, -12, size: 40),
                Group("Point", 0, 20)
            ),
            Group(
                body,
                -36,
                0,
                Piece("Fin", "Props/MermaidFin", 60, -76, 3, new(0.47f, 0.05f)),
                Piece("Body", "Props/MermaidBody", 22, -4, 4),
                Group(
                    "Head",
                    0,
                    40,
                    Piece("Sad", "Props/MermaidSad", 0, 30, 5),
                    Piece("Glad", "Props/MermaidGlad", 0, 30, 5),
                    Group("Tears", 0, 10).With(tears)
                )
            )
        ).With(
            BoxOf(Size),
            new ClipPlayer(
                Mood(new Clip(Waiting, 2.8f, loop: true), isGlad: false, isFree: false).Sway(head, 7, -3),
                Mood(new Clip(Drinking, 0.8f), isGlad: true, isFree: false).Pulse("Bottle", 1.3f),
                Mood(new Clip(Healed, 0.6f, loop: true), isGlad: true, isFree: true).Sway(head, -6, 6).Sway(body, 6, 16)
            )
        );

        // Each mood sets all of these switches at time 0, so that nothing carries over from the
        // clip before. After an undo, for example, Waiting has to show the rock and the bottle
        // that Healed switched off.
        static Clip Mood(Clip clip, bool isGlad, bool isFree) =>
            clip.Active($"{head}/Glad", (0, isGlad))
                .Active($"{head}/Sad", (0, !isGlad))
                .Active($"{head}/Tears", (0, !isGlad))
                .Active("Rock", (0, !isFree))
                .Active("Bottle", (0, !isFree))
                .Turn(body, (0, 0))
                .Sway($"{body}/Fin", -70, isGlad ? -35 : -58);
    }
}
