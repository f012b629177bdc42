/*
 * Builds the tappable tab for one floor and repaints it whenever Show is called; the flags are not
 * kept, so the caller must pass all three again after any change to the floor or the choice.
 */
namespace Veltrane.Game.Activities.Jigsaw;

/// <summary>The tab of one floor: locked, reached, chosen or finished.</summary>
public sealed class JigsawTab : Component
{
    private Image plate = null!;
    private Image icon = null!;
    private Node padlock = null!;
    private Node duigou = null!;

    public static Node Build(int floor, Action onTap)
    {
        var tab = new JigsawTab();
        var face = Kit.Picture("Kit/SquareBlue", 92)
            .Into(out tab.plate)
            .AddChildren(
                Kit.Picture($"UIPinTuActivity/tubiao{floor}", 80).At(0, 6).Into(out tab.icon),
                Kit.Picture("Icons/Lock", 38).At(30, -26).Into(out tab.padlock),
                Kit.Picture("Kit/Tick", 42).At(30, -26).Into(out tab.duigou)
            );
        return Kit.Tappable(face, onTap).Named($"yeqian{floor}").With(tab);
    }

    public void Show(bool isReached, bool isChosen, bool isComplete)
    {
        // Chosen wins over reached: a floor that is both is gold, and grey is left for one that is
        // neither.
        plate.Show($"Kit/Square{(isChosen ? Tone.Gold : isReached ? Tone.Blue : Tone.Grey)}");
        icon.Node.Scaled(isChosen ? 1 : 0.8f);
        (icon.Greyed, padlock.Active, duigou.Active) = (!isReached, !isReached, isComplete);
    }
}
