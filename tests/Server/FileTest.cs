using System.Diagnostics;
using Hufu.LocalServer;

namespace Hufu.Server.Tests;

/// <summary>Base of tests that restart servers with the same realm file.</summary>
public abstract class FileTest : IDisposable
{
    private protected readonly ManualTime time = new();
    private protected readonly List<RealmTrouble> troubles = [];

    /// <summary>A temporary folder with special characters in its name, to test that the servers can handle them.</summary>
    private protected readonly string folder = Directory.CreateTempSubdirectory("hufu-文档 %20#'-").FullName;

    private protected string RealmPath => Path.Combine(folder, LocalWorldOptions.RealmFileName);

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private protected TestWorld Start(string? path = null) =>
        new(new LocalWorldOptions { Tables = "", Time = time, RealmFile = path ?? RealmPath, Trouble = troubles.Add });

    /// <summary>Starts the servers in a process of their own. They print their address once they have opened the realm.</summary>
    private protected Process StartProcess() => Process.Start(
        new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Hufu.LocalServer"), ["--tables", TestWorld.Tables, "--realm", RealmPath])
        {
            RedirectStandardOutput = true,
        })!;

    private protected bool IsSecondProgramKeptOut()
    {
        using var second = StartProcess();
        var address = second.StandardOutput.ReadLine();
        second.Kill();
        return address == null;
    }
}
