using Hufu.Game.Platform;

namespace Hufu.Tutorial.Tests;

/// <summary>Replaces the platform in tests. Does nothing except set one flag, for example "IsKorea" for the Korean edition of the game.</summary>
internal sealed class Edition(string flag = "") : PlatformSDK
{
    public override int SourceId => 0;

    public override int PlatformId => 0;

    public override bool CheckFlag(string name) => name == flag;

    public override void Login(bool auto, LoginCallback callback)
    {
    }

    public override void Quit(Action<bool> callback) => callback(false);
}
