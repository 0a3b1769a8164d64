namespace Hufu.Game.Startup.Platform;

/// <summary>Requests permissions from the device. Does nothing on a desktop, where the operating system asks the user itself.</summary>
internal static class AskPermission
{
    public static bool CheckPermission() => true;

    public static void ReqPermission()
    {
    }
}
