using Veltrane.Game.Home;

namespace Veltrane.Dev.Driver;

// Getting through start-up.
public sealed partial class Player
{
    /// <summary>
    /// Runs start-up until the tables and the local save are loaded, and stops before the login. This is the moment
    /// to change a table or to give the player a past.
    /// </summary>
    public void LoadSave()
    {
        if (SaveDataManager.Instance.IsLoadAllLocalData)
            return;
        WaitUntil(() => SaveDataManager.Instance.IsLoadAllLocalData);
        if (Options.Language is { } language)
            SetDataEntity.Current.SaveLanguage(Enum.Parse<SystemLanguage>(language, ignoreCase: true));
    }

    /// <summary>Runs start-up to its end: the loading panel has gone.</summary>
    public void StartUp()
    {
        LoadSave();
        WaitUntil(() => !pkUILoadingPanel.Exists);
    }
}
