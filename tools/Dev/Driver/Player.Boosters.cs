using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

// Start boosters and the storage tank.
public sealed partial class Player
{
    /// <summary>Has these items go along, unpaid, with the level that was just asked for.</summary>
    public void BringBoosters(params int[] items) => GameDataCenter.StareSkillList.AddRange(items);

    /// <summary>Brings the tank up, as a win streak does.</summary>
    public void UnlockTank()
    {
        BattleFieldStorageTank.Unlock();
        Wait(0.6f);
    }

    /// <summary>Taps the tank now, whether or not the board is ready.</summary>
    public void TapTankNow() =>
        TapAt(CameraManager.Instance.BattleCamera.WorldToScreen(BirthManager.StorageTank.Position).XY());

    public void TapTank()
    {
        WaitForRest();
        TapTankNow();
        WaitForRest();
    }
}
