using Hufu.Game.Platform;

namespace Hufu.Tests.Shared;

/// <summary>
/// Replaces the platform in a test, so that the test can check which events the game reports. Each event is passed to a callback. Logins, <see
/// cref="GetData"/> and <see cref="CheckFlag"/> work as before. Other functions, such as payments, aren't available. Dispose this object to restore
/// the original platform.
/// </summary>
internal sealed class HeardPlatform : PlatformSDK, IDisposable
{
    private readonly PlatformSDK former = Instance;
    private readonly Action<string, string[]> hear;

    public HeardPlatform(Action<string, string[]> hear)
    {
        this.hear = hear;
        Initialize(this);
    }

    public override int SourceId => former.SourceId;

    public override int PlatformId => former.PlatformId;

    public void Dispose() => Initialize(former);

    public override string GetData(string name) => former.GetData(name);

    public override bool CheckFlag(string name) => former.CheckFlag(name);

    public override void Login(bool auto, LoginCallback callback) => former.Login(auto, callback);

    public override void OnEvent(string name, params string[] args) => hear(name, args);
}
