namespace Veltrane.Dev.Support;

/// <summary>Loads the content into a headless world without launching the game. Each step says whether it succeeded.</summary>
public static class ContentLoader
{
    private const int PatienceInSteps = 600;

    public static bool LoadRegistries(HeadlessHost host) =>
        Await(host, done => AssetManager.Init(done))
        && Await(host, done => ScriptableDataManager.ReadScriptableDatas(done));

    public static bool LoadTables(HeadlessHost host) => Await(host, done => FormManager.ReadFroms(done));

    private static bool Await(HeadlessHost host, Action<Action<bool>> start)
    {
        bool? succeeded = null;
        start(success => succeeded = success);
        for (var step = 0; step < PatienceInSteps && succeeded is null; step++)
            host.Step();
        return succeeded == true;
    }
}
