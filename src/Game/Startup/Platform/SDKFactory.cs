using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>Chooses the door to the platform. Only builds for development name one of their own.</summary>
public static class SDKFactory
{
    public static PlatformSDK CreateSDK() => BuildConfig.Instance.CurrentPlatform switch
    {
        "Internal" => new PlatformSDKInternal(),
        "Mock" => new PlatformSDKMock(),
        _ => new PlatformSDKAndroid(new DesktopPlatform()),
    };
}
