/*
 * Counts a bomb down as merges and draws start while it is idle, and ends the level when none are
 * left. OnMove and OnMoveUndone keep m_SurplusStep, and Detonate plays the explosion before it
 * ends the battle or opens the panel. A tap takes the other path: Launch plans both flights in a
 * StepBombUndo, OnTaken lets the bomb's card fall, and EnterInvalidation spends the effect and
 * takes the card off the field. The undo flies both cards back, returns the bomb's card to the
 * field and then restarts the effect.
 */
using Veltrane.Game.Progression.Achievements;
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>
/// A bomb that ends the level when its moves run out. A fitting tap throws the recycle card at it, and both cards leave
/// play.
/// </summary>
[CardEffect(AdditionalEffectID.StepsBomb)]
public sealed class StepBombAdditionalEffectContoller : TakingEffect
{
    private const string Appear = "EFF_UI_BuShuZhaDan_00_ChuXian";
    private const string Smoulder = "EFF_UI_BuShuZhaDan_01_DaiJi";
    private const string Tick = "EFF_UI_BuShuZhaDan_02_JiShi";
    private const string Explode = "EFF_UI_BuShuZhaDan_03_BaoZha";
    private const string Fizzle = "EFF_UI_BuShuZhaDan_04_ShiBai";
    private const string Blast = "EFF_Card_StepBomb_Blast";
    private const string Smoke = "EFF_Card_StepBomb_Smoke";

    /// <summary>
    /// Also the key at which Tick swells the bomb most, so the digits change at the peak.
    /// </summary>
    private const float NumberLag = 0.43f;
    private const float LastFuse = 1.5f;
    private const float SwellTime = 0.5f;
    private const float PanelDelay = 0.6f;
    private const float FizzleDelay = 0.3f;
    private const float ClearedStay = 1.2f;

    private const float KnockDistance = 1.5f;
    private const float KnockAngle = 30;
    private const float FallAngle = 80;
    private const float FallFloor = -10;
    private const float FallSpin = 120;

    private StepBombUndo? _stepBombUndo;
    private bool _isKnockedLeft;

    public int m_SurplusStep { get; private set; }

    protected override ECardAnimationType TakingState => ECardAnimationType.TriggerStepBomb;

    protected override float StartDelay => 0;

    protected override bool IsEnabledBeforeBattle => false;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        m_SurplusStep = row.Whole(1);
    }

    /// <summary>
    /// Leaves m_SurplusStep alone, so a bomb defused with 2 moves left comes back with 2. Appear
    /// restores the spark and the size that Fizzle shrank to 0.
    /// </summary>
    public override void ReStart()
    {
        base.ReStart();
        Play(Appear, then: Smoulder);
    }

    protected override void OnLoaded()
    {
        RefreshStepNumText();
        Play(Appear, then: Smoulder);
    }

    protected override void OnMove()
    {
        m_SurplusStep--;
        AudioManager.PlaySound("lead burning");
        Play(Tick, then: Smoulder);
        Delay(NumberLag, RefreshStepNumText);
        if (m_SurplusStep < 1)
            Detonate();
    }

    protected override void OnMoveUndone()
    {
        m_SurplusStep++;
        Delay(NumberLag, RefreshStepNumText);
    }

    protected override TakenCardUndo Launch(PokerTemplate taken)
    {
        Play(Fizzle);
        Burst(Smoke);
        AudioManager.PlaySound("effect_card_boomremove");
        // Must be set before PlanFall, which reads it for direction and spin. Equal X counts as
        // left.
        _isKnockedLeft = taken.Node.Position.X <= Card.Node.Position.X;
        return _stepBombUndo = new StepBombUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Through(taken, Card),
            CurStepBombCard = Card,
            Fall = PlanFall(),
        };
    }

    /// <summary>
    /// Leaves out the base call, so the board stays held and the effect unspent until the fall has
    /// ended and EnterInvalidation sees to both.
    /// </summary>
    protected override void OnTaken() => _stepBombUndo!.Fall.Fly(() => ChangeState(EffectState.Invalidation));

    /// <summary>
    /// LeaveField goes last because it checks for the end of the game; by then the effect is spent
    /// and the board free.
    /// </summary>
    protected override void EnterInvalidation()
    {
        Spend();
        IsBusy = false;
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement18, 1);
        RestCard();
        LeaveField();
    }

    protected override void EnterBuffClear()
    {
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement18, 1);
        Delay(delayTime, () => AudioManager.PlaySound("effect_card_boomremove"));
        Delay(delayTime + FizzleDelay, () => Play(Fizzle));
        Delay(delayTime + FizzleDelay, () => Burst(Smoke));
        // Counted from delayTime, Fizzle starts at 0.3 s and lasts 0.8 s, so it is over at 1.1 s,
        // just before the removal at 1.2 s.
        RemoveAfter(delayTime + ClearedStay);
    }

    private void RefreshStepNumText() => ShowNumber(Math.Max(m_SurplusStep, 0));

    /// <summary>A hop to one side, and a steep drop off the screen.</summary>
    private CardFlight PlanFall()
    {
        var settings = CardTweenConfig.Instance.CardStepBombConfig;
        var peak = Card.Node.Position + Toward(KnockAngle) * KnockDistance;
        var drop = MathF.Abs(peak.Y - FallFloor);
        // Path length over speed: the hop of 1.5 plus the drop. For a bomb at Y 2 the peak is 0.75
        // higher, at 2.75, so the drop is 12.75 and the path 14.25. As the fall slants at 80
        // degrees, it ends near -9.8, slightly above FallFloor.
        var time = (drop + KnockDistance) / settings.FlyDownSpeed;
        return new(Card, [peak, peak + Toward(-FallAngle) * drop], time, settings.Falling)
        {
            Spin = _isKnockedLeft ? FallSpin : -FallSpin,
        };

        Vector3 Toward(float rise) => Geometry.Direction(_isKnockedLeft ? 180 - rise : rise).WithZ();
    }

    private void Detonate()
    {
        // CountMove ignores moves outside Idle, so leaving Idle first keeps a further move from
        // setting off a second explosion.
        ChangeState(EffectState.Pause);
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.StepBombOver);
        // Explode starts at 1.5 s, the blast comes at 2 s as the swell reaches 1.8, the picture
        // has shrunk away at 2.05 s, and the end follows at 2.1 s.
        Delay(LastFuse, () => Play(Explode));
        Delay(LastFuse + SwellTime, Boom);

        Delay(LastFuse + PanelDelay, Simulation.IsEnable ? BattleCenter.EndAsWon : AnnounceEnd);

        void Boom()
        {
            Burst(Blast);
            AudioManager.PlaySound("step_bomb_boom");
        }
    }

    /// <summary>
    /// Asks again every 0.6 s for as long as the check holds. The battle may be over by then, and
    /// in that case no panel opens.
    /// </summary>
    private void AnnounceEnd()
    {
        // The same move may have sent a tortoise home, and that wins.
        if (ScenePropsManager.Instance.CheckAllScenePropsAni())
            Delay(PanelDelay, AnnounceEnd);
        else if (BattleCenter.CurBattling)
            OpenPanelMangr.OpenUIStepBombOverPanel();
    }

    [Template("pkStepBomb", PrefabType.Item)]
    private static Node Build()
    {
        const string Body = "Orgin/BuShuZhaDan";
        const string Spark = $"{Body}/Spark";
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                -32,
                Group(
                    "BuShuZhaDan",
                    0,
                    0,
                    Piece("Shell", "StepBomb", 8, 8, 6),
                    Piece("Spark", "FuseSpark", 56, 36, 7),
                    Counter(0, -10, size: 36)
                )
            )
        ).With(
            new ClipPlayer(
                new Clip(Smoulder, 0.9f, loop: true)
                    .Pulse(Body, 1.03f)
                    .Turn(Spark, (0, 0), (0.9f, 180, Ease.Linear))
                    .Scale(Spark, (0, 1), (0.2f, 0.7f), (0.45f, 1.15f), (0.7f, 0.75f), (0.9f, 1)),
                new Clip(Appear, AppearTime).PopIn("Orgin").Scale(Spark, (0, 1)),
                new Clip(Tick, 0.7f)
                    .Scale(Body, (0, 1), (NumberLag, 1.22f), (0.7f, 1))
                    .Turn(Body, (0, 0), (0.15f, 8), (0.3f, -8), (0.5f, 4), (0.7f, 0)),
                new Clip(Explode, SwellTime + 0.05f)
                    .Scale("Orgin", (0, 1), (0.15f, 1.3f), (0.25f, 1.15f), (SwellTime, 1.8f), (SwellTime + 0.05f, 0))
                    .Turn(Body, (0, 0), (0.1f, 12), (0.2f, -12), (0.3f, 12), (0.4f, -12), (SwellTime, 0)),
                new Clip(Fizzle, 0.8f)
                    .Scale(Spark, (0, 1), (0.15f, 0))
                    .Scale("Orgin", (0, 1), (0.45f, 1), (0.55f, 1.12f), (0.8f, 0))
            )
        );
    }

    [Template(Smoke, PrefabType.Effect)]
    private static Node BuildSmoke() => new Node().With(Puffs(6, speed: 90, size: 44));

    [Template(Blast, PrefabType.Effect)]
    private static Node BuildBlast() =>
        new Node().With(
            Puffs(16, speed: 520, size: 120),
            new ParticleEmitter("Effects/FuseSpark")
            {
                Burst = 14,
                Speed = (100, 700),
                Drag = 3,
                Size = (70, 170),
                Spin = (-200, 200),
                SortOrder = 1,
            }
        );

    /// <summary>
    /// Speed ranges from a third of the given value and size from half: for the smoke, 30 to 90 and
    /// 22 to 44.
    /// </summary>
    private static ParticleEmitter Puffs(int count, float speed, float size) =>
        new("Effects/BombSmoke")
        {
            Burst = count,
            Speed = (speed / 3, speed),
            Drag = 3,
            Gravity = -120,
            Size = (size / 2, size),
            Angle = (-30, 30),
        };
}

/// <summary>Takes back a defuse: the bomb's card and the thrown one fly back together.</summary>
public sealed class StepBombUndo : LeftWithCardUndo
{
    public required CardTemplate CurStepBombCard { get; init; }

    public required CardFlight Fall { get; init; }

    /// <summary>
    /// The longer flight decides, so that Land finds both cards arrived: flights of 0.5 s and 1.2 s
    /// land after 1.2 s.
    /// </summary>
    protected override float ReturnTime => Math.Max(Flight.Duration, Fall.Duration);

    protected override void SceondStep()
    {
        Fall.FlyBack();
        base.SceondStep();
    }

    protected override void Land()
    {
        // The bomb's card must be back on the field before base.Land, which restarts the effect on
        // it.
        Fall.Settle();
        ReturnToField(CurStepBombCard);
        base.Land();
    }
}

/// <summary>The step bomb is defused.</summary>
[CardState(ECardAnimationType.TriggerStepBomb)]
public sealed class CardFsm_TriggerStepBomb : TakingCardState<StepBombAdditionalEffectContoller>;
