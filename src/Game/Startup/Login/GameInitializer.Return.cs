using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Onlineproto;

namespace Hufu.Game.Startup;

/// <content>Returns from the game to the login, and returns to the game after a connection loss.</content>
public sealed partial class GameInitializer
{
    private const string LoginLevel = "Login";

    /// <summary>Event that is sent after the player has transferred an account to this device. The game then signs in again.</summary>
    public const string InheritedEvent = Const.UIEvents.EVENT_IN_HERIT_AGAIN_LOGIN;

    private static readonly WayBack wayBack = new();

    private static GameTask? restoring;

    /// <summary>Whether the next login scene opens the server list at once.</summary>
    public static bool IsBackToSelectServer { get; private set; }

    /// <summary>Whether the next login scene enters the game automatically.</summary>
    public static bool IsBackToEnterGame { get; private set; }

    /// <param name="force">Whether to interrupt the loading of another scene. If false, the login scene doesn't open while another scene is
    /// loading.</param>
    public static void BackToLoginUI(bool force)
    {
        NetManager.Instance.disconnectAll();
        Leave(force);
    }

    public static void BackToEnterGame(bool force)
    {
        IsBackToEnterGame = true;
        BackToLoginUI(force);
    }

    public static void BackToSelectServer()
    {
        IsBackToSelectServer = true;
        BackToLoginUI(force: false);
    }

    /// <summary>Signs the player out, so that the next login asks for an account.</summary>
    public static void LogoutToLoginUI(bool force)
    {
        NetManager.Instance.disconnectAll();
        Login.AutoSession = "";
        PlatformSDK.Instance.Logout();
        Leave(force);
    }

    /// <summary>Listens for the server's message that the account was logged in somewhere else.</summary>
    public static void InitKickNotify() => Pushes.Take(MessageId.SCKickPlayer, static _ =>
    {
        PlatformSDK.Instance.OnEvent("KickedOffline");
        NetRestoreManager.Instance.OnKicked();
    });

    /// <summary>
    /// Logs an exception that was thrown in a battle. The battle then continues. If the remote configuration says so, the exception is also shown to
    /// the player.
    /// </summary>
    public static void OnBattleException(Exception fault) => ShowException(fault);

    private static void Leave(bool force)
    {
        reminder?.Stop();
        reminder = null;
        TutorialSystem.Instance.SendEvent(TutorialSystem.LogoutEventName);
        MenuManager.Instance.sendEvent(TutorialSystem.LogoutEventName);
        LevelLoader.LoadLoginLevel(LoginLevel, force);
    }

    private static void InitExceptionHandler() => NetRpc.OnException = NetManager.OnException = static fault =>
    {
        if (LevelLoader.IsLoadingLevel)
            Log.Error(fault);
        else
            ShowException(fault);
    };

    private static void ShowException(Exception fault)
    {
        Log.Error(fault);
        if (RemoteConfig.Instance.GetBool("ShowExceptionPage", false))
            MenuManager.Instance.showPage(Const.Menu.PAGE_ERROR_LOG, fault.StackTrace);
    }

    /// <summary>Restores the connection to the game server without leaving the world.</summary>
    private static void OnRestoreRequested(NetRestoreHandler handler) => restoring = GameApp.StartCoroutine(Restore(handler));

    private static IEnumerator<Wait> Restore(NetRestoreHandler handler)
    {
        var server = Login.CurrentServer!;
        NetManager.Instance.setConnection(Const.Server.OnlineServer, server.Ip ?? "", server.Port);
        var end = Time.RealNow + LoginWatch.Patience.TotalSeconds;
        for (var isOpen = false; !isOpen;)
        {
            bool? result = null;
            NetManager.Instance.connect(Const.Server.OnlineServer, isConnected => result = isConnected);
            yield return Wait.Until(() => result != null);
            isOpen = result == true;
            if (!isOpen && Time.RealNow > end)
            {
                handler.MarkAsDone("the game server stays away");
                yield break;
            }

            if (!isOpen)
                yield return Wait.RealSeconds(RetrySeconds);
        }

        NetHelper.reqReLogin(server.RoleId, Login.Session, message =>
        {
            var snapshot = message.GetData<sc_enter_srv>();
            if (message.Error != ErrorCode.NoError || snapshot is not { Error: 0 })
            {
                handler.MarkAsDone($"enter game fail, error {(message.Error != ErrorCode.NoError ? message.Error : snapshot?.Error)}");
                return;
            }

            var before = Player;
            FillModels(snapshot, before.TutorialType);
            Player.GoOn(before);
            PlatformSDK.Instance.OnEvent("serverConnect");
            Player.SyncInitUserAttrData(() => handler.MarkAsDone());
            InitKickNotify();
        });

        // Don't wait forever for the server's answer. When the time is up, the player returns to the login screen.
        end = Time.RealNow + LoginWatch.Patience.TotalSeconds;
        yield return Wait.Until(() => handler.isDone || Time.RealNow > end);
        if (!handler.isDone)
            handler.MarkAsDone("the game server does not answer");
    }

    private void onConnectionBreak()
    {
        Log.Info("connection break, try reconnect");
        StopTasks();
        StartTask(ReconnectAfterPause());
    }

    /// <summary>Connects to the login server again after a pause. The pause avoids flooding a server that closes each connection at once.</summary>
    private IEnumerator<Wait> ReconnectAfterPause()
    {
        CloseServers();
        ShowWait("LOC_GAMEINITIALIZER_CONNECT_FAILED");
        yield return Wait.RealSeconds(RetrySeconds);
        yield return Wait.For(Reconnect(autoLogin: true));
    }

    private void TellSilence()
    {
        StopTasks();
        NetRestoreManager.DestroySelf();
        NetManager.Instance.disconnectAll();
        Screen.HideWaitUI();
        Tell(Util._T("LOC_GAMEINITIALIZER_NO_ANSWER"), () => reconnect(autoLogin: true));
    }

    /// <summary>Hides the server selection, because without the login server the player can't enter any server.</summary>
    private static void CloseServers()
    {
        Screen.ForgetAccount();
        MenuManager.Instance.hidePage(Const.Menu.PAGE_SERVERLIST);
    }

    private void onSDKLogout() => reconnect(autoLogin: false);

    /// <summary>Signs in again without reloading the scene.</summary>
    private void reconnect(bool autoLogin)
    {
        StopTasks();
        StartTask(Reconnect(autoLogin));
    }

    private IEnumerator<Wait> Reconnect(bool autoLogin)
    {
        CloseServers();

        // Close all connections, because a connection that is still open can't be opened again.
        NetManager.Instance.disconnectAll();
        Log.Info($"reconnect to {RemoteConfig.Instance.LoginAddress}...");
        yield return Wait.For(ConnectToLogin());
        Log.Info($"reconnect to {RemoteConfig.Instance.LoginAddress} success");
        ShowWait("LOC_GAMEINITIALIZER_ACCOUNT_LOGIN");
        TryLogin(autoLogin);
    }

    private sealed class WayBack : IWayBack
    {
        void IWayBack.BackToEnterGame() => GameInitializer.BackToEnterGame(force: false);

        void IWayBack.BackToLoginUI(bool force) => GameInitializer.BackToLoginUI(force);
    }
}
