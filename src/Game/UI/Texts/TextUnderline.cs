namespace Veltrane.Game.UI;

/// <summary>Underlines the one-line label of its child "Text" with a row of underscores.</summary>
public sealed class TextUnderline : Component
{
    private const string UnderlineName = "Underline";

    /// <summary>Gives the panel time to write the text.</summary>
    private const float SettleSeconds = 0.1f;

    public static void CreateLink(Label? text)
    {
        if (!text.IsAlive())
            return;

        var line = (text.Node.Find(UnderlineName) ?? text.Node.AddChild(UnderlineName).Stretch()).GetOrAdd<Label>();
        (line.Style, line.Color, line.Text) = (text.Style with { Wrap = false }, text.Color, "_");
        line.Text = new string('_', Math.Max((int)MathF.Round(text.PreferredWidth / line.PreferredWidth), 1));
    }

    protected override void OnStart() => EnableCreateLink();

    protected override void OnEnable() => CallAfter(SettleSeconds, EnableCreateLink);

    private void EnableCreateLink() => CreateLink(Node.Find("Text")?.Get<Label>());
}
