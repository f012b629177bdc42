/*
 * Draws one reward place of the card table and lets it be tapped. Build assembles the picture,
 * hands taps to the caller's action and prepares the unlock clip without starting it. Init
 * repaints the whole cell from the flags it is given, so it can run again after each change.
 * ShowUnlock only plays the pop with its sound and leaves the painted state alone.
 */
namespace Veltrane.Game.Activities.CardTable;

/// <summary>The reward of a suit, of a rank or of the whole table: locked, earned or claimed.</summary>
public sealed class UIBtnTableTemp(bool super) : Component
{
    private Image card = null!;
    private Image icon = null!;
    private Label count = null!;
    private Node breathing = null!;
    private Node border_true = null!;
    private ClipPlayer unlock = null!;

    public static Node Build(bool super, Action onTap)
    {
        var cell = new UIBtnTableTemp(super);
        // Both tracks end at rest, scale 1 and turn 0. Playing the clip first shrinks the cell to
        // nothing, then overshoots to 1.7 for the super reward or 1.35 for the others.
        var pop = new Clip("EFF_TaoPaiHuoDong_JieSuoJiangLi_02", 0.6f)
            .Scale("", (0, 1), (0.2f, super ? 1.7f : 1.35f), (0.6f, 1, Ease.OutBack))
            .Turn("", (0, 0), (0.15f, 10), (0.35f, -8), (0.6f, 0));
        var face = Kit.Picture("CardTable/pb0_cc_0")
            .Into(out cell.card)
            .AddChildren(
                Kit.Box(0, 0, Kit.Picture("CardTable/lit").Pulsing(0.08f), Kit.Twinkles(70, 100))
                    .Into(out cell.breathing),
                Kit.Picture("Icons/Coin", 54).At(0, 15).Into(out cell.icon),
                Kit.Value("", TextLook.Outlined.Sized(20)).Sized(68, 28).At(0, -28).Into(out cell.count),
                Kit.Picture("Kit/Tick", 56).At(6, 4).Into(out cell.border_true)
            );
        return Kit.Tappable(face, onTap).With(cell, cell.unlock = new ClipPlayer(pop) { AutoPlay = false });
    }

    public void Init(GeneralItemData? reward, bool isEarned, bool isClaimed)
    {
        // A place without a reward disappears entirely, and nothing below may read the null
        // reward.
        Node.Active = reward != null;
        if (reward == null)
            return;
        ItemIcon.Show(icon, reward.Id);
        count.Text = Kit.Grouped(reward.Num);
        // Earned wins over super: face 1 once earned, otherwise 2 for the super reward and 0 for
        // the rest.
        card.Show($"CardTable/pb0_cc_{(isEarned ? 1 : super ? 2 : 0)}");
        (breathing.Active, border_true.Active, icon.Greyed) = (isEarned && !isClaimed, isClaimed, isClaimed);
    }

    public void ShowUnlock()
    {
        unlock.Play();
        AudioManager.PlaySound(super ? "big_reward" : "small_reward1");
    }
}
