using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>What the game keeps in files of its own but can play without: a file that can't be read or written costs a line in the log.</summary>
public static class KeptFile
{
    /// <summary>What the file holds; null when it is missing, damaged or out of reach.</summary>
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

    /// <summary>Deletes a file, or a folder with all that is in it. What others hold or own stays, and costs a line in the log.</summary>
    /// <returns>Whether nothing is left.</returns>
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

    /// <summary>As <see cref="Write"/>, but a failure throws. A crash leaves the old file or the new one whole.</summary>
    public static void Replace(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        File.WriteAllBytes(fresh, content);
        File.Move(fresh, path, overwrite: true);
    }
}
