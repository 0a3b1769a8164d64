using Google.Protobuf;
using Hufu.Engine;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>
/// Keeps the rows that the game server pushes with its timed activities, and the list of those activities, over a
/// restart, so that the client can tell the server which versions it holds. A file that can't be read counts as missing.
/// </summary>
public static class ServerConfigData
{
    private static bool hasStarted;

    /// <summary>True once the rows of earlier runs have been read.</summary>
    public static bool IsGetData { get; private set; }

    private static string Folder => Path.Combine(Machine.DataFolder, "Resources");

    private static string ActivityFile => Path.Combine(Folder, "NewActData", "ActData");

    /// <summary>Reads the rows of earlier runs, one kind a frame; only the first call in a process does anything.</summary>
    public static void Initialize()
    {
        if (hasStarted)
            return;
        hasStarted = true;
        Core.GameApp.StartCoroutine(GetALLServerData());
    }

    /// <summary>Makes the rows of a pushed item visible to the finders.</summary>
    public static void AddConfigData(ConfigConfigItem item) => ServerRowKinds.Find(item.Cfgtype)?.Add(item);

    /// <summary>Keeps the texts of pushed items for the next start.</summary>
    public static void ReadDataAndWrite(IEnumerable<ConfigConfigItem> items)
    {
        foreach (var group in items.GroupBy(item => item.Cfgtype))
        {
            if (ServerRowKinds.Find(group.Key) is not { } kind)
                continue;
            foreach (var item in group)
                kind.Keep(item);
            Write(FileOf(kind), kind.ToItem().ToByteArray());
        }
    }

    /// <summary>Hands over the activities that the last run knew, or calls <paramref name="onError"/> when there are none.</summary>
    public static IEnumerator<Wait> ReadNewActivityData(Action<List<NewActivityCfgData>> onFinish, Action onError)
    {
        if (!IsGetData)
            yield return Wait.Until(static () => IsGetData);
        if (Read(ActivityFile, SavedActivities.Parse) is { } activities)
            onFinish(activities);
        else
            onError();
    }

    /// <summary>Keeps the activities for the next world entry; an empty list leaves those of the last time.</summary>
    public static void SaveNewActivityData(IReadOnlyCollection<NewActivityCfgData> activities)
    {
        if (activities.Count > 0)
            Write(ActivityFile, SavedActivities.ToBytes(activities));
    }

    private static IEnumerator<Wait> GetALLServerData()
    {
        foreach (var kind in ServerRowKinds.All)
        {
            if (Read(FileOf(kind), ConfigConfigItem.Parser.ParseFrom) is { } item)
                kind.Load(item);
            yield return Wait.Frame;
        }
        IsGetData = true;
    }

    private static string FileOf(ServerRowKind kind) => Path.Combine(Folder, kind.Type.ToString(), kind.Type.ToString());

    private static T? Read<T>(string path, Func<byte[], T> parse) where T : class
    {
        try
        {
            return File.Exists(path) ? parse(File.ReadAllBytes(path)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidProtocolBufferException or System.Text.Json.JsonException)
        {
            Log.Error(fault);
            return null;
        }
    }

    /// <summary>Writes beside the old file first, so that a crash leaves one of the two whole.</summary>
    private static void Write(string path, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path + ".new", content);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }
    }
}
