using Hufu.Engine;

namespace Hufu.Tests.Services;

/// <summary>An empty data folder for one test.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly string before = Device.DataFolder;

    public DataFolder() => Device.DataFolder = Path;

    public string Path { get; } = Directory.CreateTempSubdirectory("hufu-").FullName;

    public string File(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>As after a new start of the program.</summary>
    public void Restart()
    {
        Device.DataFolder = before;
        Preferences.Has("");
        Device.DataFolder = Path;
    }

    public void Dispose()
    {
        Device.DataFolder = before;
        Directory.Delete(Path, recursive: true);
    }
}
