using System.Buffers;
using Hufu.Engine;

namespace Hufu.Game.Voices;

/// <summary>The files of the player's own recording and of the voice messages they have played.</summary>
internal static class VoiceFiles
{
    private const int HoursKept = 24;

    private static readonly SearchValues<char> separators = SearchValues.Create(['/', '\\', .. Path.GetInvalidFileNameChars()]);

    /// <summary>Path of the player's own recording. Each recording replaces the previous one.</summary>
    public static string RecordPath => Machine.DataFolder + "/record.dat";

    public static string DownloadPath => Machine.DataFolder + "/voice/";

    /// <summary>
    /// Returns the path of the file for a voice message. Ids come from other players and could be harmful, so the result is null if the id isn't safe
    /// as a file name.
    /// </summary>
    public static string? PathOf(string fileId) =>
        fileId.Length == 0 || fileId.AsSpan().ContainsAny(separators) || fileId.Contains("..", StringComparison.Ordinal)
            ? null
            : DownloadPath + fileId + ".dat";

    /// <summary>Creates the folder for downloaded voice messages, and deletes messages that are older than a day.</summary>
    public static void Clear()
    {
        Directory.CreateDirectory(DownloadPath);
        var count = 0;
        foreach (var file in Directory.EnumerateFiles(DownloadPath))
        {
            if (DateTime.Now <= File.GetLastWriteTime(file).AddHours(HoursKept))
                continue;
            count++;
            try
            {
                File.Delete(file);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Error("删除语音文件错误");
            }
        }

        if (count > 0)
            Log.Info($"删除了{count}个文件");
    }
}
