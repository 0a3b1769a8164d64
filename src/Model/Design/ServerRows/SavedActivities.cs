using System.Text.Json;
using Google.Protobuf;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>
/// Converts a list of activities to the content of the file that caches them, and back. The file is a JSON object. Its Data list contains the id and
/// the Protobuf message of each activity.
/// </summary>
internal static class SavedActivities
{
    public static byte[] ToBytes(IEnumerable<NewActivityCfgData> activities) =>
        JsonSerializer.SerializeToUtf8Bytes(new Saved([.. activities.Select(activity => new Entry(activity.Id, activity.ToByteArray()))]));

    public static List<NewActivityCfgData> Parse(byte[] file) =>
        [.. (JsonSerializer.Deserialize<Saved>(file)?.Data ?? []).Select(entry => NewActivityCfgData.Parser.ParseFrom(entry.Data))];

    private sealed record Saved(Entry[] Data);

    private sealed record Entry(uint Id, byte[] Data);
}
