/*
 * Runs a padlock that takes two cards from the recycle pile and blows open when their ranks make
 * its number. On a tap, TakingProp asks Accepts, Fill sets a slot at once, ShowFilling shows it
 * when the card arrives, and OnTaken either releases the board or starts the explosion. The left
 * slot fills first and 0 means empty, a rule that Accepts, Fill, Undo and the texts share. Undo
 * reverses one card, while TryBuffClear lets an item clear the lock for good.
 */
namespace Veltrane.Game.Battle;

/// <summary>A padlock that blows open for two cards of the recycle pile whose ranks add up to its number.</summary>
[SceneProp(ScenePropsType.ShuZiSuo)]
public sealed partial class SceneShuZiSuoController : TakingProp
{
    private const int LeastSum = 2;
    private const int GreatestSum = 25;
    private const float ClickTime = 0.5f;
    private const float FuseTime = 1.2f;
    private const float BombTime = 1.6f;

    /// <summary>An item has cleared the lock, and no undo brings it back.</summary>
    private bool _isCleared;

    public int Sum { get; private set; }

    /// <summary>The rank in the left slot; 0 while it is empty.</summary>
    public int LeftNum { get; private set; }

    public int RightNum { get; private set; }

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [(EGameEvet.DealFlopStart, DealFlopStart), (EGameEvet.BattlingUseSkillBuff, TryBuffClear)];

    private ClipPlayer MainAnimator => Visual!.Child("Orgin").Require<ClipPlayer>();

    private ClipPlayer SubAnimator => MainAnimator.Node.Child("Orgin").Require<ClipPlayer>();

    /// <summary>
    /// The first card needs a possible partner: with Sum 9, a 4 fits if 5 is a valid rank too, and
    /// after it only a 5 is taken. With both slots full nothing fits.
    /// </summary>
    public override bool Accepts(PokerTemplate card) =>
        Ranks.IsValid(card.PokerValue)
        && (LeftNum == 0 ? Ranks.IsValid(Sum - card.PokerValue) : RightNum == 0 && card.PokerValue == Sum - LeftNum);

    /// <summary>
    /// Looser than Accepts: the sum is not checked, and an empty pile passes too.
    /// </summary>
    public override bool IsClickInStageSimulator() =>
        !IsCovered
        && (
            BattleFieldRecycle.CurCard is not { } top
            || top.CurFsmState == ECardAnimationType.Idel && Ranks.IsValid(top.PokerValue)
        );

    /// <summary>Puts the lock back on the board and empties the slot that was filled last.</summary>
    public void Undo()
    {
        if (_isCleared)
            return;
        // Fill uses the right slot only after the left, so a rank on the right is the newer one
        // and goes first.
        if (RightNum > 0)
            RightNum = 0;
        else
            LeftNum = 0;
        Return();
        RefreshText();
        SubAnimator.Play(Idle);
    }

    protected override bool ReadParameters(string[] fields)
    {
        Sum = Rng.Range(LeastSum, GreatestSum + 1);
        return true;
    }

    protected override void OnLoaded(Node visual)
    {
        base.OnLoaded(visual);
        RefreshText();
        SubAnimator.Play(Idle);
    }

    protected override void OnBattleStart() => TryBuffClear(null, null);

    protected override void Refuse() => MainAnimator.Play(Shake);

    protected override PropTakeUndo Fill(PokerTemplate card)
    {
        if (LeftNum == 0)
            LeftNum = card.PokerValue;
        else
            RightNum = card.PokerValue;
        return new SceneShuZiSuoUndo(this) { CurFieldRecycleCard = card };
    }

    protected override void ShowFilling()
    {
        RefreshText();
        SubAnimator.PlayThen(RightNum == 0 ? LeftFilled : RightFilled, Idle);
    }

    protected override void OnTaken(PropTakeUndo record)
    {
        // An item may have cleared the lock while the card was flying, and then nothing is left to
        // blow open. EndAnimation must still run, for the board is held until it does.
        if (RightNum == 0 || _isCleared)
        {
            EndAnimation();
            return;
        }

        Show(Solved, "lock_bomb");
        // Times count from the start of Solved: Bomb begins at 0.5 s, its fuse ends at 1.7 s with
        // the shards, and the lock leaves at 2.1 s, when the clip is over.
        Steps()
            .At(ClickTime, () => Show(Bomb, "burn"))
            .At(ClickTime + FuseTime, Explode)
            .At(ClickTime + BombTime, Leave)
            .Then(EndAnimation);

        void Show(string clip, string sound)
        {
            SubAnimator.Play(clip);
            AudioManager.PlaySound(sound);
        }
    }

    private void Explode()
    {
        AudioManager.PlaySound("lock_crump");
        BoardEffects.Play(Shards, Node.Position);
    }

    private void RefreshText()
    {
        Show("JinPan", Sum);
        Show("YinPan_L", LeftNum);
        Show("YinPan_R", RightNum);

        void Show(string dial, int number) =>
            Visual!.FindDeep(dial)!.GetInChildren<WorldText>()!.Text = number > 0 ? $"{number}" : "";
    }

    /// <summary>Shakes when a draw buries a card that would have fitted.</summary>
    private void DealFlopStart(object? sender, EventArgs? args)
    {
        // The buried card is the last but one, so a pile of fewer than two cards never matches.
        if (IsEnable && !HasLeft && !IsCovered && BattleFieldRecycle.Cards is [.., var buried, _] && Accepts(buried))
            Refuse();
    }

    private void TryBuffClear(object? sender, EventArgs? args)
    {
        if (!BattleCenter.CurBattling || _isCleared)
            return;
        // This branch only marks a lock that has already left, so that Undo no longer returns it.
        // The other one also plays the shards and makes the lock leave.
        if (HasLeft && SkillManager.CheckOffsetBuff(CoveringPropsDebuff))
            _isCleared = true;
        else if (IsClearedByItem())
        {
            _isCleared = true;
            BoardEffects.Play(Shards, Node.Position);
            Leave();
        }
    }
}

/// <summary>Takes back one card of a number lock.</summary>
public sealed class SceneShuZiSuoUndo : PropTakeUndo
{
    public SceneShuZiSuoUndo(SceneShuZiSuoController context)
        : base(context) => Context = context;

    public SceneShuZiSuoController Context { get; }

    /// <summary>
    /// Called between the two flights of the returning card, so the number disappears as the card
    /// passes the lock.
    /// </summary>
    protected override void EmptySlots() => Context.Undo();
}
