namespace Veltrane.Server.Hosting;

/// <summary>The routes and tables of one feature. Every class that implements this is found and served.</summary>
internal interface IFeature
{
    /// <summary>SQL that creates the feature's tables where they are missing. It runs at every start.</summary>
    string Schema => "";

    void Map(Router routes);
}
