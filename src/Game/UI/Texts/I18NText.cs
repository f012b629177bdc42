namespace Veltrane.Game.UI;

/// <summary>Translates the label on its node once, when it starts.</summary>
public sealed class I18NText(string value) : Component
{
    protected override void OnStart() => Node.Require<Label>().Text = StrUtil.GetText(value);
}
