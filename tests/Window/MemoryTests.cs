using System.Diagnostics;
using System.Globalization;

namespace Hufu.Window.Tests;

/// <summary>Checks the memory use of the real program, including its servers, with the software renderer.</summary>
public sealed class MemoryTests : IDisposable
{
    private const string Guest = "HUFU_GUEST";

    private readonly string folder = Directory.CreateTempSubdirectory("hufu-memory-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="way">Name of the test case. By default, only the first one runs. The others take minutes. To run one of them, set HUFU_GUEST to its
    /// name.</param>
    /// <param name="account">Account of the player.</param>
    /// <param name="limit">Highest allowed memory use in megabytes.</param>
    [Theory]
    [InlineData("few-pages", "ruler", 440)]
    [InlineData("newcomer", "newcomer", 530)]
    [InlineData("hour", "newcomer", 530)]
    [InlineData("pages", "ruler", 530)]
    public void The_real_program_needs_no_more_memory_than_its_limit(string way, string account, int limit)
    {
        Assert.SkipUnless(way == (Environment.GetEnvironmentVariable(Guest) ?? "few-pages"), $"{Guest}={way} plays it.");
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is one of Linux.");
        using var screen = new VirtualScreen(folder);
        var start = screen.Game(account);
        start.Environment[Guest] = way;
        start.Environment["DOTNET_STARTUP_HOOKS"] = VirtualScreen.Built("Hufu.Play.Tests", "Hufu.Play.Tests.dll");
        start.RedirectStandardOutput = true;
        using var game = Process.Start(start)!;
        var told = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        Assert.True(game.ExitCode == 0, told);
        var weights = told.Split('\n').Where(static line => line.Contains(" MB; objects")).ToArray();
        Assert.True(weights.Length > 10, told);
        Assert.True(weights.All(line => int.Parse(line.Split(": ")[1].Split(' ')[0], CultureInfo.InvariantCulture) <= limit), string.Join('\n', weights));
    }
}
