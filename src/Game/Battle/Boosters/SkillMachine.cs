namespace Veltrane.Game.Battle;

/// <summary>The triggers of a skill card's machine.</summary>
public enum ESkillFsmState
{
    SkillIdle = 0,
    Ready = 1,
    SkillTrigger = 2,
    SkillEnter = 3,
}

/// <summary>The course of a skill. After the flight to the middle, the row's <c>skillState</c> chooses who times the hits.</summary>
internal static class SkillMachine
{
    public const string StateParameter = "SkillState";
    public const float HitInterval = 0.6f;

    /// <summary>The card itself hits.</summary>
    private const int ByCard = 1;

    /// <summary>The row's object appears, and the card hits in its rhythm.</summary>
    private const int WithObject = 2;

    /// <summary>The row's object is a counter, and makes the hits.</summary>
    private const int ByCounter = 3;

    private const float ShowTime = 0.85f;

    private static readonly Clip Hit = new Clip("Hit", HitInterval).Event(
        HitInterval / 2,
        node => node.GetInParents<SkillTemplate>()?.TriggerHit()
    );

    public static StateMachine Build()
    {
        var machine = new StateMachine("Skill");
        machine.Add("Idle", new SkillFsm_Idle()).To("Fly", Fired(ESkillFsmState.Ready));
        machine
            .Add("Fly", new SkillFsm_Fly())
            .Lasting(ShowTime)
            .Then("SkillingNoAction", When.Is(StateParameter, ByCard))
            .Then("Begin", When.Is(StateParameter, WithObject))
            .Then("Prefab", When.Is(StateParameter, ByCounter));
        machine.Add("SkillingNoAction", new SkillFsm_SkillingNoAction());
        machine.Add("Prefab", new SkillFsm_Prefab());
        machine.Add("Begin", new SkillFsm_Begin()).To("Skilling", Fired(ESkillFsmState.SkillEnter));
        machine
            .Add("Skilling", new SkillFsm_Skilling())
            .To("Trigger", Fired(ESkillFsmState.SkillTrigger))
            .To("Spent", Fired(ESkillFsmState.SkillIdle));
        machine.Add("Trigger", Hit, new SkillFsm_Trigger()).Then("Skilling");
        machine.Add("Spent");
        return machine;
    }

    private static When Fired(ESkillFsmState trigger) => When.Fired($"{trigger}");
}

/// <summary>What a skill card does in one state of its skill.</summary>
internal abstract class SkillState : StateBehaviour
{
    protected SkillTemplate Card { get; private set; } = null!;

    public sealed override void OnEnter(Animator animator, State state)
    {
        Card = animator.Node.GetInParents<SkillTemplate>()!;
        Enter();
    }

    protected virtual void Enter() { }
}

/// <summary>Waits for the skill's turn, and for the card to finish turning or being drawn.</summary>
internal sealed class SkillFsm_Idle : SkillState
{
    public override void OnUpdate(Animator animator, State state)
    {
        if (Card is { CurSkillPos: not null, IsAtRest: true })
            Card.SetTriggerFsm(ESkillFsmState.Ready);
    }
}

/// <summary>The card flies to the middle of the board, and grows.</summary>
internal sealed class SkillFsm_Fly : SkillState
{
    public const float ShownScale = 1.5f;

    private const float FlightTime = 0.5f;

    protected override void Enter()
    {
        if (Card.FSkillInfoData.flySound != "")
            AudioManager.PlaySound(Card.FSkillInfoData.flySound);
        Card.SortOrder.SetSortOrderInScreenCenter();
        Card.SortOrder.AlphaScale = 1;
        Card.Node.RotateTo(Vector3.Zero, FlightTime);
        Card.Node.ScaleTo(ShownScale, FlightTime).Eased(Ease.OutBack);
        Card.Node.MoveTo(Card.CurSkillPos!.EndPos, FlightTime);
        Card.GetPrefab(SkillArt.Halo, Card.EffectRoot, PrefabType.Item);
    }
}

/// <summary>The skill's object appears.</summary>
internal sealed class SkillFsm_Begin : SkillState
{
    protected override void Enter()
    {
        Card.ShowSkillPrefab();
        Card.SetTriggerFsm(ESkillFsmState.SkillEnter);
    }
}

/// <summary>The skill's counter appears, and takes over.</summary>
internal sealed class SkillFsm_Prefab : SkillState
{
    protected override void Enter() =>
        Card.ShowSkillPrefab(counter => Card.InitSkillNumberBase(counter.Get<SkillNumberBase>()));
}

/// <summary>Between two hits.</summary>
internal sealed class SkillFsm_Skilling : SkillState
{
    protected override void Enter() =>
        Card.SetTriggerFsm(Card.TriggerCount > 0 ? ESkillFsmState.SkillTrigger : ESkillFsmState.SkillIdle);
}

/// <summary>One hit, which the state's clip makes.</summary>
internal sealed class SkillFsm_Trigger : SkillState
{
    public override void OnExit(Animator animator, State state) => Card.SkillTriggerFinish();
}

/// <summary>The card hits by the clock, with a bounce each time.</summary>
internal sealed class SkillFsm_SkillingNoAction : SkillState
{
    private const float Recoil = 1.15f;

    private float _timer;

    public override void OnUpdate(Animator animator, State state)
    {
        if (Card.TriggerCount <= 0 || (_timer -= Clock.Delta) > 0)
            return;
        _timer = SkillMachine.HitInterval;
        Card.Node.LocalScale = new Vector3(SkillFsm_Fly.ShownScale * Recoil);
        Card.Node.ScaleTo(SkillFsm_Fly.ShownScale, SkillMachine.HitInterval / 2);
        Card.TriggerHit();
        Card.SkillTriggerFinish();
    }

    protected override void Enter() => _timer = SkillMachine.HitInterval;
}
