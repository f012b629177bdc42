namespace Veltrane.Game.Battle;

// The clouds over the edge of a level that moves.
public sealed partial class UIBattelPanel
{
    private EdgeClouds? clouds;

    public void ShowCloud() => clouds?.Show();

    public void HideCloud() => clouds?.Hide();

    /// <param name="sender">True while the field reaches past the screen.</param>
    private void DisplayCloud(object? sender, EventArgs? args)
    {
        if (sender is true)
            ShowCloud();
        else
            HideCloud();
    }

    private void PrepareClouds()
    {
        var move = GameDataCenter.LevelGameData?.MoveType ?? LevelMoveType.Fixed;
        passBg.Active = move is LevelMoveType.MoveLeft or LevelMoveType.MoveRight;

        // The mist and the clouds lie on the side from which the cards come.
        passBg.Child("Mist").LocalScale = PassAnimPos.Parent!.LocalScale = new(
            move == LevelMoveType.MoveRight ? -1 : 1,
            1,
            1
        );
        ForgetClouds();
        if (move != LevelMoveType.Fixed)
            PoolManager.Instance.GetPrefab<EdgeClouds>(EdgeClouds.Name, PassAnimPos, PrefabType.UI, LoadCloudComplete);
    }

    private void LoadCloudComplete(EdgeClouds loaded)
    {
        clouds = loaded;
        loaded.Node.SetLayerDeep(Node.Layer);
        ShowCloud();
    }

    private void ForgetClouds()
    {
        clouds = null;
        PoolManager.Instance.RetrunPrefabs([.. PassAnimPos.Children]);
    }
}
