using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>Where the player's folder can't be written, the game plays on a copy of it that goes with the program.</summary>
public static class DataFolderCheck
{
    /// <summary>The folder that can't be written; null while everything is kept.</summary>
    public static string? Unwritable { get; private set; }

    /// <summary>Before anything is written.</summary>
    public static void Run()
    {
        var folder = Machine.DataFolder;
        if (CanWrite(folder))
            return;
        var spare = Machine.MakePassingFolder();
        Try(() =>
        {
            foreach (var file in Directory.EnumerateFiles(folder))
                File.WriteAllBytes(Path.Combine(spare, Path.GetFileName(file)), File.ReadAllBytes(file));
        });
        (Unwritable, Machine.DataFolder) = (folder, spare);
    }

    /// <summary>The player has been told.</summary>
    internal static void Acknowledge() => Unwritable = null;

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
