using System.Runtime.InteropServices;

/// <summary>Measures the processor time of the calling thread. Time in which the thread doesn't run isn't counted.</summary>
internal static partial class Processor
{
    private const int ThreadClock = 3;

    public static double Milliseconds
    {
        get
        {
            GetTime(ThreadClock, out var time);
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
