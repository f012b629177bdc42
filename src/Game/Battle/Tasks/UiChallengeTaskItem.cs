/*
 * Draws one task card with a tick whose scale is driven by clips. Init picks the picture and
 * clears the tick; ChangeStage then records whether the card counts as met and plays the clip of
 * that stage.
 */
namespace Veltrane.Game.Battle;

/// <summary>One card of a challenge's task, which is ticked while it counts as played.</summary>
public sealed class UiChallengeTaskItem : Component
{
    private Image _card = null!;

    /// <summary>
    /// The member names double as clip names, so a new stage also needs an entry in Motions.
    /// </summary>
    public enum AniType
    {
        Non = 0,
        Hide = 1,
        Show = 2,
        ShowIdle = 3,

        /// <summary>The run was broken by a card that starts it again.</summary>
        ReShow = 4,

        /// <summary>An undo has brought the run back.</summary>
        ResetShow = 5,
    }

    public bool IsMet { get; private set; }

    [Template("pkUiChallengeTaskItem", PrefabType.UI, UiType = UiType.Cell)]
    public static Node Build()
    {
        var item = new UiChallengeTaskItem();
        return Kit.Box(
                36,
                50,
                Kit.Picture("challengeAtlas/challenge_5_-1", 36, 50).Named("Card").Into(out item._card),
                Kit.Picture("Kit/Tick", 26).Named("Tick").At(8, -17).Scaled(0)
            )
            .With(new ClipPlayer(Motions()) { AutoPlay = false }, item);
    }

    public void Init(TaskPokerData target)
    {
        _card.Show($"challengeAtlas/challenge_{target.suit}_{target.value}");
        // Cells are reused between tasks, so a tick left from the previous one is cleared here.
        ChangeStage(AniType.Non);
    }

    public void ChangeStage(AniType stage)
    {
        // Set at once, before the clip ends: Show, ShowIdle, ReShow and ResetShow count as met,
        // Non and Hide do not.
        IsMet = stage is not (AniType.Non or AniType.Hide);
        Node.Require<ClipPlayer>().Play($"{stage}");
    }

    public void ShowIdle() => ChangeStage(AniType.ShowIdle);

    /// <summary>
    /// The pairs are time and tick scale. Show grows the tick from 0 to 1 in 0.4 s, while ReShow
    /// starts at 1, drops to 0 by 0.15 s and grows again.
    /// </summary>
    private static Clip[] Motions() =>
        [
            Motion(AniType.Non, swell: 1, (0, 0)),
            Motion(AniType.ShowIdle, swell: 1, (0, 1)),
            Motion(AniType.Hide, swell: 0.8f, (0, 1), (0.25f, 0, Ease.InBack)),
            Motion(AniType.Show, swell: 1.35f, (0, 0), (0.4f, 1, Ease.OutBack)),
            Motion(AniType.ReShow, swell: 1.35f, (0, 1), (0.15f, 0), (0.4f, 1, Ease.OutBack)),
            Motion(AniType.ResetShow, swell: 1.1f, (0, 0), (0.2f, 1)),
        ];

    /// <summary>
    /// The card itself reaches the swell at 0.15 s and is back at scale 1 by 0.4 s; a swell of 1
    /// keeps it still.
    /// </summary>
    private static Clip Motion(AniType stage, float swell, params CurveKey[] tick) =>
        new Clip($"{stage}", 0.4f).Scale("Card", (0, 1), (0.15f, swell), (0.4f, 1)).Scale("Tick", tick);
}
