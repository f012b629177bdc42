/*
 * Builds a tappable chest and switches it between shut and open through one ClipPlayer. The map
 * calls Init with the saved claim, and OnOpenBox when a prize is paid.
 */
namespace Veltrane.Game.Activities.Challenge;

/// <summary>A box on the challenge map. While it is shut, a tap shows what it holds.</summary>
public sealed class UiChallengeMapLevelBox(ClipPlayer chest) : Component
{
    private const string StateClose = "Close";
    private const string StateOpen = "Open";

    public static Node Build(int ordinal, bool isBig, Action onTap)
    {
        var chest = new ClipPlayer(ChestArt.Eager(StateClose), ChestArt.Opening(StateOpen));
        // Pictures count from 1 but node names from 0: ordinal 0 gives "box1" on "Box0". A big box
        // uses "star" whatever its ordinal.
        var art = ChestArt.Build(isBig ? "star" : $"box{ordinal + 1}", isBig ? 150 : 108).With(chest);
        return Kit.Tappable(Kit.Box(art.Size.X, art.Size.Y, art.At(0, 10)), onTap)
            .Named($"Box{ordinal}")
            .With(new UiChallengeMapLevelBox(chest));
    }

    public void Init(bool isClaimed)
    {
        Node.Require<Button>().Enabled = !isClaimed;
        chest.Play(isClaimed ? StateOpen : StateClose);
    }

    public void OnOpenBox()
    {
        AudioManager.PlaySound("stageopen");
        Init(isClaimed: true);
    }
}
