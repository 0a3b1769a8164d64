using System.Diagnostics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Frees the memory of unused assets at moments when a short stall doesn't matter.</summary>
public static class MemoryStrategy
{
    private static readonly TimeSpan timeBetweenReleases = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Minimum time between two runs of <see cref="ReturnSoon"/>. Earlier calls do nothing. The method is called whenever a page closes, and several
    /// pages may close in quick succession.
    /// </summary>
    private static readonly TimeSpan timeBetweenReturns = TimeSpan.FromSeconds(5);

    // When ReleaseNow and ReturnSoon last freed memory. Both times are timestamps from Stopwatch. The game's clock isn't used, because tests make
    // that clock run faster than real time.
    private static long? lastRelease;
    private static long? lastReturn;

    /// <summary>Memory of the machine, in megabytes.</summary>
    public static int MaxMemory => Machine.TotalMemory;

    /// <summary>Managed memory in use, in megabytes.</summary>
    public static int CurrentMemory => ToMB(GC.GetTotalMemory(forceFullCollection: false));

    /// <summary>Memory of the whole process including pictures and sounds, in megabytes.</summary>
    public static int NativeUsedMemory => Machine.UsedMemory;

    /// <summary>Whether the machine has less than a gigabyte of memory. Closed pages are then destroyed at once.</summary>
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

    /// <summary>Frees memory, but only if the game uses more than its limit of managed memory or of total memory.</summary>
    public static IEnumerator<Wait> TryReleaseMemory() => Release(static () => HasGrown);

    /// <summary>Frees memory, unless memory is already being freed or was freed less than two seconds ago.</summary>
    public static IEnumerator<Wait> ReleaseMemory() => Release(static () => true);

    /// <summary>
    /// Returns unused memory to the operating system, unless this was done less than five seconds ago. The game can stutter during this work, so call
    /// the method right when a page closes, before anything moves again.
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
            // Wait for the next frame, because assets that the current frame uses can't be freed earlier. Wait even if there is nothing to free, so
            // that tests take the same number of frames on all machines.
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
