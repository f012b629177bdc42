/*
 * Counts moves and, at each multiple of _initHealthNum, puts ice on random cards that can take it.
 * Every attack pushes its batch of ice onto _frozenCardStack, and undoing the move that caused it
 * pops the same batch. The label is worked out from the count alone, so it needs no undo of its
 * own.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A snowman who freezes other open cards every few moves, until his own card is merged.</summary>
[CardEffect(AdditionalEffectID.Snowman)]
public sealed class SnowmanAdditionalEffectContoller : VisibleEffect
{
    private const string Appear = "Appear";
    private const string Waiting = "Idle";
    private const string Attack = "Attack";
    private const string End = "End";
    private const string Flurry = "EFF_Card_Snowman_Flurry";

    /// <summary>The ice that each attack made, the last attack last.</summary>
    private readonly List<List<AdditionalEffectContollerBasic>> _frozenCardStack = [];

    /// <summary>The moves from one attack to the next.</summary>
    private int _initHealthNum;
    /// <summary>
    /// An upper limit: an attack that finds fewer free cards makes a smaller batch.
    /// </summary>
    private int _cardsPerAttack;

    /// <summary>The moves counted. Undoing a move that came before his start takes it below 0.</summary>
    private int _healthNum;

    /// <summary>
    /// A move counts up before asking this, and an undo asks before counting down, so both meet the
    /// same number. With 3 moves between attacks, the move from 2 to 3 attacks, and its undo
    /// withdraws the ice at 3 and then returns to 2.
    /// </summary>
    private bool IsAttackDue => _healthNum % _initHealthNum == 0;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_initHealthNum, _cardsPerAttack) = (row.Whole(1), row.Whole(2));
    }

    protected override void OnLoaded()
    {
        RefreshStepNumText();
        Play(Appear, then: Waiting);
    }

    public override void ReStart()
    {
        base.ReStart();
        if (!IsTrigger)
            Play(Appear, then: Waiting);
    }

    protected override void OnMove()
    {
        _healthNum++;
        RefreshStepNumText();
        if (IsAttackDue)
            CreateFrozenCard();
    }

    protected override void OnMoveUndone()
    {
        // Ice that an item has cleared is no longer on its card, and what lay beneath it must stay.
        if (IsAttackDue)
            _frozenCardStack.Pop()?.ForEach(ice => ice.AEManager.Withdraw(ice));
        _healthNum--;
        RefreshStepNumText();
    }

    /// <summary>
    /// The stack is left alone here, so ice already laid on other cards outlasts the snowman.
    /// </summary>
    protected override void EnterInvalidation()
    {
        DetachVisual();
        Crumble();
    }

    protected override void EnterBuffClear()
    {
        Delay(delayTime, Crumble);
        base.EnterBuffClear();
    }

    /// <summary>
    /// With an interval of 3, counts 0, 1 and 2 show 3, 2 and 1, and 3 shows 3 again. The remainder
    /// keeps its sign, so a count of -1 shows 4.
    /// </summary>
    private void RefreshStepNumText() => ShowNumber(_initHealthNum - _healthNum % _initHealthNum);

    private void CreateFrozenCard()
    {
        var candidates = BattleCenter.FieldOperation.GetFreeHosts();
        List<AdditionalEffectContollerBasic> batch = [];
        if (candidates.Count > 0)
            Play(Attack, then: Waiting);
        while (batch.Count < _cardsPerAttack && candidates.Count > 0)
        {
            var card = Rng.Pick(candidates);
            // A card leaves the list once picked, so none is hit twice, and 2 free cards end an
            // attack of 3 early.
            candidates.Remove(card);
            card.Effects.CreateAdditionEffect(AdditionalEffectID.FrozenCard);
            // Must be read straight after the ice is created, while that ice is the card's current
            // effect.
            batch.Add(card.CurEffect!);
            BoardEffects.Play(Flurry, card.Node.Position);
        }
        // Pushed even when empty. Otherwise undoing an attack that found no card would withdraw
        // the ice of an earlier one.
        _frozenCardStack.Push(batch);
    }

    private void Crumble()
    {
        Play(End);
        Burst(Flurry);
        AudioManager.PlaySound("frozen_card_break");
    }

    /// <summary>
    /// Attack begins and ends with the head at -4 and the arm at 0, where the Waiting loop starts,
    /// so the change between them does not jerk.
    /// </summary>
    [Template("pkSnowman", PrefabType.Item)]
    private static Node Build()
    {
        const string Head = "Orgin/Head";
        const string Arm = "Orgin/Arm";
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                -84,
                Piece("Arm", "SnowmanArm", 26, 38, 5, new(0.1f, 0.1f)),
                Piece("Body", "SnowmanBody", -6, 0, 6, new(0.5f, 0)),
                Piece("Head", "SnowmanHead", 0, 48, 7, new(0.5f, 0)),
                Counter(0, 25, size: 30)
            )
        ).With(
            new ClipPlayer(
                new Clip(Waiting, 2, loop: true).Sway(Head, -4, 4).Sway(Arm, 0, -12),
                new Clip(Appear, 0.35f).PopIn("Orgin"),
                new Clip(Attack, 1)
                    .Scale("Orgin", (0, 1), (0.15f, 1.22f), (0.7f, 1.15f), (1, 1))
                    .Turn(Head, (0, -4), (0.15f, 14), (0.4f, -12), (1, -4))
                    .Turn(Arm, (0, 0), (0.12f, -50), (0.3f, 45), (0.5f, -30), (0.7f, 30), (1, 0)),
                new Clip(End, 0.4f).PopOut("Orgin")
            )
        );
    }

    [Template(Flurry, PrefabType.Effect)]
    private static Node BuildFlurry() => Scatter("Snowflake", 16, size: (16, 36));
}
