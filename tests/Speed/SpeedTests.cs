using System.Diagnostics;

namespace Hufu.Speed.Tests;

/// <summary>
/// Runs the benchmarks that need no graphics card. Each benchmark checks its own limits. Here the limits for time are three times as high, because
/// the machine may be busy.
/// </summary>
public sealed class SpeedTests
{
    [Theory]
    [InlineData("Battle")]
    [InlineData("Chat")]
    [InlineData("Crowd")]
    [InlineData("Heroes")]
    [InlineData("Net")]
    [InlineData("Pages")]
    [InlineData("Realm")]
    [InlineData("Roster")]
    [InlineData("State")]
    [InlineData("Tables")]
    [InlineData("Widgets")]
    public void Each_benchmark_stays_within_its_limits(string bench)
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        var programs = own.Parent!.Parent!;
        var name = $"Hufu.{bench}.Bench";
        using var program = Process.Start(new ProcessStartInfo(Path.Combine(programs.FullName, name, own.Name, name))
        {
            WorkingDirectory = programs.Parent!.Parent!.FullName,
            Environment = { ["HUFU_BENCH_SLACK"] = "3" },
            RedirectStandardOutput = true,
        })!;
        var told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, told);
    }
}
