namespace Veltrane.Game.Look;

/// <summary>The click of something that is pressed but is no kit button, which clicks by itself.</summary>
public class pkUIGreenCommonButton(string AudioName = "uiClickButton") : Component, IPressHandler
{
    public void OnPointerDown(PointerEvent pointer) => AudioManager.PlaySound(AudioName);

    public void OnPointerUp(PointerEvent pointer) { }
}

/// <summary>The rustle that a close button adds to its click.</summary>
public sealed class pkUIBtnClose(string closePanelAudio = "pkaudio_uiPageClose")
    : pkUIGreenCommonButton(closePanelAudio);

/// <summary>The sound with which a dialog appears.</summary>
public sealed class pkUICommonGaPanel(string openPanelAudio = "uiCoinPageOpen") : Component
{
    protected override void OnEnable() => AudioManager.PlaySound(openPanelAudio);
}
