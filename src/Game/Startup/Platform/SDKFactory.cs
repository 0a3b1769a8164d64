using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>Creates the platform access for this build. Only development builds specify a particular one.</summary>
public static class SDKFactory
{
    public static PlatformSDK CreateSDK() => BuildConfig.Instance.CurrentPlatform switch
    {
        "Internal" => new PlatformSDKInternal(),
        "Mock" => new PlatformSDKMock(),
        _ => new PlatformSDKAndroid(new DesktopPlatform()),
    };
}
