/*
 * Moves the game's online answer between the states of the machine that HttpNetController builds.
 * The init state settles it on entry, the connection state polls in its updates and the no-network
 * state polls on a timer, while the reconnect state waits for a login reply. They switch through
 * ChangeState, which sets the animator parameter the transitions test and the static state that
 * NetHttpManager reads before it sends.
 */
namespace Veltrane.Game.Net;

/// <summary>The first look at the network.</summary>
internal sealed class HttpNetFsm_init(HttpNetController _httpNet) : StateBehaviour
{
    public override void OnEnter(Animator animator, State state) =>
        _httpNet.ChangeState(_httpNet.IsNet() ? EHttpNetState.Connection : EHttpNetState.NoNetwork);
}

/// <summary>Online: a lost connection is noticed in the same frame.</summary>
internal sealed class HttpNetFsm_connection(HttpNetController _httpNet) : StateBehaviour
{
    public override void OnEnter(Animator animator, State state) => _httpNet.Log("网络连接中……");

    public override void OnUpdate(Animator animator, State state)
    {
        if (!_httpNet.IsNet())
            _httpNet.ChangeState(EHttpNetState.NoNetwork);
    }
}

/// <summary>Offline: looks again at once, and then every few seconds.</summary>
internal sealed class HttpNetFsm_noNetwork(HttpNetController _httpNet) : StateBehaviour
{
    private const float _checkTimer = 5;

    private float _curTimer;

    public override void OnEnter(Animator animator, State state)
    {
        // Check may already switch to Connection here, and the log line after it then shows that
        // new state.
        Check();
        _httpNet.Log($"进入无网状态。每{_checkTimer}秒检测一次网络状态。");
    }

    public override void OnUpdate(Animator animator, State state)
    {
        // Sums frame times until they reach the limit: at 0.5 seconds a frame, the tenth update
        // looks again.
        _curTimer += Clock.Delta;
        if (_curTimer >= _checkTimer)
            Check();
    }

    private void Check()
    {
        _curTimer = 0;
        _httpNet.Log("检测网络状态。");
        if (_httpNet.IsNet())
            _httpNet.ChangeState(EHttpNetState.Connection);
    }
}

/// <summary>Probes the server with a nameless login. Like every login, that logs the player out.</summary>
internal sealed class HttpNetFsm_resetConnect(HttpNetController _httpNet) : StateBehaviour
{
    public override void OnEnter(Animator animator, State state)
    {
        var probe = new PlayerLogin_ReqData { device_id = "00000000000", country = "CN" };
        NetHttpManager.RequestNew<PlayerLogin_ResData>(ENetProType.st_auth, probe, Answered, HttpRequestFormat.GET);
        _httpNet.Log("尝试断线重连……");
    }

    private void Answered(PlayerLogin_ResData? reply)
    {
        // A null reply and a failing code both count as not connected, and the timed checks of the
        // no-network state take over.
        var isConnected = reply?.IsSus() == true;
        if (isConnected)
            DebugEx.Log("用户ID:{0}", reply!.data?.user_id);
        _httpNet.ChangeState(isConnected ? EHttpNetState.Connection : EHttpNetState.NoNetwork);
    }
}
