using System.Globalization;
using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Platform;

/// <summary>What is different in this edition of the game. Nothing is kept: each question is asked anew.</summary>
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

    /// <summary>The player starts the login by a button of its own.</summary>
    public static bool ShowLoginButton() => Platform.CheckFlag(PlatformSDK.FlagType.LOGIN_UI_SHOW_LOGIN_BUTTON);

    public static bool IsNotchScreen() => Platform.CheckFlag(PlatformSDK.FlagType.NOTCH_SCREEN);

    public static bool IsShowLoadVedio() => Platform.CheckFlag("IsShowLoadVedio") || IsKorea();

    public static bool IsShowLoginVedio() => Platform.CheckFlag("IsShowLoginVedio") || IsKorea();

    public static bool IsTolvanWevroPlatform() => Platform.PlatformId is PartnerPlatform or PartnerCarryOnPlatform;

    /// <summary>Accounts of the partner's older servers can be carried on here.</summary>
    public static bool CanCarryOn() =>
        Platform.PlatformId == PartnerCarryOnPlatform && Platform.GetData("TargetPlatformID").Contains("1058", StringComparison.Ordinal);

    public static bool IsAuditColseFunction() => RemoteConfig.Instance.IsAuditColseFunction;

    public static bool IsDevMode() => false;

    /// <summary>The content patches it where there is a voice service.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static bool IsEnableChatVoice() => false;

    /// <summary>Each target platform has a configuration of its own beside the common one: "config.json" becomes "config77.json".</summary>
    public static string FilterRemoteConfigUrl(string url)
    {
        var target = Platform.GetData("TargetPlatformID");
        var end = url.LastIndexOf('.');
        return target.Length == 0 || end < 0 ? url : url.Insert(end, target);
    }

    /// <summary>True once a day for the account that is signed in.</summary>
    public static bool IsUidFirstLoginToday() => IsFirstOfDay(Platform.GetData("uid"));

    public static Texture? LoadSplash() => StreamingAssets.GetTexture("Splash.png");

    public static Texture? GetLogoTexture() => StreamingAssets.GetTexture("GameLogo.png");

    public static Texture? GetUpdaterUIBg() => StreamingAssets.GetTexture("UpdaterUIBg.png");

    public static string? GetUpdaterAnimationConfig() => StreamingAssets.GetTextAssetsString("UpdaterAnim.txt");

    public static Texture? GetUpdaterAnimationImage() => StreamingAssets.GetTexture("UpdaterAnim.png");

    public static string? GetCustomLocalization() => StreamingAssets.GetTextAssetsString("CustomLocalization.txt");

    public static string? GetVersionTexts() => StreamingAssets.GetTextAssetsString("VersionTexts.txt");

    /// <summary>The lines about rights are shown, unless the edition ships the file that takes them away.</summary>
    public static bool GetDisbaleCopyRight() => StreamingAssets.GetTextAssetsString("DisbaleCopyRight.txt") == null;

    /// <summary>True at the first call on a day of this machine; false without an account.</summary>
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
