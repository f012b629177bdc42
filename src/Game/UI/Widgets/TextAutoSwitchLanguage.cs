namespace Veltrane.Game.UI.Widgets;

/// <summary>Keeps the label on its node showing a text in the player's language.</summary>
public sealed class TextAutoSwitchLanguage : Component
{
    /// <summary>The text's key. Without one the label is left alone.</summary>
    public string? m_Key
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                languageRefresh(null, null);
        }
    }

    public void languageRefresh(object? sender, EventArgs? args)
    {
        if (!string.IsNullOrEmpty(m_Key))
            Get<Label>()?.Text = StrUtil.GetText(m_Key);
    }

    protected override void OnEnable()
    {
        languageRefresh(null, null);
        EventListenerManager.Register(EGameEvet.languageRefresh, languageRefresh);
    }

    protected override void OnDisable() => EventListenerManager.Remove(EGameEvet.languageRefresh, languageRefresh);
}
