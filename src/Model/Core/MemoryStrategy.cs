using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Gives back the memory of assets that nobody uses any more, at moments when a short stall doesn't hurt.</summary>
public static class MemoryStrategy
{
    private const double SecondsBetweenReleases = 2;

    /// <summary>Pages may close in quick succession.</summary>
    private const double SecondsBetweenReturns = 5;

    private static double lastReleaseTime;
    private static double nextReturn;

    /// <summary>Memory of the machine in megabytes.</summary>
    public static int MaxMemory => Machine.TotalMemory;

    /// <summary>Megabytes that the game's own objects take.</summary>
    public static int CurrentMemory => ToMB(GC.GetTotalMemory(forceFullCollection: false));

    /// <summary>Megabytes of the whole process, pictures and sounds included.</summary>
    public static int NativeUsedMemory => Machine.UsedMemory;

    /// <summary>The machine has less than a gigabyte: closed pages are dropped at once.</summary>
    public static bool LowMemoryMode { get; set; }

    public static bool IsReleasing { get; private set; }

    public static bool CanRelease => !IsReleasing && (lastReleaseTime == 0 || Time.RealNow - lastReleaseTime > SecondsBetweenReleases);

    public static int GetNativeLimit => LowMemoryMode ? 300 : 600;

    private static int OwnLimit => LowMemoryMode ? 100 : 300;

    public static void DetectMemoryMode()
    {
        LowMemoryMode |= MaxMemory < 1024;
        Log.Info($"Detect Max Memory {MaxMemory} LowMemoryMode {LowMemoryMode}");
    }

    /// <summary>Releases when memory has grown beyond its limits.</summary>
    public static IEnumerator<Wait> TryReleaseMemory()
    {
        if (CurrentMemory > OwnLimit || NativeUsedMemory > GetNativeLimit)
            yield return Wait.For(ReleaseMemory());
    }

    /// <summary>Releases, unless that is going on or was done a moment ago.</summary>
    public static IEnumerator<Wait> ReleaseMemory()
    {
        if (!CanRelease)
            yield break;
        IsReleasing = true;
        Log.Info($"ReleaseMemory (cur {CurrentMemory} {NativeUsedMemory}) ...");
        try
        {
            // What this frame still holds is free only after it.
            yield return Wait.Frame;
            EffectPool.Prune();
            Pictures.ForgetUnseen();
            Pictures.ForgetRooms();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
            GC.WaitForPendingFinalizers();
            Machine.ReturnFreeMemory();
        }
        finally
        {
            lastReleaseTime = Time.RealNow;
            IsReleasing = false;
        }

        Log.Info($"ReleaseMemory (cur {CurrentMemory} {NativeUsedMemory}) Done");
    }

    /// <summary>
    /// What a closed page leaves free goes back to the system, beside the game. A frame may have to wait while the C library does its part
    /// (a millisecond or so for each megabyte), so that comes at once, as the page goes, and not when something moves again.
    /// </summary>
    public static void ReturnSoon()
    {
        if (Time.RealNow < nextReturn)
            return;
        nextReturn = Time.RealNow + SecondsBetweenReturns;
        _ = Task.Run(static () =>
        {
            Machine.ReturnFreeMemory();
            Pictures.ForgetRooms();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        });
    }

    public static int ToMB(long bytes) => (int)(bytes >> 20);
}
