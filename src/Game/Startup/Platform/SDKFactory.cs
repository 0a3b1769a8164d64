using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// Creates the <see cref="PlatformSDK"/> for this build. The setting <see cref="BuildConfig.CurrentPlatform"/> can select one for development:
/// "Internal" or "Mock". With any other value, the desktop platform is used.
/// </summary>
public static class SDKFactory
{
    public static PlatformSDK CreateSDK() => BuildConfig.Instance.CurrentPlatform switch
    {
        "Internal" => new PlatformSDKInternal(),
        "Mock" => new PlatformSDKMock(),
        _ => new PlatformSDKAndroid(new DesktopPlatform()),
    };
}
