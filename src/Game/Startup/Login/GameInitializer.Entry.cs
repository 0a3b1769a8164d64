/*
 * Runs the entry as a chain of coroutines and network callbacks. StartEnterGame creates a missing
 * role, looks up the game server, connects and sends the request. The reply reaches OnEnterGame,
 * which asks for the tutorial type and then starts ContinueEnterGame to load the tables, fill the
 * models and leave for the world. An error in a reply goes through Accept to ShowEnterGameError,
 * which stops the tasks and offers a new login. The steps share the current server's entry in
 * LoginData, which collects the role id, address and port on the way.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.Social;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;
using Loginproto;
using NetMsg;
using Onlineproto;

namespace Hufu.Game.Startup;

/// <summary>
/// Enters the game after a tap on the enter button: registers the player if they are new on this server, finds the address of the game server, and
/// fills PlayerData and WorldData with the data that the server sends.
/// </summary>
public sealed partial class GameInitializer
{
    private const string WorldLevel = "World2";
    private const int DefaultTutorial = 1;
    private const int FirstReminderHours = 5;
    private const int ReminderIntervalHours = 5;

    /// <summary>
    /// Static, because the static Leave method stops it when the player returns to the login.
    /// </summary>
    private static PlayTimeReminder? reminder;

    /// <summary>
    /// This task ends once the entry request is sent, not when the player is in the world.
    /// </summary>
    private GameTask? entry;

    private static string? DeviceId => Machine.Id == "n/a" ? null : Machine.Id;

    private void OnEnterGameClicked()
    {
        // Ignores a tap while the task is running. Both null and a finished task let a new one
        // start.
        if (entry is not { IsDone: false })
            entry = StartTask(StartEnterGame());
    }

    private IEnumerator<Wait> StartEnterGame()
    {
        Audio.Play("LoginStart");
        Screen.InfoUI.Active = false;
        ShowWait("LOC_GAMEINITIALIZER_ENTER_GAME");
        var server = Login.CurrentServer!;
        var isMocked = PlatformSDK.Instance.CheckFlag("MockUserId");
        // Role id 0 means that the player has no role on this server. CreateRole stores the new id
        // in the same entry, and RequestEntry reads it from there.
        if (server.RoleId == 0)
            yield return Wait.For(CreateRole(server));
        // With the flag set, the address and port that the entry already holds are used.
        if (!isMocked)
            yield return Wait.For(GetGameServerInfo(server));

        NetManager.Instance.disconnect(Const.Server.LoginServer);
        NetManager.Instance.setConnection(Const.Server.OnlineServer, server.Ip ?? "", server.Port);
        // Set once before the first attempt, so the limit covers all attempts together. Connect
        // runs RestartLoginAfter after each failure.
        var deadline = Time.RealNow + LoginWatch.Patience.TotalSeconds;
        yield return Wait.For(Connect(
            Const.Server.OnlineServer, "LOC_GAMEINITIALIZER_CONNECT_GAME_SERVER", "LOC_GAMEINITIALIZER_CONNECT_GAME_SERVER_FAILED",
            () => RestartLoginAfter(deadline)));
        RequestEntry(server);
    }

    /// <summary>
    /// Before the deadline this only waits a frame, and Connect then tries the same address again.
    /// </summary>
    private IEnumerator<Wait> RestartLoginAfter(double deadline)
    {
        // If the game server can't be reached in time, sign in again. The game server may have a new address, which the login server knows.
        if (Time.RealNow > deadline)
            reconnect(autoLogin: true);
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> CreateRole(LoginData.ServerInfo server)
    {
        var isDone = false;
        NetHelper.reqCreateRole(server.Id, DeviceId, Machine.Model, Machine.Language, message =>
        {
            var reply = message.GetData<sc_create_role>();
            if (!Accept(message, reply?.Error))
                return;
            // The reply can't be null here, because Accept treats a missing body as an error.
            server.RoleId = (int)reply!.Userid;
            isDone = true;
        });
        yield return Wait.Until(() => isDone);
    }

    private IEnumerator<Wait> GetGameServerInfo(LoginData.ServerInfo server)
    {
        var isDone = false;
        NetHelper.reqGameServerInfo(server.HostId, server.Id, message =>
        {
            var reply = message.GetData<sc_get_online_info>();
            if (!Accept(message, reply?.Error))
                return;
            // Restore reads this address and port again after a connection loss.
            server.Ip = reply!.ServerIp;
            server.Port = (int)reply.ServerPort;
            isDone = true;
        });
        yield return Wait.Until(() => isDone);
    }

    private void RequestEntry(LoginData.ServerInfo server)
    {
        var user = UserId;
        var session = Login.Session;
        var role = server.RoleId;
        // The three values are replaced together or not at all. The server entry keeps its own
        // role id, and the host id still comes from it.
        if (RemoteConfig.Instance.GetBool(RemoteConfigNames.Debug.ALLOW_MOCK_USER, false) && MockUserPanel.Instance is { IsComplete: true } mock)
        {
            user = mock.userId;
            session = mock.session;
            role = mock.roleId;
            Log.Info($"Using Mocking Mode, userId={user}, roleId={role}");
        }

        NetHelper.reqEnterGame(
            PlatformSDK.Instance.SourceId, PlatformSDK.Instance.PlatformId, server.HostId, role, user, session,
            "", DeviceId, Machine.Model, Machine.Language, "", OnEnterGame);
    }

    private void OnEnterGame(NetMessage message)
    {
        Screen.HideWaitUI();
        var snapshot = message.GetData<sc_enter_srv>();
        if (!Accept(message, snapshot?.Error))
            return;
        // This type is only a proposal. The type in the server's answer takes precedence.
        var request = new CSCheckNewGuideType { Type = (uint)FindTutorialType() };
        NetHelper.send(NetRpc.Create(MessageId.CSCheckNewGuideType, request, (NetMessage answer) =>
        {
            // Passing 0 lets an answer without a body through. If type 1 was sent and no body
            // comes back, the tutorial type stays 1.
            if (Accept(answer, bodyError: 0))
                StartTask(ContinueEnterGame(snapshot!, (int)(answer.GetData<SCCheckNewGuideType>()?.Type ?? request.Type)));
        }));
    }

    /// <summary>Returns the type of the tutorial. The remote configuration can specify it, otherwise it comes from the tables.</summary>
    private static int FindTutorialType()
    {
        var forced = RemoteConfig.Instance.GetInt("ExamineUseTutorialType", 0);
        if (forced != 0)
            return forced;
        var value = ParameterActivityTable.Instance.findByName(ActivityParameter.NEWGUID_TYEP)?.Value;
        // A missing row or a text such as "2a" gives DefaultTutorial, which is 1, while "2" gives
        // 2.
        return int.TryParse(value, CultureInfo.InvariantCulture, out var type) ? type : DefaultTutorial;
    }

    /// <summary>
    /// The message's own error comes before the body's. After a false result, callers must only
    /// return, because the error is already being handled.
    /// </summary>
    private bool Accept(NetMessage message, uint? bodyError)
    {
        var error = ErrorOf(message, bodyError);
        if (error != ErrorCode.NoError)
            ShowEnterGameError(error);
        return error == ErrorCode.NoError;
    }

    /// <summary>Cancels the entry into the game and shows the error. When the player closes the message, the login starts again.</summary>
    private void ShowEnterGameError(ErrorCode error)
    {
        Log.Error($"enter game error {error}");
        // Ends coroutines such as CreateRole, which would otherwise go on waiting for a flag that
        // a failed reply doesn't set.
        StopTasks();
        Screen.HideWaitUI();
        Tell(Const.GetErrorCodeLoc((int)error), () => reconnect(autoLogin: true));
    }

    private IEnumerator<Wait> ContinueEnterGame(sc_enter_srv snapshot, int tutorialType)
    {
        ShowWait("LOC_GAMEINITIALIZER_LOADING_DATA");
        // Script ids 0 and 1 both give "season_1", and 3 gives "season_3".
        ConfigDataUtil.CurrentVariant = string.Create(CultureInfo.InvariantCulture, $"season_{Math.Max(1, snapshot.ScriptId)}");
        yield return Wait.For(DesignDataLoader.Load());
        // Stops before FillModels, so missing tables leave the existing player and world data in
        // place.
        if (DesignDataLoader.MissingTables.Count > 0)
        {
            Log.Error($"These tables are missing: {string.Join(", ", DesignDataLoader.MissingTables)}");
            ShowEnterGameError(ErrorCode.DataError);
            yield break;
        }

        InitKickNotify();
        FillModels(snapshot, tutorialType);
        Log.Info($"Player of id: {Player.PlayerId} initialized");
        TutorialSystem.Initialize();
        WorldMenuRestoreManager.clearLastWorldUI();
        BadWordFilter.Instance.init();
        if (PlatformUtils.IsEnableChatVoice())
            VoiceManager.Instance.Init(static error => Log.Info(error.Length > 0 ? error : "Spoken messages can be sent"));
        NetRestoreManager.Initialize(wayBack);

        var hasAttributes = false;
        Player.SyncInitUserAttrData(() => hasAttributes = true);
        // Holds back the world level until the callback has run.
        yield return Wait.Until(() => hasAttributes);
        LeaveForWorld();
    }

    /// <summary>Replaces all data about the player and the world with the data from the server.</summary>
    private static void FillModels(sc_enter_srv snapshot, int tutorialType)
    {
        // Restore calls this method too. It keeps the old player in a variable first and hands it
        // to the new one afterwards.
        Timer.setServerTime(snapshot.Servtime);
        PlayerData.Initialize(true);
        ChatManager.Instance.Follow(Player);
        WorldData.Initialize(true);
        Player.TutorialType = tutorialType;
        Player.setData(snapshot);
        WorldData.Instance.setData(snapshot);
        UIUpdateTips.Initialize(true);
        // The player id is used only after setData has filled the new player from the snapshot.
        NetLogger.LogRoleId(Player.PlayerId);
        PlatformSDK.Instance.SetRoleId(Player.PlayerId);
    }

    private void LeaveForWorld()
    {
        // From here on, a lost connection must not start the login coroutines again. The restore
        // handler added below starts Restore instead, and cancelling it stops that task.
        StopListening();
        watch.Enabled = false;
        var handler = new NetRestoreHandler("Login");
        handler.RestoreRequested += OnRestoreRequested;
        handler.RestoreCancelled += static _ => restoring?.Stop();
        NetManager.Instance.addRestoreHandler(handler);
        SendSDKEvent();
        Screen.HideWaitUI();
        LevelLoader.LoadWorldLevel(WorldLevel);
    }

    private static void SendSDKEvent()
    {
        var platform = PlatformSDK.Instance;
        var server = Login.CurrentServer!;
        PaymentGuard.SetRoleId(Player.PlayerId);
        platform.OnEvent("serverConnect");
        // A new user's event carries no details, while a returning player's event adds level, id,
        // name and server.
        if (Player.IsNewUser)
            platform.OnEvent("firstEnterServer");
        else
            platform.OnEvent("enterServer", Number(Player.PlayerLevel), Number(Player.PlayerId), Player.PlayerName, Number(server.Id), server.Name ?? "");
        if (RemoteConfig.Instance.GetBool("IsOpenASS", false))
            StartReminder();

        static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    private static void StartReminder()
    {
        // Stops the reminder of an earlier entry, so that two don't run side by side.
        reminder?.Stop();
        reminder = PlayTimeReminder.Start(
            PlatformSDK.Instance.GetData("uid"), PlatformUtils.IsUidFirstLoginToday(), FirstReminderHours, ReminderIntervalHours,
            static hours => MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_UI_ANTISYSTEM_MSG_TIPS", hours)));
    }
}
