/*
 * Plays a short introduction of the task and hands over to the HUD. InitShow fills in the texts
 * and the card, then starts one tween sequence that grows the card, flies it to the target node,
 * triggers ChallengeActivityTaskUiState1 and removes the tip. Disabling the tip kills that
 * sequence.
 */
namespace Veltrane.Game.Battle;

/// <summary>Presents the task as a level of the challenge map opens, and then flies it to its place in the HUD.</summary>
public sealed class ChallengeActivityTip : Component
{
    public const string TemplateName = "challengeTip";

    private const float ShownSeconds = 1;
    private const float FlightSeconds = 0.5f;
    private const float Overlap = 0.2f;
    private const float ShownScale = 1.8f;
    private const float BelowTheScreen = -700;

    private static readonly Vector3 CardPlace = new(0, -30, 0);

    private Node bg = null!;
    private Label Text = null!;
    private Node card = null!;
    private Label caption = null!;
    private UIActivityChallengeTask1 _uiChallengeActivityTask = null!;
    private Tween? show;

    /// <summary>
    /// The parent is the place the card flies to; its world position is converted to local space
    /// when the sequence is built, so a later move of that node is not followed.
    /// </summary>
    public void InitShow(ChallengeTaskData task, Node parent)
    {
        (bg.LocalPosition, card.LocalPosition, card.LocalScale) = (Vector3.Zero, CardPlace, Vector3.Zero);
        Text.SetKey(task.Kind == TaskType.COLLECT ? "RESCUE_HOW" : task.languageKey);
        caption.SetKey(task.CaptionKey);
        _uiChallengeActivityTask.Init(task);
        // Growing takes 0.2 s and the wait 0.8 s, so the card stands for ShownSeconds in total.
        // The drop of the backdrop, the flight and the shrinking to scale 1 share the next 0.5 s.
        // The event goes out at 1.5 s and the tip leaves at 1.7 s, which keeps it on screen for
        // Overlap while listeners react.
        show = Tween
            .Sequence()
            .Then(card.ScaleTo(ShownScale, Overlap).Eased(Ease.OutBack))
            .Wait(ShownSeconds - Overlap)
            .Then(bg.MoveLocalYTo(BelowTheScreen, FlightSeconds).Eased(Ease.InQuad))
            .With(card.MoveLocalTo(Node.ToLocal(parent.Position), FlightSeconds))
            .With(card.ScaleTo(1, FlightSeconds))
            .Then(() =>
                EventListenerManager.Trigger(EGameEvet.ChallengeActivityTaskUiState1, null, new EventBool(true))
            )
            .Wait(Overlap)
            .Then(Remove);
    }

    public void Remove() => UIManager.Instance.RemoveUI(Node);

    protected override void OnDisable() => show?.Kill();

    [Template(TemplateName, PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var tip = new ChallengeActivityTip();
        return Kit.Box(
                0,
                0,
                Kit.Plate("Kit/Pill", 2400, 280, scale: 3)
                    .AddChildren(Kit.Text("", TextLook.Prize.Sized(46)).Sized(1000, 64).At(0, 88).Into(out tip.Text))
                    .Into(out tip.bg),
                UIActivityChallengeTask.BuildCard(out tip.caption, out tip._uiChallengeActivityTask).Into(out tip.card)
            )
            .With(tip);
    }
}
