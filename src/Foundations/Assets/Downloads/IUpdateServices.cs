namespace Veltrane.Game.Assets;

/// <summary>What the update at start-up needs of the rest of the game: a word with the player, and one with the server.</summary>
public interface IUpdateServices
{
    void ShowNoConnection(Action retry, Action close);

    void ShowVersionFileFailed(Action retry, Action close);

    /// <summary>Takes a box away unanswered, if one shows.</summary>
    void CloseMessageBox();

    /// <param name="answered">Gets 0 for a new visitor and 1 for a known one; it is not called when the request fails.</param>
    void RequestUserState(Action<int> answered);
}
