using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;

namespace Hufu.Game.Net;

/// <summary>
/// Monitors the connection to the game server, from entering the game until the login scene loads again. Sends heartbeats, detects a lost connection
/// and brings the player back into the game.
/// </summary>
public sealed class NetRestoreManager : GoSingleton2<NetRestoreManager>
{
    private IWayBack way = null!;
    private ConnectionKeeper? keeper;

    /// <summary>Seconds without network access after which the connection counts as lost.</summary>
    public static int NetworkReachableTimeout => ConnectionKeeper.NetworkReachableTimeout;

    /// <summary>
    /// Whether a lost connection must be restored without leaving the current scene. Set this while the player would lose something by leaving, for
    /// example during a battle.
    /// </summary>
    public static bool KeepsLevel { get; set; }

    /// <summary>
    /// Whether the current level needs a battle server. The connection to a battle server can't be restored. So if the connection is lost, the player
    /// must leave the level, even if <see cref="KeepsLevel"/> is set.
    /// </summary>
    public static bool NeedsBattleServer { get; set; }

    /// <summary>Starts to monitor the connection to the game server. If an older connection is monitored, the new one takes its place.</summary>
    public static void Initialize(IWayBack way)
    {
        var manager = Instance;
        manager.way = way;
        manager.StopWatching();
        manager.keeper = new ConnectionKeeper(NetManager.Instance.GetConnection(Const.Server.OnlineServer)!);
        manager.StartTask(manager.WatchReachability());
    }

    public static void DestroySelf() => Existing?.Node.Destroy();

    /// <summary>
    /// Call this when the player has signed out of the platform. Returns to the login screen without entering the game automatically.
    /// </summary>
    public void OnLogout()
    {
        Log.Info("SDK logout, go back to login");
        LeaveForLogin();
    }

    /// <summary>
    /// Call this when the account was logged in somewhere else. Tells the player and returns to the login screen. Also stops monitoring the
    /// connection, so that the game doesn't reconnect.
    /// </summary>
    public void OnKicked()
    {
        StopWatching();
        NetManager.Instance.disconnectAll();
        var notice = LocalizationManager.text("LOC_PLAYER_KICKED");
        if (LevelLoader.IsLoadingLevel)
        {
            StartTask(LeaveLoad(TellAtLogin));
            return;
        }

        NetNotifyUI.Show(notice, LeaveForLogin);

        // When a level starts to load, the message disappears, even if the player hasn't confirmed it. In this case, return to the login screen and
        // show the message again there.
        StartTask(LeaveWhenLevelLoads(TellAtLogin));

        void TellAtLogin() => NetNotifyUI.Show(notice, static () => { });
    }

    /// <summary>
    /// Call this after an attempt to restore a lost connection. Hides the waiting page. If the attempt failed, also returns to the login screen.
    /// </summary>
    /// <param name="error">The reason for the failure. Null or empty on success.</param>
    public void OnRestoreComplete(string? error)
    {
        MenuHelper.HideWaiting();
        Time.Scale = 1;
        if (string.IsNullOrEmpty(error))
            return;
        Log.Error($"Connection restore fail, error {error}");
        LeaveForLogin();
    }

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        NetManager.Instance.ConnectionBreaked += OnBreaked;
    }

    protected override void _release()
    {
        NeedsBattleServer = false;
        StopWatching();
        NetManager.Instance.clearRestoreHandlers();
        NetManager.Instance.ConnectionBreaked -= OnBreaked;
    }

    protected override void OnUpdate()
    {
        if (keeper == null)
            return;
        if (keeper.needSendHeartBeat())
            NetHelper.send(NetRpc.Create(NetMessage.Create(MessageId.CSHeartbeatReq), null));
        if (!keeper.isDisconnected())
            return;
        NetLogger.LogError("HeartBeat timeout, treat it as disconnection");
        OnBreaked();
    }

    private void OnBreaked()
    {
        NetLogger.LogWarning("connection breaked, try reconnect");
        StopWatching();
        NetManager.Instance.disconnectAll();
        if (LevelLoader.IsLoadingLevel)
        {
            Restore();
            return;
        }

        MenuHelper.HideWaiting();
        NetNotifyUI.Show(LocalizationManager.text("LOC_NET_CONNECTION_BREAK"), Restore);

        // Return to the login screen if a level starts to load before the player has confirmed the message. Loading closes all pages, so the player
        // can't confirm the message anymore.
        StartTask(RestoreWhenLevelLoads());
    }

    private IEnumerator<Wait> RestoreWhenLevelLoads()
    {
        yield return Wait.Until(static () => LevelLoader.IsLoadingLevel);
        Restore();
    }

    private void Restore()
    {
        StopTasks();
        MenuHelper.HideWaiting();
        NetManager.Instance.disconnectAll();
        if (LevelLoader.IsLoadingLevel)
            StartTask(LeaveLoad());
        else if (KeepsLevel && !NeedsBattleServer)
            RestoreInPlace();
        else
            way.BackToEnterGame();
    }

    private void RestoreInPlace()
    {
        MenuHelper.ShowWaiting(autoClose: false);
        NetManager.Instance.requestRestore(error =>
        {
            if (string.IsNullOrEmpty(error))
                Initialize(way);
            OnRestoreComplete(error);
        });
    }

    private void LeaveForLogin()
    {
        StopTasks();
        NetManager.Instance.disconnectAll();
        if (LevelLoader.IsLoadingLevel)
            StartTask(LeaveLoad());
        else
            way.BackToLoginUI(force: false);
    }

    private IEnumerator<Wait> LeaveWhenLevelLoads(Action then)
    {
        yield return Wait.Until(static () => LevelLoader.IsLoadingLevel);
        yield return Wait.For(LeaveLoad(then));
    }

    /// <summary>
    /// Waits until the current level is loaded, then returns to the login screen. If the level is waiting for data from the server, returns to the
    /// login screen immediately, because the connection is closed and the data can't arrive.
    /// </summary>
    /// <param name="then">Called when the login scene is loaded.</param>
    private IEnumerator<Wait> LeaveLoad(Action? then = null)
    {
        yield return Wait.Until(() => !LevelLoader.IsLoadingLevel || LevelLoader.Instance.IsWaitingNet);
        CoroutineManager.Instance.StopTasks();
        way.BackToLoginUI(force: true);
        if (then != null)
            LevelLoader.WhenLoaded(then);
    }

    private IEnumerator<Wait> WatchReachability()
    {
        var lastReachable = Time.AwakeNow;
        while (Time.AwakeNow - lastReachable <= NetworkReachableTimeout)
        {
            yield return Wait.RealSeconds(1);
            if (Machine.Reachability != Reachability.None)
                lastReachable = Time.AwakeNow;
        }

        NetLogger.LogError("Internet Reachability Not Reachable");
        OnBreaked();
    }

    private void StopWatching()
    {
        keeper?.Dispose();
        keeper = null;
        StopTasks();
    }
}
