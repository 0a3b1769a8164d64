using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// Creates the <see cref="PlatformSDK"/> for this build. Development builds select one with <see cref="BuildConfig.CurrentPlatform"/>. All other
/// builds use the desktop platform.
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
