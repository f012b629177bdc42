/*
 * Turns the dice booster's count into a die that times the card's hits. The card hands over its
 * count through InitNumber, which starts the roll; the state machine then alternates between
 * Skilling and Hop while CurNumber is above zero. Each hop makes its hit partway through and
 * reports its end on exit, where the card lowers its own TriggerCount and writes it back through
 * SetNumber, so the two counts meet again after every hop.
 */
namespace Veltrane.Game.Battle;

/// <summary>The triggers of a counter's own machine.</summary>
public enum SkillChildTriggerType
{
    Enter = 0,
    Exit = 1,
    Trigger = 2,
}

/// <summary>The die of the dice booster. It rolls, shows its pips, and then hops once for each of them.</summary>
public sealed class SkillNumberShaizi : SkillNumberBase
{
    public const string TemplateName = "pkSkillDie";

    private const string Die = "New Sprite";
    private const string Count = "New Sprite02";
    private const int Sides = 6;
    private const float RollTime = 1;

    /// <summary>
    /// The tumble value falls from 9 to 0 by RollTime, which lands the die on its result before the
    /// figure grows in. With a result of 4, ShowSide starts at side (3 + 9) % 6 + 1 = 1 and stops
    /// at side 4.
    /// </summary>
    private static readonly Clip Roll = new Clip("Roll", RollTime + 0.3f)
        .Turn(Die, (0, 720), (RollTime, 0, Ease.OutQuad))
        .Y(
            Die,
            (0, 0),
            (0.25f, 1.3f, Ease.OutQuad),
            (0.55f, 0, Ease.InQuad),
            (0.75f, 0.4f, Ease.OutQuad),
            (RollTime, 0, Ease.InQuad)
        )
        .Track(Die, (die, tumble) => die.GetInParents<SkillNumberShaizi>()?.ShowSide(tumble), (0, 9), (RollTime, 0))
        .Scale(Count, (0, 0), (RollTime, 0), (RollTime + 0.25f, 1, Ease.OutBack));

    private static readonly Clip Hop = new Clip("Hop", SkillMachine.HitInterval)
        .Scale(Die, (0, 1), (0.15f, 0.88f), (0.28f, 1.2f), (0.5f, 1))
        .Event(0.25f, node => node.Get<SkillNumberShaizi>()?.TriggerHit());

    /// <summary>
    /// Kept apart from CurNumber, which falls with each hop, and held within 1 to 6 so that
    /// ShowSide names a side of the die.
    /// </summary>
    private int _result = 1;

    public override void InitNumber(int number, SkillTemplate skillTemplate)
    {
        _result = Math.Clamp(number, 1, Sides);
        base.InitNumber(number, skillTemplate);
        ChangeTrigger(SkillChildTriggerType.Enter);
        AudioManager.PlaySound("skillDiceRoll");
    }

    public override void SetNumber(int number)
    {
        base.SetNumber(number);
        // At 0 or below no sprite is chosen, so the last figure stays.
        if (number is >= 1 and <= Sides)
            Show(Count, $"result_ad{number}");
    }

    /// <summary>
    /// Lowers only the die's number; the card's TriggerCount, which its TriggerHit checks, waits
    /// for the end of the hop.
    /// </summary>
    public void TriggerHit()
    {
        CurSkillTemplate?.TriggerHit();
        SetNumber(CurNumber - 1);
    }

    /// <summary>The last hit ends the skill, which takes the die away with its card.</summary>
    public override void TriggerFinish() => CurSkillTemplate?.SkillTriggerFinish();

    public void ChangeTrigger(SkillChildTriggerType type) => Node.Require<Animator>().Fire($"{type}");

    [Template(TemplateName, PrefabType.Item)]
    private static Node Build()
    {
        var machine = new StateMachine("Die");
        machine.Add("Waiting").To("Roll", When.Fired(nameof(SkillChildTriggerType.Enter)));
        machine.Add("Roll", Roll).Then("Skilling");
        machine
            .Add("Skilling", new SkillFsm_ChildSkilling())
            .To("Hop", When.Fired(nameof(SkillChildTriggerType.Trigger)));
        machine.Add("Hop", Hop, new SkillFsm_ChildTrigger()).Then("Skilling");
        return new Node(
            "",
            SkillArt.Rays(sortOrder: 0),
            new Node(Die).With(new SpriteRenderer("ShaiZi/result_1", 1)),
            new Node(Count) { LocalPosition = new(0.85f, -0.7f, 0) }.With(new SpriteRenderer("ShaiZi/result_ad1", 2))
        ).With(new Animator(machine), new SkillNumberShaizi());
    }

    /// <param name="tumble">How many sides are still to pass before the result.</param>
    private void ShowSide(float tumble) => Show(Die, $"result_{(_result - 1 + (int)tumble) % Sides + 1}");

    private void Show(string part, string sprite) =>
        Node.Child(part).Require<SpriteRenderer>().Sprite = Sprite.Named($"ShaiZi/{sprite}");

    /// <summary>Between two hops.</summary>
    private sealed class SkillFsm_ChildSkilling : StateBehaviour
    {
        /// <summary>
        /// Runs after the roll and after each hop. At zero nothing fires and the die rests here,
        /// which is also how setting the card's TriggerCount to 0 stops it.
        /// </summary>
        public override void OnEnter(Animator animator, State state)
        {
            if (animator.Node.Get<SkillNumberShaizi>() is { CurNumber: > 0 } die)
                die.ChangeTrigger(SkillChildTriggerType.Trigger);
        }
    }

    /// <summary>One hop, whose clip makes the hit.</summary>
    private sealed class SkillFsm_ChildTrigger : StateBehaviour
    {
        public override void OnExit(Animator animator, State state) =>
            animator.Node.Require<SkillNumberShaizi>().TriggerFinish();
    }
}
