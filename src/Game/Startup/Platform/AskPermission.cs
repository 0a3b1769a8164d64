namespace Hufu.Game.Startup.Platform;

/// <summary>The device's permissions. A desktop asks its user itself, when it has something to ask.</summary>
internal static class AskPermission
{
    public static bool CheckPermission() => true;

    public static void ReqPermission()
    {
    }
}
