using Veltrane.Game.Activities;

namespace Veltrane.Game.Data;

/// <summary>Drives the save manager: loads at start-up, runs the save loop and saves when the game quits.</summary>
public sealed class ServerManager : HolmarSingleton<ServerManager>
{
    public void Init() => SaveDataManager.Instance.Init();

    protected override void OnUpdate() => SaveDataManager.Instance.Update();

    protected override void OnFocus() => SaveDataManager.Instance.LookForNews();

    protected override void OnQuit()
    {
        if (!SaveDataManager.Instance.IsLoadAllLocalData)
            return;
        // A fault in these must not cost the player the final save.

        Guard.Run(TalentController.Instance.QuitSaveData);
        Guard.Run(GameActivitySystemManager.SaveData);
        SaveDataManager.Instance.SaveAllData();
    }
}
