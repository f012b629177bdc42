namespace Veltrane.Game.Look;

/// <summary>Keeps the label beside it showing the text of a key in the player's language.</summary>
public sealed class TextAutoSwitchLanguage : Component
{
    private object?[] arguments = [];

    /// <summary>While it is empty the label is left alone.</summary>
    public string m_Key { get; set; } = "";

    /// <summary>Changes the key, and what fills its placeholders.</summary>
    public void Show(string key, params object?[] values)
    {
        (m_Key, arguments) = (key, values);
        Write();
    }

    public void languageRefresh(object? sender, EventArgs? args) => Write();

    protected override void OnEnable()
    {
        Write();
        this.Listen(EGameEvet.languageRefresh, languageRefresh);
    }

    private void Write()
    {
        if (m_Key != "")
            Node.Require<Label>().Text =
                arguments.Length == 0 ? StrUtil.GetText(m_Key) : StrUtil.GetText(m_Key, arguments);
    }
}
