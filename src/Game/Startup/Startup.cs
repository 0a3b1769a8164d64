using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Scripts;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Game.Startup;

/// <summary>
/// The first component of the game. Shows the splash picture, asks for consent if necessary, and starts the game's services. Their order matters.
/// </summary>
public sealed class Startup : Component
{
    /// <summary>Seconds during which something that has just appeared on the screen ignores taps, because players need time to notice it.</summary>
    public const double SecondsToSee = 0.6;

    private const string GestureKey = "__FIRST_BOOT_DEV_DETECT__";
    private const double FadeSeconds = 1;
    private const double SplashSeconds = 1.5 + 2 * FadeSeconds;

    private bool hasServices;

    /// <summary>Whether the secret gesture of the developers was made on the splash picture.</summary>
    public static bool DevGestureDetected { get; private set; }

    protected override void OnWake()
    {
        DataFolderCheck.Run();
        ObfuscateAssetNames.Initialize();
        StartTask(Run());
    }

    /// <summary>
    /// Deletes downloaded content that isn't needed any more. After an update of the program, deletes all downloaded content, because the new build
    /// contains its own.
    /// </summary>
    /// <returns>False if something couldn't be deleted.</returns>
    private static bool ForgetOldContent()
    {
        var file = Path.Combine(Machine.DataFolder, "version");
        var build = BuildConfig.Instance.BuildCode;
        var installed = int.TryParse(KeptFile.Read(file, Encoding.UTF8.GetString), CultureInfo.InvariantCulture, out var code) ? code : -1;
        Log.Info($"Installed Version {installed} Current {build}");
        var isNewBuild = installed == -1 || installed != build;
        if (isNewBuild)
            Preferences.Delete(Const.VERSION_NAME);
        var folder = isNewBuild ? Utility.AllDownloadsPath : Path.Combine(Utility.AllDownloadsPath, Utility.GetPlatformName);
        if (Directory.Exists(folder))
        {
            Log.Info("Delete Download Assets");
            if (!KeptFile.Delete(folder))
                return false;
        }

        if (isNewBuild)
            KeptFile.Write(file, Encoding.UTF8.GetBytes(build.ToString(CultureInfo.InvariantCulture)));
        return true;
    }

    /// <summary>Prepares the script system in the background, because this takes long and the login scene needs it.</summary>
    private static void PrepareScripts() => Task.Run(static () => RuntimeHelpers.RunClassConstructor(typeof(LuaSystem).TypeHandle));

    private void StartServices()
    {
        if (hasServices)
            return;
        hasServices = true;
        PrepareScripts();
        LogSystem.InitLog();
        NetLogger.Initialize();
        _ = NetManager.Instance;
        PlatformSDK.Initialize(SDKFactory.CreateSDK());
        Log.Info($"Graphic Device Type: {Machine.Graphics}");
        LoginMemory.ForgetVisit();
        PlatformSDK.Instance.OnLogout += static () => NetRestoreManager.Existing?.OnLogout();
        LevelLoader.SetLoader(LevelLoader.LoaderType.World, new PhaseWorldLoader());
        LevelLoader.SetLoader(LevelLoader.LoaderType.Battle, new PhaseBattleLoader());
        LevelLoader.SetLoader(LevelLoader.LoaderType.Worldwar, new Sieges.PhaseWorldwarLoader());
        Time.TargetFrameRate = 30;
        UiInput.UnseenSeconds = SecondsToSee;
        AssetBundleManager.UseInternalOnly = !ForgetOldContent() || BuildConfig.Instance.UseInternalOnly;
        AssetBundleManager.UseServer(RemoteConfig.ServerName);
        AssetBundlePacker.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
        InterfaceContent.Prepare();
        _ = AudioManager.Instance;
        GameApp.StartCoroutine(MemoryStrategy.ReleaseMemory());
    }

    private IEnumerator<Wait> Run()
    {
        if (PlatformUtils.LoadSplash() is { } picture)
            yield return Wait.For(ShowSplash(picture));
        KoreanPermissionPage.Ask(Node, () =>
        {
            StartServices();
            AssetBundleManager.LoadLevel("updaterui", "UpdaterUI", additive: true);
        });
    }

    /// <summary>Fades the picture in and out. The services start while the picture is fully visible, because nobody notices the delay then.</summary>
    private IEnumerator<Wait> ShowSplash(Texture picture)
    {
        var watch = Preferences.Has(GestureKey) ? null : StartTask(WatchForDevelopers());
        var node = new Node("Splash", Node) { Layer = Layers.Interface };
        node.Add<Panel>();
        var splash = node.Add<Image>();
        splash.Texture = picture;
        splash.KeepAspect = KeepAspect.ByHeight;
        splash.Height = Screen.Height;
        var start = Time.RealNow;
        var canStart = !KoreanPermissionPage.IsNeeded;
        for (var time = 0.0; time < SplashSeconds; time = Time.RealNow - start)
        {
            splash.Alpha = (float)Math.Clamp(Math.Min(time, SplashSeconds - time) / FadeSeconds, 0, 1);
            yield return Wait.Frame;
            if (time >= FadeSeconds && canStart)
                StartServices();
        }

        watch?.Stop();
        node.Destroy();
    }

    /// <summary>
    /// Waits for a secret gesture that developers can make on the splash picture. This is only possible at the first start after an installation.
    /// </summary>
    private static IEnumerator<Wait> WatchForDevelopers()
    {
        Preferences.Set(GestureKey, 1);
        var detector = new SplashGestureDetector();
        while (!detector.Detect())
            yield return Wait.Frame;
        DevGestureDetected = true;
    }
}
