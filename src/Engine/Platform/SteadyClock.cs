using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>
/// A clock in seconds that keeps running while the machine sleeps, like the clocks of the servers. .NET's stopwatch only does this on Windows.
/// </summary>
internal static partial class SteadyClock
{
    private const int MonotonicOfMac = 6;
    private const int BootTimeOfLinux = 7;

    public static double Now =>
        !OperatingSystem.IsWindows() && GetTime(OperatingSystem.IsMacOS() ? MonotonicOfMac : BootTimeOfLinux, out var time) == 0
            ? time.Seconds + time.Nanoseconds / 1e9
            : Stopwatch.GetElapsedTime(0).TotalSeconds;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
