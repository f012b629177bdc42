/*
 * Builds the timed mark's prefab: a token picture with a stopwatch, under a player for three
 * clips. The controller finds the clock, its number and the clip player by node path, so the names
 * given here and the path constants must change together.
 */
namespace Veltrane.Game.Activities;

public sealed partial class CardCollectActivityAdditionalEffectController
{
    private const string Template = "pkItem1215";
    private const string StartClip = "EFF_Card_HaiDaoBaoXiang_ShouJi_Start";
    private const string IdleClip = "EFF_Card_HaiDaoBaoXiang_ShouJi_Idle";
    private const string EndClip = "EFF_Card_HaiDaoBaoXiang_ShouJi_End";
    private const string ClockPath = "Orgin/Item/timebg";
    private const string StepsPath = ClockPath + "/StepsNum";
    /// <summary>
    /// Both the length of the end clip and the controller's wait before removal, so the token has
    /// shrunk to nothing when it goes.
    /// </summary>
    private const float EndTime = 0.6f;

    /// <summary>
    /// The idle clip starts and ends at scale 1 and turn -4, so it loops without a jump.
    /// </summary>
    [Template(Template, PrefabType.Item)]
    private static Node Build()
    {
        var seconds = new WorldText { Style = TextLook.Title.On(Tone.Coral).Sized(26).Style, SortOrder = 9 };
        var clock = new Node("timebg", new Node("StepsNum").With(seconds)) { LocalPosition = new(0.52f, -0.08f, 0) };
        clock.Add(new SpriteRenderer("ActivityCollect/Stopwatch", 8) { Size = new(0.62f) });
        return new(
            "",
            new Node("Orgin", new Node("Item", BoardToken.Picture(), clock)).With(
                new ClipPlayer(
                    new Clip(StartClip, 0.3f).Scale("Item", (0, 0), (0.3f, 1, Ease.OutBack)).Turn("Item", (0, 0)),
                    new Clip(IdleClip, 1, loop: true)
                        .Scale("Item", (0, 1), (0.12f, 1.1f), (0.3f, 1))
                        .Turn("Item", (0, -4), (0.5f, 4), (1, -4)),
                    new Clip(EndClip, EndTime)
                        .Scale("Item", (0, 1), (0.2f, 1.2f), (EndTime, 0, Ease.InBack))
                        .Turn("Item", (0, 0), (0.1f, 12), (0.2f, -12), (EndTime, 90))
                )
            )
        );
    }
}
