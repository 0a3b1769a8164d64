using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Reads and writes files that the game can do without. If reading or writing fails, the error is logged and the game continues.</summary>
public static class KeptFile
{
    /// <summary>Reads and parses a file. Returns null if it is missing, damaged or not accessible.</summary>
    public static T? Read<T>(string path, Func<byte[], T?> parse)
        where T : class
    {
        try
        {
            return File.Exists(path) ? parse(File.ReadAllBytes(path)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error(fault);
            return null;
        }
    }

    public static void Write(string path, byte[] content)
    {
        try
        {
            Replace(path, content);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }
    }

    /// <summary>
    /// Deletes a file, or a folder with everything in it. If that fails, for example because another program uses the file, the error is logged.
    /// </summary>
    /// <returns>Whether the file or folder is gone.</returns>
    public static bool Delete(string path)
    {
        try
        {
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
            else
                File.Delete(path);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
            return false;
        }
    }

    /// <summary>
    /// Writes a file like <see cref="Write"/>, but throws an exception if that fails. After a crash, the path contains either the complete old file
    /// or the complete new one.
    /// </summary>
    public static void Replace(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        File.WriteAllBytes(fresh, content);
        File.Move(fresh, path, overwrite: true);
    }
}
