using System.Runtime.Versioning;
using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>
/// Keeps the player's folder to himself. Where it can't be written, the game plays on a copy of it that goes with the program.
/// </summary>
public static class DataFolderCheck
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>The folder that can't be written; null while everything is kept.</summary>
    public static string? Unwritable { get; private set; }

    /// <summary>Before anything is written.</summary>
    public static void Run()
    {
        var folder = Machine.DataFolder;
        if (CanWrite(folder))
        {
            if (!OperatingSystem.IsWindows())
                CloseToOthers(folder);
            return;
        }

        var spare = Machine.MakePassingFolder();
        Try(() =>
        {
            foreach (var file in Directory.EnumerateFiles(folder))
                Try(() => File.WriteAllBytes(Path.Combine(spare, Path.GetFileName(file)), File.ReadAllBytes(file)));
        });
        Unwritable = folder;
        Machine.DataFolder = spare;
    }

    /// <summary>The player has been told.</summary>
    internal static void Acknowledge() => Unwritable = null;

    /// <summary>It holds talks, logs and what opens the player's accounts; older versions let everybody on the machine read them.</summary>
    [UnsupportedOSPlatform("windows")]
    private static void CloseToOthers(string folder)
    {
        foreach (var entry in Directory.EnumerateFileSystemEntries(folder).Prepend(folder))
            Try(() => File.SetUnixFileMode(entry, File.GetUnixFileMode(entry) & Owner));
    }

    private static bool CanWrite(string folder) => Try(() =>
    {
        Directory.CreateDirectory(folder);
        File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
    });

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
            return false;
        }
    }
}
