/*
 * Runs the start of the game as one long task: OnStart starts Run, which waits for its steps one
 * after another, from the first video to the login scene. The steps share the one Dialog, whose
 * answer must be read before the next question is shown, and the fields isDeveloper and
 * hasNewContent, which earlier steps set for later ones. A step that must not let the game go on
 * stops the tasks and then yields once, so that control doesn't return to Run. The configuration
 * has to be fetched before the version check, the log upload and the content update.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Scripts;
using Hufu.Game.Settings;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>
/// The first screen after the splash picture. Downloads the remote configuration, rejects builds that are too old, updates the content and opens the
/// login scene.
/// </summary>
public sealed partial class UpdaterUI : Component
{
    private const string DEV_MODE_KEY = "__DEV_MODE__";
    /// <summary>
    /// Only the presence of this key counts, not its value. With another spelling, devices that
    /// have already played would count as new.
    /// </summary>
    private const string FirstOpenKey = "IsFisrtOpenGameBundle";
    private const string SceneBundle = "updaterui";
    /// <summary>
    /// Failed downloads in a row before the player is asked whether to go on.
    /// </summary>
    private const int Attempts = 6;
    private const double DetectionTimeout = 1;
    private const double RetrySeconds = 2;
    private const double ChangeServerSeconds = 1.5;
    private const double LatestVersionSeconds = 1;

    /// <summary>
    /// Holds for this run only, unlike DevMode, because being in the team's network also sets it.
    /// </summary>
    private bool isDeveloper;
    private int assetServer;

    /// <summary>Whether the developers' pass phrase was entered on this device.</summary>
    public static bool DevMode
    {
        get => Preferences.GetInt(DEV_MODE_KEY) == 1;
        set => Preferences.Set(DEV_MODE_KEY, value ? 1 : 0);
    }

    /// <summary>
    /// Looked up at each use, so that no step holds on to an older instance.
    /// </summary>
    private static RemoteConfig Config => RemoteConfig.Instance;

    /// <summary>
    /// Turns false during the first run already, as soon as ShowFirstVideo stores the key.
    /// </summary>
    private static bool IsFirstOpen => !Preferences.Has(FirstOpenKey);

    protected override void OnStart()
    {
        // Has to come before Run, whose steps show texts at once. A key without a text is shown as
        // the key itself.
        LocalizationManager.SetTranslator(UpdaterUITextManager.Instance.Translate);
        StartTask(Run());
    }

    private IEnumerator<Wait> Run()
    {
        Dress();
        yield return Wait.For(ShowFirstVideo());
        yield return Wait.For(TellIfUnsaved());
        yield return Wait.For(MachineNotices.AskAtStart(AskOrQuit));
        yield return Wait.For(WaitForNetwork());
        AssetBundleManager.UnloadAssetBundle(SceneBundle);
        yield return Wait.For(AskDeveloper());
        yield return Wait.For(FetchConfiguration());
        yield return Wait.For(CheckVersion());
        // Comes before UpdateContent, because the answers decide which content is used.
        if (isDeveloper)
            yield return Wait.For(AskAboutContent());
        UploadLogs();
        yield return Wait.For(UpdateContent());
        yield return Wait.For(GoNext());
    }

    private IEnumerator<Wait> TellIfUnsaved()
    {
        if (DataFolderCheck.Unwritable is { } folder)
            yield return Wait.For(AskOrQuit($"{Util.Fill("LOC_UPDATERUI_NO_SAVING", folder)}\n{Util._T("LOC_UPDATERUI_NOTICE_GO_ON")}"));
        // Reached when the folder is writable or the player chose to go on. Quitting at the
        // question leaves the problem unacknowledged.
        DataFolderCheck.Acknowledge();
    }

    /// <summary>
    /// Waits without a time limit, and returns at once if there is a connection of any kind.
    /// </summary>
    private IEnumerator<Wait> WaitForNetwork()
    {
        if (Machine.Reachability != Reachability.None)
            yield break;
        PromptLabel.Text = Util._T("LOC_UPDATERUI_NO_WAY_CONNECT");
        yield return Wait.Until(static () => Machine.Reachability != Reachability.None);
    }

    /// <summary>
    /// Lets developers use another remote configuration. They are recognized by the pass phrase, or because they are in the team's network.
    /// </summary>
    private IEnumerator<Wait> AskDeveloper()
    {
        var build = BuildConfig.Instance;
        if (Startup.DevGestureDetected && build.DevPassPhrase.Length > 0)
        {
            yield return Wait.For(Dialog.Show("password", isInput: true));
            // The |= keeps a stored true, so a wrong phrase or a cancelled dialog doesn't end
            // developer mode.
            DevMode |= Dialog.isYes && Dialog.inputText == build.DevPassPhrase;
        }

        isDeveloper = DevMode;
        if (build is { IsDevelopment: true, DevDetectionUrl.Length: > 0 })
        {
            var request = WebRequest.Get(build.DevDetectionUrl);
            request.TimeoutSeconds = DetectionTimeout;
            yield return Wait.For(request.Send());
            // Only an answer with status 200 and no error counts. A timeout after one second
            // leaves the result of the pass phrase as it is.
            isDeveloper |= request is { Status: 200, Error: null };
        }

        if (!isDeveloper)
            yield break;
        yield return Wait.For(Dialog.Show(Util._T("LOC_UPDATERUI_DEV_SET_REMOTE_URL")));
        // Declining keeps the current address but not the role: isDeveloper stays true, and Run
        // still asks about the content.
        if (!Dialog.isYes)
            yield break;
        yield return Wait.For(Dialog.Show(RemoteConfig.Url, isInput: true));
        if (!Dialog.isYes)
            yield break;
        var address = Dialog.inputText;
        // A bare name is looked up on the developers' host: "test" becomes the path
        // /zel-remotes/test there. Text with a slash, or none at all, is taken as typed.
        RemoteConfig.Url = address.Length == 0 || address.Contains('/') ? address : $"http://{build.DevHost}/zel-remotes/{address}";
        AssetBundleManager.UseServer(RemoteConfig.ServerName);
        // Makes GoNext load the interface content again, since the server may now be another one.
        hasNewContent = true;
    }

    /// <summary>Downloads the remote configuration and tries again after errors. If the player gives up, the game quits.</summary>
    private IEnumerator<Wait> FetchConfiguration()
    {
        for (var attempt = 1;; attempt++)
        {
            PromptLabel.Text = PlatformUtils.HideUpdaterUIPrompt() ? "" : Util._T("LOC_UPDATERUI_CHECKING_VERSION");
            // Stands inside the loop, so the question returns before every attempt.
            if (PlatformUtils.IsVietnam())
                yield return Wait.For(AskOrQuit(Util._T("LOC_UPDATERUI_BEGIN_ASK")));
            var result = new RemoteConfigResult();
            yield return Wait.For(RemoteConfigResult.WaitRemoteConfig(result));
            if (result.TryUse())
                yield break;

            Log.Error(result.error!);
            // Doesn't come back, so a refused address is not tried again.
            if (result.IsRefused)
                yield return Wait.For(TellRefusal());
            // Attempts 1 to 5 wait two seconds and try again; the sixth failure asks the player.
            if (attempt < Attempts)
            {
                PromptLabel.Text = PlatformUtils.HideUpdaterUIPrompt() ? "" : Util._T("LOC_UPDATERUI_CHECK_VERSION_ERROR");
                yield return Wait.RealSeconds(RetrySeconds);
                continue;
            }

            yield return Wait.For(AskOrQuit(Util._T("LOC_UPDATERUI_RETRY_ASK")));
            // The loop's increment turns this into 1, which gives the player a full new round of
            // six attempts.
            attempt = 0;
        }
    }

    /// <summary>
    /// Tells the player that the game refuses to load its configuration over an unencrypted connection, and quits. An attacker could change such a
    /// configuration and make the game run other scripts.
    /// </summary>
    private IEnumerator<Wait> TellRefusal()
    {
        PromptLabel.Text = "";
        yield return Wait.For(Dialog.Show(Util.Fill("LOC_UPDATERUI_PLAIN_ADDRESS", RemoteConfig.Url), yes: "LOC_UPDATERUI_QUIT"));
        // Quits whatever the answer was, as the dialog's result isn't read.
        Quit();
        yield return Wait.Frame;
    }

    /// <summary>
    /// Checks whether the servers still accept this build. If it is too old, asks the player to download a new one, and doesn't start the game.
    /// </summary>
    private IEnumerator<Wait> CheckVersion()
    {
        // Applies the switches for the hint, the intro and the prompt, which can be read only now
        // that the configuration is there.
        ShowConfigured();
        PlatformSDK.Instance.UpdateRemoteConfig();
        var build = BuildConfig.Instance.BuildCode;
        Log.Info($"mininum client version require: {Config.RequiredVersion} current {build}");
        // An equal number is enough: with 120 required, build 120 passes and 119 is stopped.
        if (build >= Config.RequiredVersion)
            yield break;
        SetPromptText(Util._T("LOC_UPDATERUI_UPDATE_CLIENT"));
        yield return Wait.For(AskOrQuit(Util._T("LOC_UPDATERUI_UPDATE_ASK")));
        Machine.OpenBrowser(Config.ClientUpdateUrl ?? BuildConfig.Instance.ClientUpdateUrl);
        // Ends the start without closing the window, so this screen stays behind the browser.
        // Declining has already quit in AskOrQuit.
        StopTasks();
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> AskAboutContent()
    {
        yield return Wait.For(Dialog.Show(Util._T("LOC_UPDATERUI_DEV_USE_INTERNAL")));
        if (Dialog.isYes)
        {
            // Set before the manifest is reloaded, so that the reload already runs under this
            // setting.
            AssetBundleManager.UseInternalOnly = true;
            AssetBundleManager.ReloadManifest();
            yield break;
        }

        yield return Wait.For(Dialog.Show(Util._T("LOC_UPDATERUI_DEV_DETELE_DOWNLOADED")));
        if (!Dialog.isYes || !Directory.Exists(Utility.GetDownloadAssetsPath))
            yield break;
        KeptFile.Delete(Utility.GetDownloadAssetsPath);
        // The content update isn't reached in this run; the next start finds the download folder
        // gone.
        Quit();
        yield return Wait.Frame;
    }

    /// <summary>Uploads the logs of the last run if it had errors and the remote configuration asks for them.</summary>
    private static void UploadLogs()
    {
        var address = Config.LogUploadUrl ?? "";
        if (Config.AutoUploadErrorLog && address.Length > 0)
            LogSystem.UploadLog(address, static (error, id) => Report("Auto Upload Log", error, id), isAutomatic: true);
        PlatformSDK.Instance.SetData("IsAuditColseFunction", PlatformUtils.IsAuditColseFunction() ? "true" : "false");
        if (Config.GetBool(RemoteConfigNames.Network.AUTO_UPLOAD, false))
            NetLogger.UploadLog(address, static (error, id) => Report("Auto Upload Net Log", error, id), isAutomatic: true);

        // An empty error means success, and then the id of the upload is logged.
        static void Report(string what, string error, string id) => Log.Info(error.Length > 0 ? $"{what} Error {error}" : $"{what} {id}");
    }

    /// <summary>Opens the login scene. This screen stays visible until the scene is loaded.</summary>
    private IEnumerator<Wait> GoNext()
    {
        PlatformSDK.Instance.OnEvent(Const.SDKEventName.LOADING_START);
        // Lets the motto finish. Without an intro, the condition holds at once.
        yield return Wait.Until(() => Intro is not { IsPlaying: true });
        // The translator is a method of the text manager, so it is detached before that object is
        // destroyed.
        LocalizationManager.SetTranslator(null);
        UpdaterUITextManager.Instance.Node.Destroy();
        if (hasNewContent)
            InterfaceContent.Load();
        // The next loads replace the current scene. Without this, they would take away this screen
        // and the task that is running here.
        Node.SurviveSceneLoads();
        Guard.Run(LuaSystem.LoadMainScript);
        yield return Wait.For(AssetBundleManager.LoadLevelAsync("globals", "Globals", additive: false));
        SettingManager.Instance.Init();
        MachineNotices.ShowInGame();

        yield return Wait.For(LoadScene("Login", additive: false));
        // Added to "Login", which has to be loaded first because its own load replaces what was
        // there.
        yield return Wait.For(LoadScene("LoginUI", additive: true));
        MenuManager.Instance.init();
        LevelLoader.SetInitialLevelName("Login");
        AudioManager.Instance.InitAudioBus(AudioBus.LOGIN);
        PlatformSDK.Instance.OnEvent(Const.SDKEventName.LOADING_COMPLETE);
        Node.Destroy();
    }

    private static IEnumerator<Wait> LoadScene(string name, bool additive)
    {
        var isLoaded = false;
        // The flag exists before the load starts, so a callback that comes at once isn't missed.
        DynamicSceneLoader.LoadSceneAsync(name, additive, () => isLoaded = true);
        yield return Wait.Until(() => isLoaded);
    }

    /// <summary>
    /// Returns to the caller only after a yes; any other answer quits the game.
    /// </summary>
    private IEnumerator<Wait> AskOrQuit(string question)
    {
        yield return Wait.For(Dialog.Show(question));
        if (Dialog.isYes)
            yield break;
        Quit();
        yield return Wait.Frame;
    }

    private void Quit()
    {
        StopTasks();
        GameWindow.Close();
    }
}
