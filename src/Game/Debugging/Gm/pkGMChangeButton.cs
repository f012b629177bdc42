/*
 * Builds a boxed button whose action depends on dataType, set once when the button is built: it
 * opens the GM panel or switches the adverts' test mode.
 */
namespace Veltrane.Game.Debugging;

/// <summary>The button that opens the GM panel, which shows only in GM mode; or the switch of the adverts' test mode.</summary>
public sealed class pkGMChangeButton : Component
{
    private const int OpensPanel = 0;
    private const int SwitchesAdTestMode = 1;

    private int dataType;
    private Node GmBtn = null!;

    public static Node Build() => Build(OpensPanel, "GM", Tone.Purple, width: 96);

    public static Node BuildAdTestSwitch() => Build(SwitchesAdTestMode, "Advert test mode", Tone.Blue, width: 200);

    public void ButtonClick()
    {
        if (dataType == OpensPanel)
            OpenPanelMangr.OpenUIWindow(nameof(pkUIGMPanel));
        else
            GMManager.SwitchAdTestMode();
    }

    /// <summary>
    /// Hides the inner button and not the box that carries this component. The mode is read on
    /// enabling, so a later change shows at the next one.
    /// </summary>
    protected override void OnEnable()
    {
        if (dataType == OpensPanel)
            GmBtn.Active = GameSetting.Instance.IsEnableGmMode;
    }

    private static Node Build(int dataType, string caption, Tone tone, float width)
    {
        // Made before the node, whose click handler and GmBtn both need it.
        var button = new pkGMChangeButton { dataType = dataType };
        return Kit.Box(width, 52, DevKit.Button(caption, button.ButtonClick, tone, width).Into(out button.GmBtn))
            .With(button);
    }
}
