using Hufu.Game.Platform;

namespace Hufu.Tests.Shared;

/// <summary>
/// Replaces the platform during a test. A callback receives the events that the game reports. The original platform still handles logins and queries.
/// Disposing this object restores the original platform.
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
