/*
 * Shows the level that the player has when the window opens, as text and emblem. Its button puts
 * the VIP window into the window queue and closes this one.
 */
namespace Veltrane.Game.Shop;

/// <summary>Celebrates a new VIP level, and leads on to the VIP window.</summary>
public sealed class VipUpLevelPanel : UiWindow
{
    private Label VipLv = null!;
    private Image emblem = null!;

    public override void OpenWindow(object?[] param)
    {
        // Build leaves the text empty and the emblem at level 1, so both have to be set at each
        // opening.
        VipLv.SetKey("VIP_UP_TEXT", GameVipMangr.vip.VipLevel);
        emblem.Show(VipLook.Emblem(GameVipMangr.vip.VipLevel));
    }

    public void OpenVip()
    {
        var queue = WindowsTaskManager.Instance;
        // The VIP window may already be waiting in the queue, and a second entry would bring it up
        // twice.
        if (!queue.IsWaiting(QueueID.Vip))
            queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.Vip));
        CloseUIWindow();
    }

    [Template(nameof(VipUpLevelPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<VipUpLevelPanel>(
                "VIP_UP_TITLE",
                Kit.Medium,
                panel =>
                    [
                        Kit.Box(
                            230,
                            230,
                            Kit.Rays(330),
                            Kit.Picture(VipLook.Emblem(1), 220).Pulsing().Into(out panel.emblem)
                        ),
                        Kit.Heading("").Into(out panel.VipLv),
                        Kit.Footer(Kit.Primary("VIP_UP_SEE", panel.OpenVip)),
                    ],
                ribbon: Tone.Purple
            )
            .AddChildren(Kit.Confetti());
}
