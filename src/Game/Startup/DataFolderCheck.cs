using System.Runtime.Versioning;
using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>
/// Checks the data folder at the start and hides it from other users of the machine. If the folder can't be written, the game uses a temporary copy
/// that is deleted at the end.
/// </summary>
public static class DataFolderCheck
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>
    /// Path of the data folder if the game can't write to it. The player must then be warned that nothing will be saved. Null if no warning is
    /// needed.
    /// </summary>
    public static string? Unwritable { get; private set; }

    /// <summary>
    /// Checks the data folder. If the folder can't be written, the game uses a temporary copy from then on. Call this at the start, before the game
    /// writes any file.
    /// </summary>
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

    /// <summary>Call this when the player has seen the warning that nothing will be saved.</summary>
    internal static void Acknowledge() => Unwritable = null;

    /// <summary>
    /// Removes other users' access to a folder and its files, because they contain chats, logs and the keys of the player's accounts.
    /// </summary>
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
