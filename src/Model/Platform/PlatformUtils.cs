using System.Globalization;
using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Platform;

/// <summary>Returns which features and pictures this edition of the game has. Nothing is cached: every call asks the platform.</summary>
public static class PlatformUtils
{
    private const int PartnerPlatform = 598;
    private const int PartnerCarryOnPlatform = 599;

    private static PlatformSDK Platform => PlatformSDK.Instance;

    public static bool IsKorea() => Platform.CheckFlag("IsKorea");

    public static bool IsVietnam() => Platform.CheckFlag("IsVietnam");

    public static bool IsHmt() => Platform.CheckFlag(PlatformSDK.FlagType.IS_HMT);

    public static bool IsJapan() => Platform.CheckFlag("IsJapan");

    public static bool HasLocalePrice() => Platform.CheckFlag(PlatformSDK.FlagType.HAS_LOCALE_PRICE);

    public static bool DisableLogConfig() => Platform.CheckFlag("DisableLogConfig");

    public static bool HideUpdaterUIPrompt() => Platform.CheckFlag(PlatformSDK.FlagType.UPDATER_UI_HIDE_PROMPT);

    public static bool HideUpdaterUIProgress() => Platform.CheckFlag(PlatformSDK.FlagType.UPDATER_UI_HIDE_PROGRESSBAR);

    /// <summary>Returns whether the login page has a button that starts the login.</summary>
    public static bool ShowLoginButton() => Platform.CheckFlag(PlatformSDK.FlagType.LOGIN_UI_SHOW_LOGIN_BUTTON);

    public static bool IsNotchScreen() => Platform.CheckFlag(PlatformSDK.FlagType.NOTCH_SCREEN);

    public static bool IsShowLoadVedio() => Platform.CheckFlag("IsShowLoadVedio") || IsKorea();

    public static bool IsShowLoginVedio() => Platform.CheckFlag("IsShowLoginVedio") || IsKorea();

    public static bool IsTolvanWevroPlatform() => Platform.PlatformId is PartnerPlatform or PartnerCarryOnPlatform;

    /// <summary>Returns whether players can transfer their accounts from older servers.</summary>
    public static bool CanCarryOn() =>
        Platform.PlatformId == PartnerCarryOnPlatform && Platform.GetData("TargetPlatformID").Contains("1058", StringComparison.Ordinal);

    public static bool IsAuditColseFunction() => RemoteConfig.Instance.IsAuditColseFunction;

    public static bool IsDevMode() => false;

    /// <summary>
    /// Always false, because there is no voice service by default. For a platform that has a voice service, a Lua script can replace this method.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static bool IsEnableChatVoice() => false;

    /// <summary>
    /// Adds the number of the target platform to the name of the configuration file: "config.json" becomes "config77.json" for platform 77.
    /// </summary>
    public static string FilterRemoteConfigUrl(string url)
    {
        var target = Platform.GetData("TargetPlatformID");
        var end = url.LastIndexOf('.');
        return target.Length == 0 || end < 0 ? url : url.Insert(end, target);
    }

    /// <summary>Returns true on the first call of the day for the current account.</summary>
    public static bool IsUidFirstLoginToday() => IsFirstOfDay(Platform.GetData("uid"));

    public static Texture? LoadSplash() => StreamingAssets.GetTexture("Splash.png");

    public static Texture? GetLogoTexture() => StreamingAssets.GetTexture("GameLogo.png");

    public static Texture? GetUpdaterUIBg() => StreamingAssets.GetTexture("UpdaterUIBg.png");

    public static string? GetUpdaterAnimationConfig() => StreamingAssets.GetTextAssetsString("UpdaterAnim.txt");

    public static Texture? GetUpdaterAnimationImage() => StreamingAssets.GetTexture("UpdaterAnim.png");

    public static string? GetCustomLocalization() => StreamingAssets.GetTextAssetsString("CustomLocalization.txt");

    public static string? GetVersionTexts() => StreamingAssets.GetTextAssetsString("VersionTexts.txt");

    /// <summary>
    /// Returns whether to show the copyright lines, despite the method's name. Editions of the game that contain the file "DisbaleCopyRight.txt" hide
    /// them.
    /// </summary>
    public static bool GetDisbaleCopyRight() => StreamingAssets.GetTextAssetsString("DisbaleCopyRight.txt") == null;

    /// <summary>
    /// Returns true on the first call of the day for this account. The day is that of the device's clock. Always false if <paramref name="uid"/> is
    /// empty.
    /// </summary>
    public static bool IsFirstOfDay(string uid)
    {
        var key = $"{uid}DateKey";
        var today = DateTime.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (uid.Length == 0 || Preferences.GetText(key) == today)
            return false;
        Preferences.Set(key, today);
        return true;
    }
}
