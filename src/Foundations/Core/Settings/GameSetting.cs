namespace Veltrane.Game.Core;

/// <summary>The build's switches, version and server addresses (<c>content/settings/GameSetting.json</c>).</summary>
public sealed class GameSetting : ScriptableSingleton<GameSetting>
{
    public string GameName = "";
    public bool EnableNoviceGuide;
    public bool EnableEditorNoviceGuide;
    public bool EnableGMMode;
    public bool EnableEditorGMMode;
    public bool EnableLog;
    public bool EnableEditorLog;
    public bool EnableRemoteConfig;
    public bool EnableEditorRemoteConfig;

    /// <summary>Whether activities without dates take them from the built-in rota.</summary>
    public bool EnableActivityRota;

    /// <summary>Whether tasks, pass, sign-in and collection open their windows by themselves on the home screen.</summary>
    public bool EnableProgressionPopups = true;
    public bool EditorAssetBundle;
    public bool EnableAssetsUpdate;
    public bool EnableEditorAssetsUpdate;
    public iOSSetting iOSSetting = new();
    public AndroidSetting AndroidSetting = new();
    public ServerLocation UserServerLocation = ServerLocation.Test;
    public List<ServerAddresses> ServerAddresses = [];

    private Dictionary<ServerLocation, ServerAddresses> _locationToAddress = [];

    public bool IsEnableNoviceGuide => PlatformUtils.IsInEditor ? EnableEditorNoviceGuide : EnableNoviceGuide;

    public bool IsEnableGmMode => PlatformUtils.IsInEditor ? EnableEditorGMMode : EnableGMMode;

    public bool IsEnableLog => PlatformUtils.IsInEditor ? EnableEditorLog : EnableLog;

    public bool IsEnableRemoteConfig => PlatformUtils.IsInEditor ? EnableEditorRemoteConfig : EnableRemoteConfig;

    public bool IsEnableAssetBundle => !PlatformUtils.IsInEditor || EditorAssetBundle;

    public bool IsEnableAssetsUpdate => PlatformUtils.IsInEditor ? EnableEditorAssetsUpdate : EnableAssetsUpdate;

    /// <summary>The game server's base address, ending in "/".</summary>
    public Addresses? UserServerAddress => GetAddressByLocation(UserServerLocation)?.UserServerAddress;

    /// <summary>The base address of downloadable bundles, without a closing "/".</summary>
    public Addresses? CDNServerAddress => GetAddressByLocation(UserServerLocation)?.CDNServerAddress;

    public ServerAddresses? GetAddressByLocation(ServerLocation location) =>
        _locationToAddress.GetValueOrDefault(location);

    public string GetBundleVersion() => AndroidSetting.bundleVersion;

    protected override void HandleOnEnable() =>
        _locationToAddress = ServerAddresses.ToDictionary(entry => entry.ServerLocation);
}

/// <summary>The version of an iOS build.</summary>
public sealed class iOSSetting
{
    public string bundleVersion = "";
    public string buildNumber = "";
}

/// <summary>The version that the game reports on every platform.</summary>
public sealed class AndroidSetting
{
    public string bundleVersion = "";
    public int bundleVersionCode;
}
