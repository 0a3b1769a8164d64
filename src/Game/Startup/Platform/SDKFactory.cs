using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// Creates the <see cref="PlatformSDK"/> that the build's configuration names. Only development builds name one; all others use the desktop platform.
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
