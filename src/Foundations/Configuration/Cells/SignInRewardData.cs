namespace Veltrane.Game.Configuration;

/// <summary>A reward of the sign-in or the pass.</summary>
public sealed class SignInRewardData
{
    public int itemId;
    public int count;
}
