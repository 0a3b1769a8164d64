using Hufu.Engine;

namespace Hufu.Tests.Services;

/// <summary>An empty data folder for one test.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly string before = Machine.DataFolder;

    public DataFolder() => Machine.DataFolder = Path;

    public string Path { get; } = Directory.CreateTempSubdirectory("hufu-").FullName;

    public string File(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Simulates a restart of the program. After it, preferences are read from the folder again.</summary>
    public void Restart()
    {
        Machine.DataFolder = before;
        Preferences.Has("");
        Machine.DataFolder = Path;
    }

    public void Dispose()
    {
        Machine.DataFolder = before;
        Directory.Delete(Path, recursive: true);
    }
}
