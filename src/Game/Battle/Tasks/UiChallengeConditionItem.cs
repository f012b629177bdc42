/*
 * Pairs a condition's text with a tick or a cross, both built up front and switched by Init.
 */
namespace Veltrane.Game.Battle;

/// <summary>One condition of a challenge on the result screen, marked as met or not.</summary>
public sealed class UiChallengeConditionItem(Label info, Node imgRight, Node imgError) : Component
{
    public string Text => info.Text;

    /// <summary>
    /// Read back from the tick's visibility, so there is no separate flag to keep in step.
    /// </summary>
    public bool IsMet => imgRight.Active;

    public static Node Build(float width) =>
        Kit.ListRow(
                width,
                Kit.Value("", TextLook.Body).Growing().Into(out Label info),
                Kit.Picture("Kit/Tick", 42).Into(out Node tick),
                Kit.Picture("Kit/GlyphCross", 42).Tinted(Palette.Coral).Into(out Node cross)
            )
            .With(new UiChallengeConditionItem(info, tick, cross));

    /// <summary>
    /// Exactly one mark is visible afterwards, and the text takes the matching green or coral edge
    /// colour.
    /// </summary>
    public void Init(string text, bool met)
    {
        (info.Text, imgRight.Active, imgError.Active) = (text, met, !met);
        info.Color = Palette.Edge(met ? Tone.Green : Tone.Coral);
    }
}
