/*
 * Draws one chest with its threshold and tick, and plays its clips. InitData sets it at rest on
 * the bar, CloseDecorate strips it for its showing, and GetRewardAni opens it. Only InitData
 * chooses between number and tick again, so it must be called when the chest returns to the bar.
 */
namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The chest of one reward group, on the bar.</summary>
public sealed class UIJigsawPuzzleRewardItem : Component
{
    private const string Waiting = "Waiting";
    private const string Eager = "Eager";
    private const string Opening = "Opening";

    private ClipPlayer chest = null!;
    private Label ReachNum = null!;
    private Node CompleteIcon = null!;

    public static Node Build(string kind, float size, Action onTap)
    {
        var item = new UIJigsawPuzzleRewardItem();
        item.chest = new ClipPlayer(ChestArt.Still(Waiting), ChestArt.Eager(Eager), ChestArt.Opening(Opening));
        var face = Kit.Box(
            size,
            size,
            ChestArt.Build(kind, size).With(item.chest),
            Kit.Value("", TextLook.Outlined).At(0, -size / 2 - 8).Into(out item.ReachNum),
            Kit.Picture("Kit/Tick", 52).At(size * 0.25f, -size * 0.25f).Into(out item.CompleteIcon)
        );
        return Kit.Tappable(face, onTap).With(item);
    }

    /// <summary>
    /// Number and tick exclude each other: a claimed chest shows the tick, an unclaimed one the
    /// number.
    /// </summary>
    public void InitData(int threshold, bool isClaimed)
    {
        (ReachNum.Text, ReachNum.Node.Active, CompleteIcon.Active) = ($"{threshold}", !isClaimed, isClaimed);
        chest.Play(Waiting);
    }

    /// <summary>It leaves the bar, to be looked at.</summary>
    public void CloseDecorate()
    {
        ReachNum.Node.Active = CompleteIcon.Active = false;
        chest.Play(Eager);
    }

    public void GetRewardAni() => chest.Play(Opening);
}
