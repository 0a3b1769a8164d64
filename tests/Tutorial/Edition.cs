using Hufu.Game.Platform;

namespace Hufu.Tutorial.Tests;

/// <summary>A fake platform for tests, without accounts and payments. It can pretend to be a special edition of the game.</summary>
/// <param name="flag">The flag of the edition, for example "IsKorea" for the Korean edition. Empty for the normal edition.</param>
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
