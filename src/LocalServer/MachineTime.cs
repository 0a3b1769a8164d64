using Hufu.Engine;

namespace Hufu.LocalServer;

/// <summary>
/// The time of this machine. Measured times include those in which the machine slept. With <see cref="TimeProvider.System"/>, this is only so on
/// Windows.
/// </summary>
internal sealed class MachineTime : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(SteadyClock.Now * TimestampFrequency);
}
