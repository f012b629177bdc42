namespace Veltrane.Game.UI;

/// <summary>Answers which features the player has unlocked.</summary>
public sealed class FunctionOpenManager : DravikSingletion<FunctionOpenManager>
{
    // Pending: feature unlocks
    public bool GetIsOpenFunction(FunctionOpenID funOpenId, bool isPopupMsg = false) => false;
}
