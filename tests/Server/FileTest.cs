using Hufu.LocalServer;

namespace Hufu.Server.Tests;

/// <summary>Has a folder for a realm's file, and starts servers on it as often as the test likes.</summary>
public abstract class FileTest : IDisposable
{
    private protected readonly ManualTime time = new();
    private protected readonly List<RealmTrouble> troubles = [];

    /// <summary>Players name their folders as they like.</summary>
    private protected readonly string folder = Directory.CreateTempSubdirectory("hufu-文档 %20#'-").FullName;

    private protected string RealmPath => Path.Combine(folder, LocalWorldOptions.RealmFileName);

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private protected TestWorld Start(string? path = null) =>
        new(new LocalWorldOptions { Tables = "", Time = time, RealmFile = path ?? RealmPath, Trouble = troubles.Add });
}
