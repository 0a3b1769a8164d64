using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Loginproto;

namespace Hufu.Game.Startup;

/// <summary>
/// Runs the login scene: checks the state of the servers, connects to the login server, signs the player in and shows the server list.
/// </summary>
public sealed partial class GameInitializer : Component
{
    private const string AutomaticPrefix = "AUTO|";
    private const double RetrySeconds = 2;

    private LoginWatch watch;

    /// <summary>Id of the signed-in account on its platform.</summary>
    public static string UserId { get; private set; } = "";

    private static LoginData Login => LoginData.Instance;

    private static LoginUI Screen => LoginUI.Instance!;

    protected override void OnStart()
    {
        watch = Node.Add<LoginWatch>();
        watch.GaveUp += TellSilence;
        Begin();
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>
    /// Shows a message, and calls <paramref name="then"/> when the player has closed it. If another message is already open, the new one appears
    /// after that one is closed.
    /// </summary>
    private static void Tell(string notice, Action then) => MenuHelper.ShowMessageBoxInTurn(notice, then, Screen);

    private static void ShowWait(string key) => Screen.ShowWaitUI(Util._T(key));

    private void Begin()
    {
        StopTasks();
        StartTask(Run());
    }

    private IEnumerator<Wait> Run()
    {
        yield return Wait.Until(static () => !LevelLoader.IsLoadingLevel && LoginUI.Instance != null && ModelAnimation.Instance != null);
        InitExceptionHandler();
        ModelAnimation.Instance!.Init();
        AssetBundleManager.LoadAssetBundleAsync(Const.AssetBundles.AB_HERO_ICON_NAME);
        if (Machine.Reachability == Reachability.None)
        {
            Screen.ErrorUI.Active = true;
            yield return Wait.Until(static () => Machine.Reachability != Reachability.None);
            Screen.ErrorUI.Active = false;
        }

        MenuManager.Instance.showPage(Const.Menu.PAGE_ESC_BUTTON);
        if (PlatformUtils.IsKorea())
            TermOfServicesUI.ShowIfNeed(() => StartTask(StartNext(showNotice: false)));
        else
            yield return Wait.For(StartNext(showNotice: !IsBackToSelectServer && !IsBackToEnterGame));
    }

    private IEnumerator<Wait> StartNext(bool showNotice)
    {
        StopListening();
        StartListening();
        if (showNotice && RemoteConfig.Instance.EnableNews)
            MenuManager.Instance.showPage(Const.Menu.PAGE_NOTICE);
        yield return Wait.For(Timer.GetTime(RemoteConfig.Instance.GetString("ServerTime") ?? ""));
        yield return Wait.For(LoadServerConfig());

        NetManager.Instance.disconnectAll();
        yield return Wait.For(ConnectToLogin());
        Screen.ForgetAccount();
        ShowWait("LOC_GAMEINITIALIZER_ACCOUNT_LOGIN");
        TryLogin(auto: true);
    }

    /// <summary>
    /// Subscribes to the events of the login. Call <see cref="StopListening"/> first. Otherwise, each event is handled twice if the login starts
    /// again.
    /// </summary>
    private void StartListening()
    {
        PlatformSDK.Instance.OnLogout += onSDKLogout;
        PlatformSDK.Instance.OnSelectLogin += AskHowToLogin;
        NetManager.Instance.ConnectionBreaked += onConnectionBreak;
        Screen.EnterGameClicked += OnEnterGameClicked;
        Screen.OnCarryOnAccount += AskForOldAccount;
        Screen.OnSwitchAccount += SwitchAccount;
        Screen.OnLoginClicked += LoginByHand;
    }

    private void StopListening()
    {
        PlatformSDK.Instance.OnLogout -= onSDKLogout;
        PlatformSDK.Instance.OnSelectLogin -= AskHowToLogin;
        NetManager.Instance.ConnectionBreaked -= onConnectionBreak;
        MenuManager.Existing?.unregisteEvent(InheritedEvent, OnInheritAgainLogin);
        if (LoginUI.Instance is not { } screen)
            return;
        screen.EnterGameClicked -= OnEnterGameClicked;
        screen.OnCarryOnAccount -= AskForOldAccount;
        screen.OnSwitchAccount -= SwitchAccount;
        screen.OnLoginClicked -= LoginByHand;
    }

    /// <summary>Loads the server list. If this fails, the login stops here and the player decides how to continue.</summary>
    private IEnumerator<Wait> LoadServerConfig()
    {
        ShowWait("LOC_UI_LOGIN_SERVER_TIP");
        var text = StreamingAssets.GetTextAssetsString("ServerStatusConfig.json");
        if (text == null)
        {
            var request = WebRequest.Get(RemoteConfig.Instance.ServerStatusUrl ?? "").Send();
            yield return Wait.For(request);
            if (request.Error != null)
                Log.Error(request.Error);
            else
                text = request.Text;
        }

        Screen.HideWaitUI();
        if (TakeServers(text))
            yield break;
        StopTasks();
        yield return Wait.Frame;
    }

    private bool TakeServers(string? text)
    {
        try
        {
            var config = JsonSerializer.Deserialize<LoginData.ServerConfig>(text ?? "{}") ?? new LoginData.ServerConfig();
            if (config.Maintenance || !config.IsServerStart())
            {
                Tell(config.Notification ?? "", AskToQuit);
                return false;
            }

            if (config.Servers.Length > 0)
            {
                Login.initServersConfig(config, text!);
                return true;
            }
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidOperationException)
        {
            Log.Error($"The state of the servers can't be read: {fault.Message}");
        }

        LoadConfigRetry();
        return false;
    }

    /// <summary>Asks whether to try again. The question can't be closed without an answer, because the login depends on it.</summary>
    private void LoadConfigRetry()
    {
        Screen.HideWaitUI();
        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_LOGIN_SERVER_ERROR_TIP_1"), isAgain =>
        {
            if (isAgain)
                Begin();
            else
                AskToQuit();
        }, canCancel: false);
    }

    private void AskToQuit() => PlatformSDK.Instance.Quit(isLeaving =>
    {
        if (isLeaving)
            GameWindow.Close();
        else
            Begin();
    });

    private static IEnumerator<Wait> ConnectToLogin()
    {
        SetLoginServer();
        return Connect(Const.Server.LoginServer, "LOC_GAMEINITIALIZER_TRY_RECONNECT", "LOC_GAMEINITIALIZER_CONNECT_FAILED", FindLoginServer);
    }

    private static void SetLoginServer() =>
        NetManager.Instance.setConnection(Const.Server.LoginServer, RemoteConfig.Instance.LoginServerHost, RemoteConfig.Instance.LoginServerPort);

    /// <summary>Loads the remote configuration again, because restarted servers may have a new address.</summary>
    private static IEnumerator<Wait> FindLoginServer()
    {
        var result = new RemoteConfigResult();
        yield return Wait.For(RemoteConfigResult.WaitRemoteConfig(result));
        if (result.TryUse())
            SetLoginServer();
    }

    /// <summary>Connects to a server. Tries again until the server answers.</summary>
    /// <param name="slot">The connection slot of the server.</param>
    /// <param name="trying">Localization key of the text shown during an attempt.</param>
    /// <param name="failed">Localization key of the text shown between two attempts.</param>
    /// <param name="find">Updates the server's address before the next attempt.</param>
    private static IEnumerator<Wait> Connect(int slot, string trying, string failed, Func<IEnumerator<Wait>> find)
    {
        while (true)
        {
            ShowWait(trying);
            bool? isOpen = null;
            NetManager.Instance.connect(slot, result => isOpen = result);
            yield return Wait.Until(() => isOpen != null);
            if (isOpen == true)
                yield break;
            ShowWait(failed);
            yield return Wait.RealSeconds(RetrySeconds);
            yield return Wait.For(find());
        }
    }

    /// <param name="auto">True to sign in without asking the player, if possible. False to let the player choose an account.</param>
    private void TryLogin(bool auto)
    {
        if (PlatformSDK.Instance.CheckFlag("MockUserId"))
        {
            PlatformSDK.Instance.Login(false, (uid, _, _) =>
            {
                UserId = uid;
                OnEnterGameClicked();
            });
            return;
        }

        if (!auto || Login.AutoSession is not { Length: > 0 } session)
        {
            PlatformSDK.Instance.Login(auto, onSDKLoginSuccess);
            return;
        }

        doThirdPartyLogin(Login.LastUserId, AutomaticPrefix + session, (error, reply) =>
        {
            if (error == ErrorCode.NoError)
            {
                TestAccountDiscard(reply!);
                return;
            }

            Login.AutoSession = "";
            PlatformSDK.Instance.Login(true, onSDKLoginSuccess);
        });
    }

    private void onSDKLoginSuccess(string uid, string username, string token)
    {
        Log.Info($"sdk login success {uid}");
        PlatformSDK.Instance.SetData("uid", uid);
        doThirdPartyLogin(uid, token, (error, reply) =>
        {
            if (error == ErrorCode.NoError)
            {
                TestAccountDiscard(reply!);
                return;
            }

            Log.Warning($"third party login err {error}");
            NetNotifyUI.Show(Const.GetErrorCodeLoc((int)error), () => StartTask(LoginAgain()));
        });
    }

    private IEnumerator<Wait> LoginAgain()
    {
        ShowWait("LOC_GAMEINITIALIZER_TRY_RELOGIN");
        yield return Wait.RealSeconds(RetrySeconds);
        TryLogin(auto: false);
    }

    /// <summary>
    /// Signs in to the login server with the player's account. The server returns a session, which is used to enter the game server and to sign in
    /// automatically next time.
    /// </summary>
    private static void doThirdPartyLogin(string uid, string token, Action<ErrorCode, sc_session_login?> callback)
    {
        // Hide the selected server and the button to enter it during the login, so that the player can't enter the server too early.
        Screen.ForgetAccount();
        ShowWait("LOC_GAMEINITIALIZER_ACCOUNT_LOGIN");
        var platform = PlatformSDK.Instance;
        UserId = Login.LastUserId = uid;
        Login.Session = platform.PlatformId == 0 ? uid : token;
        NetHelper.reqThirdPartyLogin(platform.SourceId, platform.PlatformId, uid, Login.Session, message =>
        {
            Screen.HideWaitUI();
            var reply = message.GetData<sc_session_login>();
            var error = ErrorOf(message, reply?.Error);
            if (error == ErrorCode.NoError)
            {
                Login.AutoSession = reply!.AutoLoginSession;
                if (reply.AutoLoginSession.Length > 0)
                    Login.Session = AutomaticPrefix + reply.AutoLoginSession;
                Login.ServerVersion = reply.Version;
            }

            callback(error, reply);
        });
    }

    /// <summary>Returns the error of a message or of its body. A missing body counts as an error.</summary>
    private static ErrorCode ErrorOf(NetMessage message, uint? error)
    {
        if (message.Error != ErrorCode.NoError)
            return message.Error;
        return error == null ? ErrorCode.DataError : (ErrorCode)error;
    }

    private void TestAccountDiscard(sc_session_login reply)
    {
        switch (reply.DiscardStatus)
        {
            case AccountDiscardStatus.Deleted:
                Tell(Util._T("LOC_UI_LOGIN_DETELED_ACCOUNT"), () => TryLogin(auto: false));
                break;
            case AccountDiscardStatus.Discarding:
                MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_LOGIN_DISCARDING_ACCOUNT"), isKept =>
                {
                    if (isKept)
                        DoAfterSDKLoginSuccess(reply);
                    else
                        TryLogin(auto: false);
                }, canCancel: false);
                break;
            default:
                DoAfterSDKLoginSuccess(reply);
                break;
        }
    }

    private void DoAfterSDKLoginSuccess(sc_session_login reply)
    {
        Screen.OnLoginSuccess();
        Login.SetAccountBindings(reply.Bindings);
        PlatformSDK.Instance.OnEvent("afterLoginEvent", reply.SdkRetJson);
        NetManager.Instance.send(Const.Server.LoginServer, NetRpc.Create(MessageId.ReqServerList, null, (NetMessage answer) =>
        {
            if (Util.BodyOf<sc_session_login>(answer) is { } list)
                ShowServers(list);
            else
                LoadConfigRetry();
        }));
    }

    private static void ShowServers(sc_session_login list)
    {
        Login.CheckServerInfo(list);
        Screen.HideWaitUI();
        if (IsBackToSelectServer)
        {
            IsBackToSelectServer = false;
            Screen.AutoShowServerInfo();
        }
        else if (IsBackToEnterGame)
        {
            IsBackToEnterGame = false;
            Screen.AutoEnterGame();
        }
        else
        {
            Screen.ShowInfo();
        }

        AfterInheritSerCurrentServer(Screen.InheritCheck);
    }

    /// <summary>Hides the button for transferring a character from an old server if the player has already transferred one.</summary>
    /// <param name="isJustTransferred">True if the player has just transferred the character. In this case, this method also selects the old server,
    /// because the server list still shows the character there.</param>
    private static void AfterInheritSerCurrentServer(bool isJustTransferred)
    {
        Screen.SetInheritCheck(false);
        var oldServer = Login.ServerInfos
            .FirstOrDefault(static server => server is { RedirectId: not 0, RoleId: > 0 } && server.GetBool("IsOld", false));
        if (oldServer == null)
            return;

        // Select the old server, because the server list still shows the transferred character there. The old server's entry also contains the id of
        // the new server. When the player enters the game, the client uses this id to connect to the new server.
        if (isJustTransferred)
            Login.CurrentServer = oldServer;
        Screen.SetInheritIsUsed(true);
    }

    private static void AskHowToLogin(string page, Action<string> choose)
    {
        Screen.HideWaitUI();
        MenuManager.Instance.showPage(page, choose);
    }

    private void SwitchAccount()
    {
        ShowWait("LOC_GAMEINITIALIZER_ACCOUNT_LOGIN");
        TryLogin(auto: false);
    }

    private void LoginByHand() => TryLogin(auto: false);

    private void AskForOldAccount()
    {
        MenuManager.Instance.unregisteEvent(InheritedEvent, OnInheritAgainLogin);
        MenuManager.Instance.registerEvent(InheritedEvent, OnInheritAgainLogin);
        MenuManager.Instance.showPage(Const.Menu.PAGE_CARRY_ON_PANEL_UI);
    }

    private void OnInheritAgainLogin(EventArgs args)
    {
        MenuManager.Instance.unregisteEvent(InheritedEvent, OnInheritAgainLogin);
        ShowWait("LOC_GAMEINITIALIZER_ACCOUNT_LOGIN");
        Screen.SetInheritCheck(true);
        TryLogin(auto: true);
    }
}
