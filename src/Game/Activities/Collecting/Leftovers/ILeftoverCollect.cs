namespace Veltrane.Game.Activities;

/// <summary>
/// An activity that gets one of its <see cref="BaseGameActivitySystem.TokenId"/> for each card left in the deal pile of
/// a won map level.
/// </summary>
public interface ILeftoverCollect;
