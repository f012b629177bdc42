/*
 * Counts the hits on a slug by the cards it sat on: OnTaken pushes the current card, and the
 * length of _attachedCardStack picks the clip, the bubble to burst and whether the slug is done.
 * Before the last hit it flinches and calls Move, which hops to a free host or stays, and Arm
 * makes it ready again. The last hit goes on to the base OnTaken, which spends it. An undo pops
 * one card and puts the slug back there. After a landing the board stays held until Settle, Move
 * or the base OnTaken clears IsBusy.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A slug that takes several thrown cards to be rid of, and hops to another free card after each.</summary>
[CardEffect(AdditionalEffectID.Slug)]
public sealed class SlugAdditionalEffectContoller : TakingEffect
{
    /// <summary>The picture has a bubble for each hit that the slug can take.</summary>
    private const int Bubbles = 3;
    private const float FlinchTime = 0.3f;
    private const float HopDelay = 0.25f;
    private const float HopTime = 0.2f;

    /// <summary>The card that the slug sat on at each hit.</summary>
    private readonly List<CardTemplate> _attachedCardStack = [];

    private string _hitBurst = "";
    /// <summary>
    /// The row must not ask for more hits than Bubbles, since Build makes clips and bubbles for
    /// that many.
    /// </summary>
    private int _smittenMaxNum;

    public int _smittenNum => _attachedCardStack.Count;

    protected override ECardAnimationType TakingState => ECardAnimationType.Anti_debuff_Slug_remove;

    protected override float StartDelay => 0;

    protected override bool IsEnabledBeforeBattle => false;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_hitBurst, _smittenMaxNum) = (row.Text(1), row.Whole(2));
    }

    public override void ROperationCardFlop(bool isShow)
    {
        base.ROperationCardFlop(isShow);
        if (isShow && !IsTrigger)
            AudioManager.PlaySound("slug_show");
    }

    /// <summary>Takes one hit back, unless an item has removed the slug since.</summary>
    public override void ReStart()
    {
        if (!BattleCenter.CurBattling || IsGone)
            return;
        // Pop comes before Arm because Crawl reads the new count: after two hits an undo leaves 1,
        // so default2 plays. The context changes only if the slug hopped after that hit; it sits
        // still after the last one, or when no host was free.
        if (_attachedCardStack.Pop() is { } hitOn && hitOn != Card)
            AEManager.ChangeContext(this, hitOn);
        Arm();
        PopUp();
    }

    protected override void OnLoaded()
    {
        Crawl();
        PopUp();
    }

    protected override void EnterStart() => Crawl();

    protected override TakenCardUndo Launch(PokerTemplate taken) =>
        new SlugUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Through(taken, Card),
        };

    protected override void OnTaken()
    {
        // Pushed first so that _smittenNum includes this hit. With a maximum of 3, hit 1 plays
        // beiji01 and then default2, hit 2 plays beiji02 and then default3, and hit 3 splashes,
        // hides the picture and spends the slug.
        _attachedCardStack.Push(Card);
        if (_smittenNum >= _smittenMaxNum)
        {
            Splash(_smittenNum);
            Visual!.Active = false;
            base.OnTaken();
            return;
        }

        Play($"beiji0{_smittenNum}");
        Delay(FlinchTime, () => Splash(_smittenNum));
        Delay(FlinchTime, Crawl);
        // Move comes 0.55 s after the landing, and a hop adds 0.2 s to shrink and 0.2 s to grow.
        // IsBusy stays true all that time, from the tap on.
        Delay(FlinchTime + HopDelay, Move);
    }

    protected override void EnterBuffClear()
    {
        // Bursts the next whole bubble: after one hit that is Effect_02.
        Delay(delayTime, () => Splash(_smittenNum + 1));
        base.EnterBuffClear();
    }

    private static string AnchorOf(int hit) => $"Orgin/Effect_0{hit}";

    private void Crawl() => Play($"default{_smittenNum + 1}");

    private void Arm()
    {
        (IsEnable, IsTrigger) = (true, false);
        ChangeState(EffectState.Start);
    }

    private void Splash(int hit)
    {
        BoardEffects.Play(_hitBurst, Visual!.Child(AnchorOf(hit)).Position);
        AudioManager.PlaySound("bomb");
    }

    private Tween PopUp()
    {
        Node.LocalScale = Vector3.Zero;
        return Node.ScaleTo(1, HopTime).Eased(Ease.OutCubic).For(this);
    }

    private void Move()
    {
        if (BattleCenter.FieldOperation.GetFreeHosts() is [var next, ..])
            Node.ScaleTo(0, HopTime).Eased(Ease.OutCubic).For(this).OnComplete(() => HopTo(next));
        else
        {
            IsBusy = false;
            Arm();
        }
    }

    private void HopTo(PokerTemplate next)
    {
        // RestCard acts on Card, so it must run before ChangeContext gives the slug its next card.
        RestCard();
        AEManager.ChangeContext(this, next);
        PopUp().OnComplete(Settle);

        void Settle()
        {
            IsBusy = false;
            Arm();
            if (_smittenNum == 1)
                CheckGuid(null, (int)EGuideID.BiTiChongFirstHit);
        }
    }

    [Template("pkSlug", PrefabType.Item)]
    private static Node Build()
    {
        const string Body = "Orgin/BiTiChong";
        var hits = Enumerable.Range(1, Bubbles).ToList();
        // The bubbles for hits 1 to 3 stand at x 54, 32 and 10. The last hit has no flinch clip,
        // because OnTaken hides the picture instead.
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                0,
                [
                    Piece("Slime", "SlugSlime", 0, -64, 5),
                    Piece("BiTiChong", "Slug", 0, -62, 6, new(0.5f, 0)),
                    .. hits.Select(hit => Piece($"Effect_0{hit}", "SlugBubble", 76 - 22 * hit, 8, 7)),
                ]
            )
        ).With(
            new ClipPlayer([
                .. hits.Select(hit =>
                    WithBubblesFrom(hit, new Clip($"default{hit}", 1.6f, loop: true))
                        .ScaleX(Body, (0, 1), (0.8f, 1.05f), (1.6f, 1))
                        .ScaleY(Body, (0, 1), (0.8f, 0.95f), (1.6f, 1))
                ),
                .. hits.SkipLast(1)
                    .Select(hit =>
                        WithBubblesFrom(hit, new Clip($"beiji0{hit}", FlinchTime))
                            .ScaleX(Body, (0, 1), (0.08f, 1.3f), (0.2f, 0.88f), (FlinchTime, 1))
                            .ScaleY(Body, (0, 1), (0.08f, 0.55f), (0.2f, 1.15f), (FlinchTime, 1))
                    ),
            ])
        );

        Clip WithBubblesFrom(int first, Clip clip)
        {
            // Shows the bubbles from first on: default2 hides Effect_01 and keeps Effect_02 and
            // Effect_03.
            hits.ForEach(hit => clip.Active(AnchorOf(hit), (0, hit >= first)));
            return clip;
        }
    }

    [Template("EFF_Card_Slug_Hit", PrefabType.Effect)]
    private static Node BuildSplash() => Scatter("SlimeDrop", 12, size: (14, 30));
}

/// <summary>Takes back one hit on a slug.</summary>
public sealed class SlugUndo : TakenCardUndo;

/// <summary>A card is thrown at the slug.</summary>
[CardState(ECardAnimationType.Anti_debuff_Slug_remove)]
public sealed class CardFsm_Anti_debuff_Slug_remove : TakingCardState<SlugAdditionalEffectContoller>;
