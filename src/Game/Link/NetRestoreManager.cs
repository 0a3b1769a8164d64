using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;

namespace Hufu.Game.Net;

/// <summary>
/// Keeps the game server's link alive from game entry until the login scene loads again, notices when it is lost and brings the
/// player back.
/// </summary>
public sealed class NetRestoreManager : GoSingleton2<NetRestoreManager>
{
    private IWayBack way = null!;
    private ConnectionKeeper? keeper;

    /// <summary>Seconds without any network after which the link counts as lost.</summary>
    public static int NetworkReachableTimeout => ConnectionKeeper.NetworkReachableTimeout;

    /// <summary>The level holds something that the way through the login would lose, such as a battle: the link comes back in its place.</summary>
    public static bool KeepsLevel { get; set; }

    /// <summary>The level lives on the link to a battle server, which does not come back. It is left whatever it holds.</summary>
    public static bool NeedsBattleServer { get; set; }

    /// <summary>Starts to watch the game server's link; a watch from before is replaced.</summary>
    public static void Initialize(IWayBack way)
    {
        var manager = Instance;
        manager.way = way;
        manager.StopWatching();
        manager.keeper = new ConnectionKeeper(NetManager.Instance.GetConnection(Const.Server.OnlineServer)!);
        manager.StartTask(manager.WatchReachability());
    }

    public static void DestroySelf() => Existing?.Node.Destroy();

    /// <summary>The player signed out of the platform: back to the login, and not into the game by itself.</summary>
    public void OnLogout()
    {
        Log.Info("SDK logout, go back to login");
        LeaveForLogin();
    }

    /// <summary>
    /// Somebody else plays with this account now. The closed link must not count as lost later: that way leads back into the game.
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
        StartTask(LeaveNextLoad(TellAtLogin));

        void TellAtLogin() => NetNotifyUI.Show(notice, static () => { });
    }

    /// <summary>Ends a restore that was asked for with <see cref="NetManager.requestRestore"/>.</summary>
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
        StartTask(RestoreWithLevel());
    }

    /// <summary>A level that begins to load takes the notice away, and with it the player's answer.</summary>
    private IEnumerator<Wait> RestoreWithLevel()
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

    /// <summary>A level that begins to load takes the notice away, and there would be no server behind it.</summary>
    private IEnumerator<Wait> LeaveNextLoad(Action then)
    {
        yield return Wait.Until(static () => LevelLoader.IsLoadingLevel);
        yield return Wait.For(LeaveLoad(then));
    }

    /// <summary>A level can only be left when its load is over or waits for a server that will not answer any more.</summary>
    /// <param name="then">Runs when the login scene stands.</param>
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
        var lastReachable = Time.RealNow;
        while (Time.RealNow - lastReachable <= NetworkReachableTimeout)
        {
            yield return Wait.RealSeconds(1);
            if (Machine.Reachability != Reachability.None)
                lastReachable = Time.RealNow;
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
