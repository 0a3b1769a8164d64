using System.Diagnostics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Gives back the memory of assets that nobody uses any more, at moments when a short stall doesn't hurt.</summary>
public static class MemoryStrategy
{
    private static readonly TimeSpan timeBetweenReleases = TimeSpan.FromSeconds(2);

    /// <summary>Pages may close in quick succession.</summary>
    private static readonly TimeSpan timeBetweenReturns = TimeSpan.FromSeconds(5);

    // Both are moments of the machine's clock: collecting takes real time, however fast the game's own clock is stepped.
    private static long? lastRelease;
    private static long? lastReturn;

    /// <summary>Memory of the machine in megabytes.</summary>
    public static int MaxMemory => Machine.TotalMemory;

    /// <summary>Megabytes that the game's own objects take.</summary>
    public static int CurrentMemory => ToMB(GC.GetTotalMemory(forceFullCollection: false));

    /// <summary>Megabytes of the whole process, pictures and sounds included.</summary>
    public static int NativeUsedMemory => Machine.UsedMemory;

    /// <summary>The machine has less than a gigabyte: closed pages are dropped at once.</summary>
    public static bool LowMemoryMode { get; set; }

    public static bool IsReleasing { get; private set; }

    public static bool CanRelease => !IsReleasing && HasPassed(timeBetweenReleases, lastRelease);

    public static int GetNativeLimit => LowMemoryMode ? 300 : 600;

    private static int OwnLimit => LowMemoryMode ? 100 : 300;

    public static void DetectMemoryMode()
    {
        LowMemoryMode |= MaxMemory < 1024;
        Log.Info($"Detect Max Memory {MaxMemory} LowMemoryMode {LowMemoryMode}");
    }

    private static bool HasGrown => CurrentMemory > OwnLimit || NativeUsedMemory > GetNativeLimit;

    /// <summary>Releases when memory has grown beyond its limits.</summary>
    public static IEnumerator<Wait> TryReleaseMemory() => Release(static () => HasGrown);

    /// <summary>Releases, unless that is going on or was done a moment ago.</summary>
    public static IEnumerator<Wait> ReleaseMemory() => Release(static () => true);

    /// <summary>
    /// What a closed page leaves free goes back to the system, beside the game. A frame may have to wait while the C library does its part
    /// (a millisecond or so for each megabyte), so that comes at once, as the page goes, and not when something moves again.
    /// </summary>
    public static void ReturnSoon()
    {
        if (!HasPassed(timeBetweenReturns, lastReturn))
            return;
        lastReturn = Stopwatch.GetTimestamp();
        _ = Task.Run(static () =>
        {
            Machine.ReturnFreeMemory();
            Pictures.ForgetRooms();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        });
    }

    public static int ToMB(long bytes) => (int)(bytes >> 20);

    private static bool HasPassed(TimeSpan time, long? since) => since is not { } moment || Stopwatch.GetElapsedTime(moment) > time;

    private static IEnumerator<Wait> Release(Func<bool> isNeeded)
    {
        if (IsReleasing)
            yield break;
        var isAllowed = CanRelease;
        IsReleasing = true;
        try
        {
            // What this frame still holds is free only after it. The frame passes even if nothing is released then,
            // so a test sees the same frames on a slow machine and on a fast one.
            yield return Wait.Frame;
            if (isAllowed && isNeeded())
                ReleaseNow();
        }
        finally
        {
            IsReleasing = false;
        }
    }

    private static void ReleaseNow()
    {
        Log.Info($"ReleaseMemory (cur {CurrentMemory} {NativeUsedMemory}) ...");
        EffectPool.Prune();
        Pictures.ForgetUnseen();
        Pictures.ForgetRooms();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        GC.WaitForPendingFinalizers();
        Machine.ReturnFreeMemory();
        lastRelease = Stopwatch.GetTimestamp();
        Log.Info($"ReleaseMemory (cur {CurrentMemory} {NativeUsedMemory}) Done");
    }
}
