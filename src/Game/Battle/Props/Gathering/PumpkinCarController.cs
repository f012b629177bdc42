/*
 * Collects pumpkins in a rabbit's cart, animates the rabbit and takes the prop off the board when
 * it departs or an item clears it. Receive and Depart both start with Catch, which marks the prop
 * busy; a catch ends after the hop, a departure through Vanish. AddBuff tests for the clearing
 * item at battle start, on the skill buff event and when the cart comes back. Once _isCleared is
 * set, nothing here resets it, so the cart takes no more pumpkins and ComeBack does nothing.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A rabbit with a cart, who makes off in a puff of smoke once the cart is full of pumpkins.</summary>
[SceneProp(ScenePropsType.Pumpkin)]
public sealed class PumpkinCarController : GatheringProp
{
    public static readonly Vector2 Size = new(2.3f, 1.7f);

    /// <summary>The size at which a pumpkin lands, and from which it grows in the cart.</summary>
    public const float LandingScale = 0.5f;

    private const string Template = "EFF_UI_TuZi";
    private const string Smoke = "EFF_UI_TuZi_Smoke";
    private const string Greet = "default1";
    private const string Wait = "default2";
    private const string Hop = "default3";
    private const string Escape = "default4";
    private const int Debuff = 180;
    private const float HeapTime = 0.15f;
    private const float HopTime = 0.8f;
    private const float EscapeTime = 1;
    private const float ClearingTime = 1.1f;

    /// <summary>
    /// The pending EndAnimation of the last catch, kept so that the next catch can cancel it.
    /// </summary>
    private Tween? _settling;
    private bool _isCleared;

    public override bool IsAccepting => base.IsAccepting && !_isCleared;

    protected override string VisualTemplate => Template;

    protected override Vector2? GuideHole => new(280, 280);

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.BattlingUseSkillBuff, TryBuffClear)];

    private ClipPlayer? PumpkinAni => Visual?.Require<ClipPlayer>();

    public override float FirstShow()
    {
        PumpkinAni?.PlayThen(Greet, Wait);
        return base.FirstShow();
    }

    public override void GetCanHide()
    {
        base.GetCanHide();
        PumpkinAni!.PlayThen(Hop, Wait);
    }

    protected override void ShowCount()
    {
        base.ShowCount();
        // Landed is 1 after the first pumpkin: the first piece grows to full size while the second
        // goes to 0. From 2 on both show.
        Heap("FirstPumpkin", Landed > 0);
        Heap("SecondPumpkin", Landed > 1);
    }

    protected override void OnBattleStart() => AddBuff();

    protected override void Receive()
    {
        Catch();
        _settling = Delay(HopTime, EndAnimation);
    }

    protected override void Depart()
    {
        Catch();
        PumpkinAni!.Play(Escape);
        Delay(0.1f, () => AudioManager.PlaySound("rabbit_ready_escape"));
        Delay(0.6f, () => AudioManager.PlaySound("rabbit_escape"));
        Delay(0.6f, () => BoardEffects.Play(Smoke, Node.Position));
        // Catch has killed any pending EndAnimation, so the one in Vanish, a second later, is what
        // ends the departure; the smoke at 0.6 comes while the cart is still driving off.
        Delay(EscapeTime, Vanish);
    }

    protected override void ComeBack()
    {
        if (_isCleared)
            return;
        // The wait clip puts position and scale back to 0 and 1, undoing the end pose of the
        // escape clip, which leaves the cart shifted and shrunk to nothing.
        PumpkinAni!.Play(Wait);
        Return();
        AddBuff();
    }

    private void Heap(string name, bool isThere)
    {
        var pumpkin = Visual!.FindDeep(name)!;
        // Starts growth at no less than the landing scale: a piece at 0 jumps to 0.5 and grows to
        // 1, while one already at 1 stays there, so repeated counts don't make it shrink first.
        if (isThere)
            pumpkin.LocalScale = Vector3.Max(pumpkin.LocalScale, new(LandingScale));
        pumpkin.ScaleTo(isThere ? 1 : 0, HeapTime).For(this);
    }

    private void Catch()
    {
        // Without this, a second pumpkin caught 0.5 into the hop would have the first catch's
        // timer end the animation 0.3 later.
        _settling?.Kill();
        IsBusy = true;
        AudioManager.PlaySound("carrot_enter_the_cage");
    }

    private void Vanish()
    {
        Leave();
        EndAnimation();
    }

    private void TryBuffClear(object? sender, EventArgs? args) => AddBuff();

    private void AddBuff()
    {
        if (BattleCenter.CurBattling && IsEnable && collectNum > 0 && !_isCleared && IsClearedByItem(Debuff))
            CardClear();
    }

    private void CardClear()
    {
        // Set before the delays, so that another skill buff event during the 1.1 wait can't start
        // a second clearing.
        _isCleared = IsBusy = true;
        Delay(ClearingTime, () => BoardEffects.Play(Smoke, Node.Position));
        Delay(ClearingTime, Vanish);
    }

    [Template(Template, PrefabType.Item)]
    private static Node Build()
    {
        const string rabbit = "Orgin/TuZi";
        Vector2 root = new(0.5f, 0);
        return new Node(
            "",
            Piece("Lawn", "Props/CartLawn", 0, -66, 0),
            Group(
                "Orgin",
                0,
                0,
                Piece("Cart", "Props/Cart", 42, -20, 2),
                Piece("FirstPumpkin", "Props/Pumpkin", 30, 44, 1),
                Piece("SecondPumpkin", "Props/Pumpkin", 78, 38, 0),
                Group("Point", 52, 30),
                Counter(50, -8, size: 40),
                Group(
                    "TuZi",
                    -70,
                    0,
                    Piece("LeftEar", "Props/RabbitEar", -14, 34, 3, root),
                    Piece("RightEar", "Props/RabbitEar", 14, 34, 3, root),
                    Piece("Body", "Props/Rabbit", 0, -12, 4)
                )
            )
        ).With(
            BoxOf(Size),
            new ClipPlayer(
                Ears(new Clip(Wait, 2.2f, loop: true), 8)
                    .X("Orgin", (0, 0))
                    .Scale("Orgin", (0, 1))
                    .Scale("Lawn", (0, 1)),
                Ears(new Clip(Greet, 0.6f), 30),
                Ears(new Clip(Hop, HopTime), 24)
                    .Y(rabbit, (0, 0), (0.2f, 0.25f), (0.4f, 0), (0.6f, 0.18f), (HopTime, 0)),
                Ears(new Clip(Escape, EscapeTime), 40)
                    .X("Orgin", (0, 0), (0.55f, 0.3f), (EscapeTime, -2.6f, Ease.InQuad))
                    .Scale("Orgin", (0, 1), (0.7f, 1), (EscapeTime, 0))
                    .Scale("Lawn", (0, 1), (0.6f, 1), (0.9f, 0))
            )
        );

        // Mirrors the ears: a reach of 30 swings the left one between 8 and 38 and the right one
        // between -8 and -38.
        static Clip Ears(Clip clip, float reach) =>
            clip.Sway($"{rabbit}/LeftEar", 8, 8 + reach).Sway($"{rabbit}/RightEar", -8, -8 - reach);
    }

    [Template(Smoke, PrefabType.Effect)]
    private static Node BuildSmoke() =>
        new Node().With(
            new ParticleEmitter("Props/SmokePuff")
            {
                Burst = 16,
                Area = new(190, 110),
                Speed = (30, 130),
                Drag = 2,
                Life = (0.5f, 0.9f),
                Size = (50, 100),
            }
        );
}
