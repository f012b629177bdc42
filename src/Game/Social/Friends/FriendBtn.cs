/*
 * Polls the lists that FriendController already holds and lights the dot while CheckRed is true
 * for at least one tab; it fetches nothing itself.
 */
namespace Veltrane.Game.Social;

/// <summary>Keeps the red dot of the button that opens the friend window.</summary>
public sealed class FriendBtn : Component
{
    private Node Red = null!;

    public static Node Build(Action open)
    {
        var button = new FriendBtn();
        return Kit.IconButton("Friend/GlyphFriends", open, size: 64)
            .AddChildren(Kit.RedDot().Into(out button.Red))
            .With(button);
    }

    protected override void OnEnable()
    {
        UpdateRed();
        CallEvery(FriendPanel.DotSeconds, FriendPanel.DotSeconds, UpdateRed);
    }

    protected override void OnDisable() => CancelCalls();

    /// <summary>
    /// The Friends tab cannot light it, since CheckRed answers false there.
    /// </summary>
    private void UpdateRed() => Red.Active = Enum.GetValues<FriendTab>().Any(FriendController.Instance.CheckRed);
}
