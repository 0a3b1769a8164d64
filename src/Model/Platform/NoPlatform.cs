namespace Hufu.Game.Platform;

/// <summary>Stands for the platform until the program has put one in its place. Single pictures and benches need no more.</summary>
internal sealed class NoPlatform : PlatformSDK
{
    public override int SourceId => 0;

    public override int PlatformId => 0;

    public override void Login(bool auto, LoginCallback callback)
    {
    }
}
