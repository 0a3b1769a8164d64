namespace Hufu.Game.Platform;

/// <summary>
/// A platform that offers no accounts and no payments. It is used until the program sets the real platform. Tools that only render pictures or run
/// benchmarks never set one.
/// </summary>
internal sealed class NoPlatform : PlatformSDK
{
    public override int SourceId => 0;

    public override int PlatformId => 0;

    public override void Login(bool auto, LoginCallback callback)
    {
    }
}
