namespace Veltrane.Game.UI.Texts;

/// <summary>Translates the label on its node once, when it starts.</summary>
public sealed class I18NText(string value) : Component
{
    protected override void OnStart() => Node.Require<Label>().Text = StrUtil.GetText(value);
}
